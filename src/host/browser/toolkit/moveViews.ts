import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import AnimatedProps from 'react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps';

const drawAnew = AnimatedProps.prototype.update;

/**
 * Each frame of an animation goes straight to its element. The toolkit would draw the view anew for it, which waits for
 * all else that is to be drawn: on a busy page nothing moved.
 */
AnimatedProps.prototype.update = function update(): void {
  const { style, ...others } = this.__getAnimatedValue();
  const view = this._animatedView;
  if (!(view instanceof HTMLElement) || Object.keys(others).length > 0) return drawAnew.call(this);
  const [, inline] = StyleSheet([style]);
  Object.assign(view.style, inline);
};
