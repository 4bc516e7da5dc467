import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { useNativeDriver } from '../../../framework/rx';
import { Button, du, EntryBar } from '../../../ui';
import { SOFT_GRADIENT } from '../../../ui/colours';
import { atFoot } from '../../../ui/layout';
import { fading } from '../../../ui/motion/fading';
import { createGameRoom, playAtOnce } from './GameRooms';

const FADE_MS = 350;
const SLOWLY_MS = 300;

const GameButton = ({ title, colors, onPress }: { title: string; colors: readonly string[]; onPress: () => void }) => (
  <Button title={title} colors={colors} style={PILL} onPress={onPress} />
);

/** Creates a party or a game room; hidden while the list scrolls. */
export function OpenPartyButton({ isGame }: { isGame: boolean }): ReactNode {
  const [opacity] = useState(() => new Animated.Value(1));
  const [hasRooms, setRooms] = useState(false);
  useEffect(() => {
    const fade = (toValue: number) => Animated.timing(opacity, { toValue, duration: FADE_MS, useNativeDriver }).start();
    let timer: ke.Timer | undefined;
    const show = ({ isNeedSlowShow = false } = {}) => {
      ke.clearTimeout(timer);
      timer = ke.setTimeout(() => fade(1), isNeedSlowShow ? SLOWLY_MS : 0);
    };
    const hide = () => {
      ke.clearTimeout(timer);
      fade(0);
    };
    const stop = ke.hear({
      SHOW_OPEN_PARTY_BTN: show,
      HIDE_OPEN_PARTY_BTN: hide,
      SET_VARDO_LIST_LENGTH: (rooms) => setRooms(rooms > 0),
    });
    return () => {
      ke.clearTimeout(timer);
      stop();
    };
  }, [opacity]);
  if (isGame && !hasRooms) return null;
  return (
    <Animated.View style={[LAYER, isGame && PAIR, fading(opacity)]}>
      {isGame ? (
        <>
          <GameButton title={G.LANG.create_room} colors={SOFT_GRADIENT} onPress={createGameRoom} />
          <GameButton title={G.LANG.quick_game} colors={['#FF9BE9', '#8195FF']} onPress={playAtOnce} />
        </>
      ) : (
        <EntryBar label={G.LANG.party_start} picture="party_start" onPress={() => G.createPartyRoom()} />
      )}
    </Animated.View>
  );
}
/** As high as its content: with a height of its own, rounding would leave a gap below the bar on some phones. */
const LAYER = { ...atFoot, pointerEvents: 'box-none' } as const;
const PAIR = { flexDirection: 'row', justifyContent: 'center', gap: du(24), paddingBottom: du(48) } as const;
const PILL = { width: du(252), height: du(92) };
