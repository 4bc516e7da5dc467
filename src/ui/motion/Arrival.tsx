import type { ReactNode } from 'react';
import { Loop } from './Loop';
import { wantsLessMotion } from './lessMotion';

/** Without a fade, as the rows replace their skeletons. */
const RISING = [{ translateY: 14 }, { translateY: 0 }];
const MS = 280;
const NEXT_MS = 45;
/** Rows further down are out of sight when the page opens. */
const IN_SIGHT = 5;

/** Lets the first rows of a list rise into place, one after the other. */
export const Arrival = ({ at, children }: { at: number; children: ReactNode }): ReactNode =>
  at < IN_SIGHT && !wantsLessMotion() ? (
    <Loop isEased poses={RISING} ms={MS} delayMs={at * NEXT_MS} rounds={1}>
      {children}
    </Loop>
  ) : (
    children
  );
