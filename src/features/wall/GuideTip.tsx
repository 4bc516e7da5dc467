import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../framework';
import { View } from '../../framework/rx';
import { du } from '../../ui';
import { Tip } from '../../ui/texts/Tip';

const WAIT_MS = 10_000;
const SHOWN_MS = 5000;
const TIMES_A_DAY = 3;

/** Asks users without a card to write one, a few times a day; at once if they have just deleted theirs. */
export function GuideTip({ isAtOnce }: { isAtOnce: boolean }): ReactNode {
  const [isShown, setShown] = useState(false);
  useEffect(() => {
    const key = `${ke.DATE.today().toDateString()}${G.accCtrl.data.accountId ?? G.accCtrl.data.id}`;
    const timers: ke.Timer[] = [];
    const after = (ms: number, run: () => void) => void timers.push(ke.setTimeout(run, ms));
    void G.LocalStorage.getItem(key).then((count) => {
      const times = Number(count ?? 0);
      if (times >= TIMES_A_DAY) return;
      after(isAtOnce ? 0 : WAIT_MS, () => {
        setShown(true);
        void G.LocalStorage.setItem(key, String(times + 1));
        after(SHOWN_MS, () => setShown(false));
      });
    });
    return () => {
      for (const timer of timers) ke.clearTimeout(timer);
    };
  }, [isAtOnce]);
  if (!isShown) return null;
  return (
    <View style={PLACE}>
      <Tip text={`${G.LANG.expand_guide_card}~`} side="above" />
    </View>
  );
}
const PLACE = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: du(118),
  alignItems: 'center',
  pointerEvents: 'none',
} as const;
