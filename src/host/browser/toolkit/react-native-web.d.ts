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
  export default function StyleSheet(styles: readonly (object | undefined)[]): [className: string, style?: object];
}
