import { type ReactNode, useEffect, useState } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { useNativeDriver, View } from '../../../framework/rx';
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
    <Animated.View style={[LAYER, fading(opacity)]}>
      {isGame ? (
        <View style={PAIR}>
          <GameButton title={G.LANG.create_room} colors={SOFT_GRADIENT} onPress={createGameRoom} />
          <GameButton title={G.LANG.quick_game} colors={['#FF9BE9', '#8195FF']} onPress={playAtOnce} />
        </View>
      ) : (
        <View style={atFoot}>
          <EntryBar label={G.LANG.party_start} picture="party_start" onPress={() => G.createPartyRoom()} />
        </View>
      )}
    </Animated.View>
  );
}
const LAYER = {
  position: 'absolute',
  left: 0,
  right: 0,
  bottom: 0,
  height: du(200),
  pointerEvents: 'box-none',
} as const;
const PAIR = { position: 'absolute', bottom: du(48), alignSelf: 'center', flexDirection: 'row', gap: du(24) } as const;
const PILL = { width: du(252), height: du(92) };
