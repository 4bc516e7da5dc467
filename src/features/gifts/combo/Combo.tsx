/*
 * Shows a button with a running count over the page and takes it away when the presses stop.
 * `ComboLayer` opens and closes it by events, while `Combo` runs the countdown that sends the
 * closing one. Each press, also a repeated one from a held `ComboButton`, restarts that countdown.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { SECOND_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import { Text, useHear, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { VIOLET } from '../../../ui/colours';
import { centred, disc, fill } from '../../../ui/layout';
import { ComboButton } from './ComboButton';

const PATIENCE_S = 3;
const RISES_AT_S = 2;

/** Counts presses until there is none for a while. */
export function Combo(): ReactNode {
  const [count, setCount] = useState(1);
  // A ref, because the timer is created once and has to see the value set by later presses.
  const left = useRef(PATIENCE_S);
  useEffect(() => {
    const timer = ke.setInterval(() => {
      // Without a press the ticks find 3, 2, 1 and 0: the second makes the badge rise, the fourth
      // closes the combo. The timer is stopped first, or it would send the closing event again at
      // the next tick.
      if (left.current === 0) {
        ke.clearInterval(timer);
        return ke.send('GIFTPanel_BATTER_DISMISS');
      }
      if (left.current === RISES_AT_S) ke.send('GIFTPanel_BATTER_NUMBER');
      left.current--;
    }, SECOND_MS);
    return () => ke.clearInterval(timer);
  }, []);
  const countUp = () => {
    left.current = PATIENCE_S;
    setCount((before) => before + 1);
  };
  return (
    <View style={LAYER}>
      <ComboButton
        style_Root={PLACE}
        style_Btn={BUTTON}
        children_Number={<Text style={NUMBER}>{`× ${count}`}</Text>}
        onPressIn={countUp}
      >
        <Text style={WORD}>{G.LANG.give_gift}</Text>
      </ComboButton>
    </View>
  );
}

/** The combo button over any page, for whoever sends its event; nothing in the app itself does. */
export function ComboLayer(): ReactNode {
  // Used as the key, so that a show event during an open combo mounts a new one, with count and
  // countdown at their start.
  const [round, setRound] = useState(0);
  const [isOpen, setOpen] = useState(false);
  useHear({
    GIFTPanel_BATTER_SHOW() {
      setRound((before) => before + 1);
      setOpen(true);
    },
    GIFTPanel_BATTER_DISMISS: () => setOpen(false),
  });
  return isOpen && <Combo key={round} />;
}

/**
 * With box-none the layer itself takes no touches, so the page below stays usable around the
 * button.
 */
const LAYER = { ...fill, zIndex: 10_000, pointerEvents: 'box-none' } as const;
const PLACE = { position: 'absolute', right: du(30), bottom: du(160) } as const;
const BUTTON = { ...disc(140), ...centred, backgroundColor: VIOLET } as const;
const WORD = { fontSize: du(32), fontWeight: 'bold', color: '#FFF' } as const;
const NUMBER = { fontSize: du(44), fontWeight: 'bold', color: '#FFD72F' } as const;
