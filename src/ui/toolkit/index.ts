import { TouchableOpacity } from '../../framework/rx';

export { BoxShadow } from './BoxShadow';
export { ParsedText } from './ParsedText';
export { TextTicker } from './TextTicker';
/** Presses inside lists and panels that are dragged; the toolkit's own already tells them apart. */
export const TouchableOpacityGesture = TouchableOpacity;
