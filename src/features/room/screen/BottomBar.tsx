import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, useData, useEvents, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { CBtnShell, transformSize as du, getBottomSpace } from '../../../ui';
import { CParty_mgr } from '../entry/PartyMgr';
import { giveGifts } from '../gifts';
import { openMusic } from '../music/MusicDisc';
import { isOwner } from '../roles';
import { hearOwnSeat, isSilenced, switchMicrophone } from '../seats';
import { GLASS, SIDE, SOFT, text, WHITE } from './look';

const MAY_NOT_SPEAK = 4212;
const TOO_FAST_MS = 3000;

/** Saying something, the own microphone, and small games of luck. */
export function BottomBar({ room }: { room: RoomDetailCtrl }): ReactNode {
  useData(room, ['seats']);
  useEvents(room, ['ON_ADD_OR_DEL_seatInfoMap']);
  useData(G.dataInfoCtrl, ['forbidTime' as never]);
  const seat = room.getSeatInfoCtr(G.accCtrl.id);
  useData(seat, ['micDisabled', 'micDisabledByOwner']);
  useEffect(() => hearOwnSeat(seat), [seat, seat?.micDisabled, seat?.micDisabledByOwner]);
  const [lastThrow, setLastThrow] = useState(0);

  const write = () => {
    if (isSilenced(room)) ke.MSG.show(MAY_NOT_SPEAK);
    else CParty_mgr.notify('PARTY_SHOW_INPUT', {});
  };
  const play = (game: 'dice' | 'fingers') => () => {
    if (isSilenced(room)) return void ke.MSG.show(MAY_NOT_SPEAK);
    if (Date.now() - lastThrow < TOO_FAST_MS) return void ke.MSG.show(G.LANG.guessing_fists);
    setLastThrow(Date.now());
    CParty_mgr.Im.sendThrow(room, game);
  };
  const isOff = !!seat?.micDisabled || !!seat?.micDisabledByOwner;
  return (
    <View style={BAR}>
      <CBtnShell aria-label={G.LANG.party_copy_num} onPress={write} style={FIELD}>
        <Text style={text(25, SOFT)}>{isSilenced(room) ? G.LANG.muted : G.LANG.party_copy_num}</Text>
      </CBtnShell>
      {seat && (
        <Round
          title={isOff ? G.LANG.party_mic_ban_relieve : G.LANG.party_mic_ban}
          picture={isOff ? 'party_mike_off' : 'party_mike_on'}
          onPress={() => switchMicrophone(room, seat)}
        />
      )}
      {isOwner(room) && !room.isBanMusic && (
        <Round
          title={G.LANG.party_classify_music}
          picture="party_bgm_top"
          onPress={() => openMusic(room, '点歌按钮')}
        />
      )}
      <Round title={G.LANG.give_gift} picture="party_gift_ic" isColoured onPress={() => giveGifts(room)} />
      <Round title={G.LANG.finger_game} picture="party_rock" onPress={play('fingers')} />
      <Round title={G.LANG.roll_dice} picture="party_dice_1" onPress={play('dice')} />
    </View>
  );
}

interface RoundProps {
  title: string;
  picture: string;
  /** Others are drawn in white. */
  isColoured?: boolean;
  onPress: () => void;
}
const Round = ({ title, picture, isColoured, onPress }: RoundProps): ReactNode => (
  <CBtnShell aria-label={title} onPress={onPress} style={ROUND}>
    <Image
      source={picture}
      resizeMode="contain"
      style={{ width: du(42), height: du(42), ...(!isColoured && { tintColor: WHITE }) }}
    />
  </CBtnShell>
);

const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(16),
  paddingHorizontal: SIDE,
  paddingTop: du(10),
  paddingBottom: du(24) + getBottomSpace(),
} as const;
const FIELD = {
  flex: 1,
  height: du(72),
  borderRadius: du(36),
  backgroundColor: GLASS,
  paddingHorizontal: du(28),
  justifyContent: 'center',
} as const;
const ROUND = {
  width: du(72),
  height: du(72),
  borderRadius: du(36),
  backgroundColor: GLASS,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
