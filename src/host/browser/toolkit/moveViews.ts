import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import AnimatedProps from 'react-native-web/dist/vendor/react-native/Animated/nodes/AnimatedProps';

const drawAnew = AnimatedProps.prototype.update;

/**
 * Applies each animation frame directly to the element. The toolkit would render the view again, which has to wait for
 * all other rendering: on a busy page nothing moved.
 */
AnimatedProps.prototype.update = function update(): void {
  const { style, ...others } = this.__getAnimatedValue();
  const view = this._animatedView;
  if (!(view instanceof HTMLElement) || Object.keys(others).length > 0) return drawAnew.call(this);
  const [, inline] = StyleSheet([style]);
  Object.assign(view.style, inline);
};
