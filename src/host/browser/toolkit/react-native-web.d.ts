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
