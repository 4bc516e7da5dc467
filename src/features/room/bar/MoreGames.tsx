import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../../framework';
import { Image, Text, useHear, useNativeDriver, useWayOut, View } from '../../../framework/rx';
import { warnOfOutage } from '../../../model/rest/outage';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { roleInStatistics } from '../../../model/rooms/roles';
import { ButtonShell, du } from '../../../ui';
import { partyMgr } from '../entry/PartyMgr';
import { isSilenced, silenceNotice } from '../members/silence';
import type { RoomOper } from '../roomOper';
import { Round } from './Round';

const TOO_FAST_MS = 3000;
const POPUP_MS = 150;

interface Props {
  data: RoomDetailCtrl;
  roomOperCtrl: RoomOper;
  /** Called when the popup opens or closes. */
  onPopup?: (isOpen: boolean) => void;
}
/** The dice and finger games, which everybody in the room sees. */
export function MoreGames({ data: room, roomOperCtrl: oper, onPopup }: Props): ReactNode {
  const [isOpen, setOpen] = useState(false);
  const [scale] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(scale, { toValue: Number(isOpen), duration: POPUP_MS, useNativeDriver }).start();
  }, [isOpen, scale]);
  useEffect(() => onPopup?.(isOpen), [isOpen, onPopup]);
  useWayOut(() => setOpen(false), isOpen);
  const isTouched = useRef(false);
  // Every touch in the room raises this event; touches on the games must not close them.
  useHear({
    CLOSE_PARTY_MORE_GAMES_DLG: () => {
      isTouched.current = false;
      ke.setTimeout(() => isTouched.current || setOpen(false), 0);
    },
  });
  const keepOpen = (): boolean => {
    isTouched.current = true;
    return false;
  };
  const play = (emoji_type: 1 | 2) => () => {
    const { NetInfoUtil, LANG } = G;
    if (!NetInfoUtil.state.isConnected) return void ke.MSG.show(LANG.net_weak_retry_1);
    if (warnOfOutage()) return;
    const now = performance.now();
    if (now - Number(oper.data.partyMoraTime ?? Number.NEGATIVE_INFINITY) < TOO_FAST_MS)
      return void ke.MSG.show(LANG.guessing_fists);
    oper.setData({ partyMoraTime: now });
    if (emoji_type === 1) partyMgr.Im.send_guess_msg(room);
    else partyMgr.Im.send_dice_msg(room);
    G.biCommunity.event('party_interactive_emoji', { emoji_type, chat_id: roleInStatistics(room) });
  };
  const toggle = () => (isSilenced() ? silenceNotice.show('Room_baned') : setOpen(!isOpen));
  return (
    <View onStartShouldSetResponderCapture={keepOpen}>
      <Round title={G.LANG.party_play_game} picture="party_game_entrance" onPress={toggle} />
      {isOpen && (
        <Animated.View style={[POPUP, { opacity: scale, transform: [{ scale }] }]}>
          <GamesPopup onPress_partyMora={play(1)} onPress_partyDice={play(2)} />
        </Animated.View>
      )}
    </View>
  );
}

interface GamesProps {
  onPress_partyMora: () => void;
  onPress_partyDice: () => void;
}
export function GamesPopup({ onPress_partyMora, onPress_partyDice }: GamesProps): ReactNode {
  const { finger_game, roll_dice } = G.LANG;
  const games = [
    { picture: 'party_rock', title: finger_game, onPress: onPress_partyMora },
    { picture: 'party_dice_1', title: roll_dice, onPress: onPress_partyDice },
  ];
  return (
    <View style="party-bottom-moreGames-DLG">
      {games.map(({ picture, title, onPress }) => (
        <ButtonShell key={picture} aria-label={title} onPress={onPress} style="party-bottom-moreGames-play-img-con_000">
          <Image source={picture} resizeMode="contain" style="party-bottom-moreGames-play-img-001" />
          <Text numberOfLines={1} style="party-bottom-moreGames-DLG-textName">
            {title}
          </Text>
        </ButtonShell>
      ))}
      <View style="party-bottom-moreGames-DLG-triangle" />
    </View>
  );
}

const POPUP = { position: 'absolute', bottom: du(98), right: du(-70), transformOrigin: 'bottom' } as const;
