/** The web toolkit has no types; its components match those of the phone toolkit. */
declare module 'react-native-web' {
  export * from 'react-native';
}
/** Loads all pictures. */
declare module 'react-native-web/dist/modules/ImageLoader' {
  const ImageLoader: {
    load(uri: string, onLoad: (event: { nativeEvent: Event }) => void, onError?: () => void): HTMLImageElement;
  };
  export default ImageLoader;
}
/** The props of an animated view; some change with every frame. */
declare module 'react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps' {
  export default class AnimatedProps {
    _animatedView: unknown;
    __getAnimatedValue(): { style?: object };
    update(): void;
  }
}
/** Called with styles, it returns an element's class and style. Browsers support more styles than phones. */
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
