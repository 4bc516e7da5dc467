/** What `react-native` means in the browser build: the web toolkit and the few names that phone libraries import besides. */
// @ts-expect-error the web toolkit ships no types; callers are typed by react-native itself
export * from 'react-native-web';

/** No native module exists in a browser: libraries that look one up take their script road. */
export const TurboModuleRegistry = { get: () => null, getEnforcing: () => ({}) };

/** A view that only phones have draws nothing here. */
export const codegenNativeComponent = () => () => null;
export const requireNativeComponent = () => () => null;
