/*
 * Holds a keyboard height in state: first a usual value, then the stored one, then whatever each
 * opening of the keyboard measures, which is stored in turn.
 */
import { useEffect, useRef, useState } from 'react';
import { Keyboard } from 'react-native';
import { ke } from '../../framework';
import { LocalStorage } from '../../model';
import { getBottomSpace } from '../device/insets';
import { heightOf } from './keyboardSpace';

const KEY = 'INPUTPANEL_KEYBOARDHEGHIT';
const USUAL = 260 + getBottomSpace();

/** The last known height of the keyboard, so that other panels can replace it. */
export function useKeyboardHeight(onHide: () => void): number {
  const [height, setHeight] = useState(USUAL);
  const hidden = useRef(onHide);
  // The listeners are added only once, so they reach the latest callback through this ref.
  hidden.current = onHide;
  useEffect(() => {
    void LocalStorage.getItem(KEY).then((text) => {
      // A stored {"value":291} gives 291; a missing text gives NaN, which leaves the height as it
      // is.
      const known = Number(/"value":(\d+)/.exec(text ?? '')?.[1]);
      if (known) setHeight(known);
    });
    const show = Keyboard.addListener('keyboardDidShow', (keyboard) => {
      const value = Math.round(heightOf(keyboard));
      setHeight(value);
      void LocalStorage.setItem(KEY, JSON.stringify({ value }));
    });
    const hide = Keyboard.addListener(ke.SYS.isIOS ? 'keyboardWillHide' : 'keyboardDidHide', () => hidden.current());
    return () => {
      show.remove();
      hide.remove();
    };
  }, []);
  return height;
}
