import { createContext, useContext, useLayoutEffect, useRef, useState } from 'react';
import { Emitter, SYS, setTimeout } from '../core';
import { useData } from './hooks';

/** Longer than a window takes to go away. Of one that leaves with its page, the phone doesn't say when it is gone. */
const LEAVING_MS = 800;

/** The windows over one page or window, in the order in which they want to open. */
class Turns extends Emitter<{ all: readonly object[] }> {
  override ctor_b(): void {
    super.ctor_b();
    this.setData({ all: [] });
  }
  get all(): readonly object[] {
    return this.data.all ?? [];
  }
  end(turn?: object): void {
    if (turn && this.all.includes(turn)) this.setData({ all: this.all.filter((other) => other !== turn) });
  }
}
const Beside = createContext(new Turns());
export const WindowTurns = Beside.Provider;

/**
 * iPhones never show a window that opens beside another one: it waits until that is gone. Only the content of a window
 * may open the next at once, so each has turns of its own.
 */
export function useWindowTurn(isWanted: boolean): { isOpen: boolean; inside: Turns; noteGone: () => void } {
  const turns = useContext(Beside);
  const [inside] = useState(() => new Turns());
  const [turn, setTurn] = useState<object>();
  const leaving = useRef<object>(undefined);
  useData(turns, ['all']);
  useLayoutEffect(() => {
    if (!isWanted || !SYS.isIOS) return;
    const own = {};
    setTurn(own);
    turns.setData({ all: [...turns.all, own] });
    return () => {
      setTurn(undefined);
      leaving.current = own;
      // Nothing has to go away if it was never there.
      if (turns.all[0] === own) setTimeout(() => turns.end(own), LEAVING_MS);
      else turns.end(own);
    };
  }, [isWanted, turns]);
  const isOpen = isWanted && (!SYS.isIOS || (!!turn && turns.all[0] === turn));
  return { isOpen, inside, noteGone: () => turns.end(leaving.current) };
}
