import { TouchableOpacity } from '../../framework/rx';

export { BoxShadow } from './BoxShadow';
export { ParsedText } from './ParsedText';
export { TextTicker } from './TextTicker';
/** For presses inside lists and draggable panels; the toolkit's own component already handles those. */
export const TouchableOpacityGesture = TouchableOpacity;
