/*
 * Shows the closing page of a party from what the route passes in. The owner sees their own
 * avatar, how long the party was open and a panel of results; a guest sees the user passed in, the
 * number of visitors and a button to follow the owner. The results are only read here, while the
 * follow state is kept in the button and changes once following or unfollowing has gone through.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomReceivedGiftCtrl } from '../../../model/rooms/RoomDetailMgr';
import { Button, ButtonShell, du, FramedAvatar, getStatusBarHeight, LABELS, type ShownUser } from '../../../ui';
import { GREY_200 } from '../../../ui/colours';
import { DarkPage } from '../../../ui/device/DarkPage';
import { centred, fill } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import { followPerson } from '../members/followPerson';
import { SIDE, SOFT, text, WHITE } from '../screen/look';

/**
 * All optional, and the page copes without each: missing results count as empty, a missing user
 * leaves out the avatar, and a missing room falls back to background 0.
 */
interface Params {
  roomDetail?: RoomDetailCtrl;
  isOwner?: boolean;
  userInfoCtrl?: AccountInfoCtrl;
  roomReceivedGiftCtrl?: RoomReceivedGiftCtrl;
}

const BLUR = 12;
/** Larger than the screen, as a blurred picture fades out at its edges. */
const BACKGROUND = { position: 'absolute', inset: -3 * BLUR } as const;
const HOUR_S = 3600;
const MINUTE_S = 60;
/** Hours, minutes and seconds, two digits each. */
function openTime(ms = 0): string {
  // 3,725,000 ms are 3725 s: 1 hour, 62 % 60 = 2 minutes and 5 seconds, so "01:02:05". Anything
  // under a second gives no text. The hours are not wrapped at 24, so a longer party shows 25 or
  // more.
  const seconds = Math.floor(ms / 1000);
  if (seconds <= 0) return '';
  const parts = [Math.floor(seconds / HOUR_S), Math.floor(seconds / MINUTE_S) % MINUTE_S, seconds % MINUTE_S];
  return parts.map((part) => String(part).padStart(2, '0')).join(':');
}

/** The summary of a party that has ended: the owner sees its results, guests see who was there. */
export default function PartyClosePage({ route, navigation }: ScreenProps<Params>): ReactNode {
  const { roomDetail: room, isOwner = false, userInfoCtrl, roomReceivedGiftCtrl } = route.params;
  // Tied to the page opening, not to its renders.
  useEffect(() => ke.send('close_party_announcement'), []);
  const result = roomReceivedGiftCtrl?.data ?? {};
  const { LANG } = G;
  // The owner's own account is already at hand in G; a guest depends on the user in the route.
  const user = (isOwner ? G.accCtrl : userInfoCtrl) as ShownUser | undefined;
  // If nothing is found, the page keeps its plain dark colour under the shade.
  const background = G.roomBgInfoMgr.getBgInfo(room?.bg ?? 0);
  // Label and value are chosen together so that they can't be mixed up. An empty time or a count
  // of 0 leaves the label standing alone.
  const [label, value] = isOwner
    ? [LANG.party_finish_duration, openTime(result.openTimeLength)]
    : [LANG.party_finish_num, result.browseNum];
  return (
    <View style={{ flex: 1, backgroundColor: '#1E1840', overflow: 'hidden', ...centred }}>
      <DarkPage />
      {background && (
        <Image
          source={G.RES_PATH.getPartyBg(Number(background.itemId), false, background.type === 1)}
          resizeMode="cover"
          // What stands out in the picture would disturb the numbers over it.
          blurRadius={BLUR}
          style={BACKGROUND}
        />
      )}
      <View style={[fill, { backgroundColor: 'rgba(0,0,0,0.7)' }]} />
      <ButtonShell aria-label={LABELS.close} onPress={navigation.goBack} style={CLOSE}>
        <Image source="party_shut" tintColor={GREY_200} style={{ width: du(34), height: du(34) }} />
      </ButtonShell>
      <Text role="heading" style={{ ...text(40, WHITE, '600'), marginTop: du(60) }}>
        {LANG.party_finish}
      </Text>
      <Text style={{ ...text(26, SOFT), marginTop: du(18), marginBottom: du(70) }}>
        {label}
        {value ? ` ${value}` : ''}
      </Text>
      {user && <FramedAvatar data={user} size={160} disShowVoiceRoomState />}
      <Text style={{ ...text(32, WHITE, '500'), marginTop: du(24), marginBottom: du(56) }}>{user?.nickname}</Text>
      {isOwner ? <Income result={result} /> : <Follow room={room} />}
    </View>
  );
}

