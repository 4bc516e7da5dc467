import { createContext, type ReactNode, useContext, useEffect, useState } from 'react';
import { ke } from '../../framework';

/** Each draws one part of a page; the phone shows it and answers presses before the next. */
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

/** True on a page that is drawn before anybody opens it: there is time for the whole of it. */
export const DrawnAhead = createContext(false);

/** Whether it is the turn of a part that isn't needed for the first sight of its page: at once, but after what stands before it. */
export function useLater(): boolean {
  const [isDue, setDue] = useState(useContext(DrawnAhead));
  useEffect(() => {
    if (isDue) return goOn();
    const draw = () => setDue(true);
    waiting.add(draw);
    goOn();
    return () => {
      // One that goes before it was drawn leaves the others their turn.
      if (!waiting.delete(draw)) goOn();
    };
  }, [isDue]);
  return isDue;
}

/** Such a part of a page. */
export function Later({ children }: { children: ReactNode }): ReactNode {
  return useLater() && children;
}
