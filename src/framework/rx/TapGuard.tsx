import { type ReactNode, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { clearTimeout, setTimeout } from '../core';

const DOUBLE_TAP_MS = 350;

/** In browsers, a tap on the guard would take the focus from the field in which the user is about to type. */
const KEEP_FOCUS: object = { onMouseDown: (event: Event) => event.preventDefault() };

/** Covers newly opened content and absorbs the second half of a double tap, which was meant for the content below. */
export function TapGuard({ forMs = DOUBLE_TAP_MS }: { forMs?: number }): ReactNode {
  const [isUp, setUp] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setUp(false), forMs);
    return () => clearTimeout(timer);
  }, [forMs]);
  // Phones leave out a view that has only a place, unless it says so.
  return isUp && <View {...KEEP_FOCUS} collapsable={false} style={StyleSheet.absoluteFill} />;
}

/** How far from the first tap the second half of a double tap may land. */
const REACH = 48;
/** Where and when a button was pressed. */
interface Press {
  at: number;
  x: number;
  y: number;
}
type Guard = Partial<Press> & { forMs: number };
let raise: (guard: Guard) => void = () => {};

/** On a busy phone the tap has already happened and is handled only after the page is drawn. */
const WAITING_TAP_MS = 50;
const LONG_AGO_MS = 1000;

/**
 * When a pressed button disappears, the second half of a double tap would hit whatever lay below it; other presses are
 * intended.
 */
export function catchSecondTap(press: Press): void {
  const age = performance.now() - press.at;
  if (age < LONG_AGO_MS) raise({ ...press, forMs: Math.max(DOUBLE_TAP_MS - age, WAITING_TAP_MS) });
}
/** A new page has opened: a tap right now was meant for the previous one. */
export const guardPage = (): void => raise({ forMs: DOUBLE_TAP_MS });

const placeOf = ({ x, y }: Partial<Press>) =>
  x === undefined || y === undefined
    ? StyleSheet.absoluteFill
    : ({ position: 'absolute', left: x - REACH, top: y - REACH, width: 2 * REACH, height: 2 * REACH } as const);

/** Covers the spot for as long as such a tap may come. */
export function TapShield(): ReactNode {
  const [{ count, ...guard }, setGuard] = useState<Guard & { count: number }>({ count: 0, forMs: 0 });
  useEffect(() => {
    raise = (next) => setGuard((last) => ({ ...next, count: last.count + 1 }));
    return () => {
      raise = () => {};
    };
  }, []);
  return (
    count > 0 && (
      <View key={count} style={[placeOf(guard), { pointerEvents: 'box-none' }]}>
        <TapGuard forMs={guard.forMs} />
      </View>
    )
  );
}
