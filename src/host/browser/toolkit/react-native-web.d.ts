/** The web toolkit ships no types; it offers the phone toolkit's components. */
declare module 'react-native-web' {
  export * from 'react-native';
}
