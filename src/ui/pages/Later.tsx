import { Activity, createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { ke } from '../../framework';

/** Each entry renders one part of a page; in between, the phone draws and handles presses. */
const waiting = new Set<() => void>();
let isTurnGiven = false;

function drawNext(): void {
  isTurnGiven = false;
  const [draw] = waiting;
  if (!draw) return;
  waiting.delete(draw);
  draw();
}
function goOn(): void {
  if (isTurnGiven || !waiting.size) return;
  isTurnGiven = true;
  ke.whenPainted(drawNext);
}

/** True on a page that is rendered before it is opened, when there is time for all parts. */
export const DrawnAhead = createContext(false);

function useTurn(isFirst: boolean): boolean {
  const [isDue, setDue] = useState(isFirst);
  useEffect(() => {
    if (isDue) return goOn();
    const draw = () => setDue(true);
    waiting.add(draw);
    goOn();
    return () => {
      // If the removed part was next, the others must continue.
      if (!waiting.delete(draw)) goOn();
    };
  }, [isDue]);
  return isDue;
}

/** For parts that aren't needed when a page first appears: true as soon as the parts before them are rendered. */
export const useLater = (): boolean => useTurn(useContext(DrawnAhead));

/**
 * Renders its children after the page has appeared. On a page rendered in advance they are only made visible in turn,
 * as a slow phone needs just as long for the layout.
 */
export function Later({ children }: { children: ReactNode }): ReactNode {
  const [isAhead] = useState(useContext(DrawnAhead));
  const isDue = useTurn(false);
  if (isAhead) return <Activity mode={isDue ? 'visible' : 'hidden'}>{children}</Activity>;
  return isDue && children;
}
