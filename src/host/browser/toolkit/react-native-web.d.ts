/** The web toolkit ships no types; it offers the phone toolkit's components. */
declare module 'react-native-web' {
  export * from 'react-native';
}
/** What all its pictures are loaded by. */
declare module 'react-native-web/dist/modules/ImageLoader' {
  const ImageLoader: {
    load(uri: string, onLoad: (event: { nativeEvent: Event }) => void, onError?: () => void): HTMLImageElement;
  };
  export default ImageLoader;
}
/** What an animated view is drawn with: some of it changes by frames. */
declare module 'react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps' {
  export default class AnimatedProps {
    _animatedView: unknown;
    __getAnimatedValue(): { style?: object };
    update(): void;
  }
}
/** Called with styles, it makes them the class and the style of an element. A browser's styles are more than a phone's. */
declare module 'react-native-web/dist/exports/StyleSheet' {
  function StyleSheet(styles: readonly (object | undefined)[]): [className: string, style?: object];
  namespace StyleSheet {
    function create<Styles extends object>(styles: Styles): Styles;
  }
  export default StyleSheet;
}
declare module 'react-native-web/dist/exports/createElement' {
  export default function createElement<Props>(tag: string, props: object): import('react').ReactElement<Props>;
}
declare module 'react-native-web/dist/exports/Text/TextAncestorContext' {
  const context: import('react').Context<boolean>;
  export default context;
}
declare module 'react-native-web/dist/modules/forwardedProps' {
  type Names = Readonly<Record<string, true>>;
  export const accessibilityProps: Names,
    clickProps: Names,
    defaultProps: Names,
    focusProps: Names,
    keyboardProps: Names;
  export const mouseProps: Names, styleProps: Names, touchProps: Names;
}
declare module 'react-native-web/dist/modules/useElementLayout' {
  export default function useElementLayout(host: { current: unknown }, onLayout: unknown): void;
}
declare module 'react-native-web/dist/modules/useResponderEvents' {
  export default function useResponderEvents(host: { current: unknown }, events: object): void;
}
