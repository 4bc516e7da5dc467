import { Activity, createContext, type ReactNode, useContext, useEffect, useState } from 'react';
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

function useTurn(isFirst: boolean): boolean {
  const [isDue, setDue] = useState(isFirst);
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

/** Whether it is the turn of a part that isn't needed for the first sight of its page: at once, but after what stands before it. */
export const useLater = (): boolean => useTurn(useContext(DrawnAhead));

/** Such a part of a page. Drawn ahead, it still shows in its turn: a slow phone needs as long to lay out all of a page. */
export function Later({ children }: { children: ReactNode }): ReactNode {
  const [isAhead] = useState(useContext(DrawnAhead));
  const isDue = useTurn(false);
  if (isAhead) return <Activity mode={isDue ? 'visible' : 'hidden'}>{children}</Activity>;
  return isDue && children;
}
