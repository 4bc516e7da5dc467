import { PanResponder as Toolkit } from 'react-native-web';
import { swallowClick } from './swallowClick';

/** A drag cancels the press of the button below the finger, as on phones: a mouse would also click it on release. */
export const PanResponder: typeof Toolkit = {
  create: ({ onPanResponderRelease, ...config }) =>
    Toolkit.create({
      ...config,
      onPanResponderRelease(event, gesture) {
        if (gesture.dx || gesture.dy) swallowClick();
        onPanResponderRelease?.(event, gesture);
      },
    }),
};
