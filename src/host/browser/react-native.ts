/** Replaces `react-native` in the browser build: the web toolkit, with additions that it lacks. */
import { TextInput } from 'react-native-web';
import './toolkit/caret';
import './toolkit/fieldPress';
import './toolkit/heldTouch';
import './toolkit/ignoreRounds';
import './toolkit/keyPress';
import './toolkit/lightViews';
import './toolkit/loadPictures';
import './toolkit/measures';
import './toolkit/moveViews';

export * from 'react-native-web';
export { ActivityIndicator } from './toolkit/ActivityIndicator';
export { BackHandler } from './toolkit/BackHandler';
export { Image } from './toolkit/Image';
export { Keyboard } from './toolkit/Keyboard';
export { Animated, FlatList, RefreshControl, ScrollView, SectionList, VirtualizedList } from './toolkit/lists';
export { PanResponder } from './toolkit/PanResponder';

/**
 * There are no native modules in a browser: libraries that look one up fall back to their JavaScript implementation.
 */
export const TurboModuleRegistry = { get: () => null, getEnforcing: () => ({}) };

/** A native view that exists only on phones draws nothing here. */
export const codegenNativeComponent = () => () => null;
export const requireNativeComponent = () => () => null;

/** The page stack hides the keyboard before it moves, and asks for the focused field by the name that phones use. */
Object.assign(TextInput.State, { currentlyFocusedInput: () => TextInput.State.currentlyFocusedField() });