/**
 * A party without gifts has no gift record, so each amount falls back to 0 and the panel keeps all
 * its cells.
 */
function Income({ result }: { result: RoomReceivedGiftCtrl['data'] }): ReactNode {
  const { LANG, StringUtil } = G;
  const { browseNum, addRoomFollowNum } = result;
  const gifts = result.roomReceivedGiftVo ?? {};
  // The titles also serve as React keys, so no two may be the same. The amounts pass through
  // convertNum, while the two counts of people are shown as they are.
  const cells: [string, number | string][] = [
    [LANG.party_finish_num_join, browseNum ?? 0],
    [LANG.party_finish_follower, addRoomFollowNum ?? 0],
    [LANG.vosta_num, StringUtil.convertNum(gifts.vostanessNum ?? 0)],
    [LANG.gift_diamond, StringUtil.convertNum(gifts.diamondNum ?? 0)],
    [LANG.gift_gold, StringUtil.convertNum(gifts.goldCoinNum ?? 0)],
    [LANG.gift_beans, StringUtil.convertNum(gifts.beanNum ?? 0)],
  ];
  return (
    <View style={PANEL}>
      {cells.map(([title, value]) => (
        <View key={title} style={CELL}>
          <Text style={text(36, WHITE, '600')}>{value}</Text>
          <Text style={{ ...text(22, SOFT), textAlign: 'center' }}>{title}</Text>
        </View>
      ))}
    </View>
  );
}

function Follow({ room }: { room?: RoomDetailCtrl }): ReactNode {
  // Read from the room only at the first render; from then on the button keeps its own state, and
  // a change to the room's data doesn't reach it.
  const [isFollowing, setFollowing] = useState(!!room?.data.personInfo?.followed);
  const given = { followedUserId: room?.ownerId ?? '', sceneType: 1, status: 0 };
  const chatroom_id = room?.id;
  // The state and the event wait for the callback, so the button goes on showing the user as
  // followed until then.
  const unfollow = () =>
    G.unFollowOwnerWrapper(given, () => {
      setFollowing(false);
      G.biCommunity.event('chatroom_unfollow', { chatroom_id });
    });
  // Handed to followPerson as its callback, so a press alone doesn't change the button.
  const followed = () => {
    setFollowing(true);
    G.biCommunity.event('chatroom_follow', { chatroom_id, follow_entrance: '语音房结束入口' });
  };
  if (!isFollowing) {
    return <Button title={G.LANG.follow} style={BUTTON} onPress={() => followPerson(given.followedUserId, followed)} />;
  }
  return (
    <ButtonShell aria-label={G.LANG.followed} onPress={unfollow} style={[BUTTON, FOLLOWED]}>
      <Text style={text(30, WHITE, '500')}>{G.LANG.followed}</Text>
    </ButtonShell>
  );
}

/**
 * Absolute, so it takes no part in the centred column. The status bar's height is read once, when
 * the module loads.
 */
const CLOSE = { position: 'absolute', top: getStatusBarHeight() + du(24), left: SIDE, padding: du(14) } as const;
const PANEL = {
  flexDirection: 'row',
  flexWrap: 'wrap',
  alignSelf: 'stretch',
  marginHorizontal: du(40),
  paddingVertical: du(20),
  borderRadius: du(30),
  backgroundColor: 'rgba(116,116,116,0.4)',
} as const;
/**
 * Three cells make 99.99%, which fits in one row, so the six fill two rows. Rounding up to 33.34%
 * would push the third cell onto the next row.
 */
const CELL = { width: '33.33%', alignItems: 'center', paddingVertical: du(24), gap: du(10) } as const;
const BUTTON = { width: du(320), height: du(88), borderRadius: du(44) };
/**
 * Added to BUTTON, so the button keeps its size when it changes between the two states.
 */
const FOLLOWED = { borderWidth: 1, borderColor: WHITE, ...centred } as const;
