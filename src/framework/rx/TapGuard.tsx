import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { clearTimeout, setTimeout } from '../core';

const DOUBLE_TAP_MS = 350;

/** Lies over what has just opened and takes the second half of a double tap, which was meant for what is below. */
export function TapGuard({ forMs = DOUBLE_TAP_MS }: { forMs?: number }): ReactNode {
  const [isUp, setUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setUp(false), forMs);
    return () => clearTimeout(timer);
  }, [forMs]);
  return isUp && <View style={StyleSheet.absoluteFill} />;
}

let raise: (forMs: number) => void = () => {};

/** On a busy phone it has come already, and waits until the page is drawn. */
const WAITING_TAP_MS = 50;
const LONG_AGO_MS = 1000;

/** What was pressed at that moment is gone or covered: the second half of a double tap would hit something else. */
export function catchSecondTap(pressedAt: number): void {
  const age = Date.now() - pressedAt;
  if (age < LONG_AGO_MS) raise(Math.max(DOUBLE_TAP_MS - age, WAITING_TAP_MS));
}

/** Guards the whole app each time such a tap may come. */
export function TapShield(): ReactNode {
  const [guard, setGuard] = useState({ count: 0, forMs: 0 });
  useEffect(() => {
    raise = (forMs) => setGuard(({ count }) => ({ count: count + 1, forMs }));
    return () => {
      raise = () => {};
    };
  }, []);
  return guard.count > 0 && <TapGuard key={guard.count} forMs={guard.forMs} />;
}
