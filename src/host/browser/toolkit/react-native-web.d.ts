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
/** Called with styles, it makes them the class and the style of an element. */
declare module 'react-native-web/dist/exports/StyleSheet' {
  const StyleSheet: {
    (styles: readonly (object | undefined)[]): [className: string, style?: object];
    create<Styles extends Readonly<Record<string, object>>>(styles: Styles): Styles;
  };
  export default StyleSheet;
}
declare module 'react-native-web/dist/exports/Text/TextAncestorContext' {
  const TextAncestorContext: import('react').Context<boolean>;
  export default TextAncestorContext;
}
/** What its own views do with the properties they are given. */
declare module 'react-native-web/dist/modules/forwardedProps' {
  const names: Readonly<Record<string, Readonly<Record<string, true>>>>;
  export = names;
}
declare module 'react-native-web/dist/modules/AccessibilityUtil' {
  const AccessibilityUtil: { propsToAccessibilityComponent(props: object): 'button' | undefined };
  export default AccessibilityUtil;
}
declare module 'react-native-web/dist/modules/createDOMProps' {
  export default function createDOMProps(element: string, props: object): { className?: string };
}
declare module 'react-native-web/dist/modules/mergeRefs' {
  export default function mergeRefs(...refs: unknown[]): (node: unknown) => void;
}
declare module 'react-native-web/dist/modules/usePlatformMethods' {
  export default function usePlatformMethods(given: object): (node: unknown) => void;
}
declare module 'react-native-web/dist/modules/useElementLayout' {
  export default function useElementLayout(host: object, onLayout: unknown): void;
}
declare module 'react-native-web/dist/modules/useResponderEvents' {
  export default function useResponderEvents(host: object, gestures: object): void;
}
