/** What `react-native` means in the browser build: the web toolkit, and what it lacks of a phone's. */
import { TextInput } from 'react-native-web';
import './toolkit/caret';
import './toolkit/heldTouch';
import './toolkit/ignoreRounds';
import './toolkit/lightViews';
import './toolkit/loadPictures';
import './toolkit/measures';
import './toolkit/moveViews';

export * from 'react-native-web';
export { BackHandler } from './toolkit/BackHandler';
export { Image } from './toolkit/Image';
export { Keyboard } from './toolkit/Keyboard';
export { Animated, FlatList, RefreshControl, ScrollView, SectionList, VirtualizedList } from './toolkit/lists';

/** No native module exists in a browser: libraries that look one up take their script road. */
export const TurboModuleRegistry = { get: () => null, getEnforcing: () => ({}) };

/** A view that only phones have draws nothing here. */
export const codegenNativeComponent = () => () => null;
export const requireNativeComponent = () => () => null;

/** The stack of pages takes the keyboard away before it moves, and asks for the field by the phone's name for this. */
Object.assign(TextInput.State, { currentlyFocusedInput: () => TextInput.State.currentlyFocusedField() });
