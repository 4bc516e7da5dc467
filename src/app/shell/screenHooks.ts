import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { ke } from '../../framework';
import { useBackPress } from '../../framework/rx';
import { debounce } from '../../model/debounce';

const FRONT_PAUSE_MS = 500;

/** While the component is mounted, the phone's back key only calls this; the latest caller wins. */
export function useHardWareBackPress(callback: () => void, _label = ''): void {
  useBackPress(callback);
}

/** Components may be created while the app is away. */
let isAppFront = true;
export const followAppState = (): void =>
  void ke.hear({
    APP_STATE_FRONT(isFront) {
      isAppFront = isFront;
    },
  });

/** Whether the app is in the foreground; the callback runs when it returns there. */
export function useAppFront(callback?: () => void): boolean {
  const [isFront, setFront] = useState(isAppFront);
  const given = useRef(callback);
  given.current = callback;
  useEffect(() => {
    const returned = debounce(() => given.current?.(), FRONT_PAUSE_MS);
    const follow = (front: boolean): void => {
      setFront(front);
      if (front) returned();
    };
    setFront(isAppFront);
    return ke.hear({ APP_STATE_FRONT: follow });
  }, []);
  return isFront;
}

function useScreenEvent(event: 'focus' | 'blur', callback: (() => void) | undefined): void {
  const navigation = useNavigation();
  const given = useRef(callback);
  given.current = callback;
  useEffect(() => navigation.addListener(event, () => given.current?.()), [navigation, event]);
}
export function usePageFocus(callback: () => void): void {
  useScreenEvent('focus', callback);
}
export function usePageBlur(callback: () => void): void {
  useScreenEvent('blur', callback);
}

/** Whether the component's screen is the visible one. */
export function useNavState(onFocus?: () => void, onBlur?: () => void): boolean {
  const navigation = useNavigation();
  // Lists continue to load behind the visible screen.
  const [isFocused, setFocused] = useState(() => navigation.isFocused());
  useScreenEvent('focus', () => {
    setFocused(true);
    onFocus?.();
  });
  useScreenEvent('blur', () => {
    setFocused(false);
    onBlur?.();
  });
  return isFocused;
}
