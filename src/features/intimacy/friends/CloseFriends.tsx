import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, LinearGradient, screen, Text, useData, View } from '../../../framework/rx';
import { friendPictures } from '../../../model/social/relations';
import { ButtonShell, du, FramedAvatar, openUser } from '../../../ui';
import { GREY_700, VIOLET } from '../../../ui/colours';
import { centred } from '../../../ui/layout';
import { tileWidth } from '../../../ui/tiles';
import { offerOwnSeat } from '../invite/send';
import { isCouple, nameOfKind } from '../pair/kinds';
import { getIntimacyRelationInfoWith, type PairRecord } from '../pair/records';
import { CoupleSection } from './CoupleSection';
import { nameOf, openInvitations, sceneOf } from './people';
import type { FriendsProps } from './relations';
import { Together } from './Together';

const MOST_SEATS = 21;
/** So many tiles stand in two rows of two, as the last one would be alone in its row of three. */
const SQUARE = 4;
const WIDTH = screen.width - 2 * du(15);
const INKS: Readonly<Record<string, string>> = { 2: '#7E73FF', 3: '#6398FF', 4: '#FF6F31' };

/** A user with whom there is a relation. */
function Friend({ relation }: { relation: PairRecord }): ReactNode {
  const { accountId = '', intimacyType: kind = 0, intimacyLvl = 0, establishDayCount } = relation;
  const friend = G.intimacyRelationMgr.getAccCtrl(accountId);
  const name = nameOf(friend);
  return (
    <ButtonShell aria-label={`${name}, ${nameOfKind(kind)}`} style={TILE} onPress={() => openUser({ accountId })}>
      <Image source={friendPictures[kind]} resizeMode="stretch" style={GROUND} />
      <Image source={sceneOf(relation)} resizeMode="contain" style={SCENE} />
      <View style={LABEL}>
        <Text numberOfLines={1} style={{ fontSize: du(20), fontWeight: '700', color: INKS[kind] }}>
          {`Lv.${intimacyLvl} ${nameOfKind(kind)}`}
        </Text>
      </View>
      <View style={FACE}>
        {friend && <FramedAvatar data={friend} size={88} disableOnPress disShowVoiceRoomState />}
      </View>
      <Text numberOfLines={1} style={{ fontSize: du(26), fontWeight: 'bold', color: '#FFF' }}>
        {name}
      </Text>
      <View style={RULE} />
      <Together
        days={establishDayCount}
        style={{ fontSize: du(20), color: 'rgba(255,255,255,0.9)' }}
        markStyle={{ fontSize: du(26), fontWeight: 'bold', color: '#FFF' }}
      />
    </ButtonShell>
  );
}

const InviteTile = (): ReactNode => (
  <ButtonShell aria-label={G.LANG.intimacy_invite_close_friends} onPress={openInvitations}>
    <LinearGradient angle={150} colors={['#C1BAFF', '#F9BFE8']} style={[TILE, { justifyContent: 'center' }]}>
      <View style={PLUS}>
        <View style={[BAR, { width: du(36), height: du(6) }]} />
        <View style={[BAR, { width: du(6), height: du(36) }]} />
      </View>
      <Text style={TILE_TEXT}>{G.LANG.intimacy_invite_close_friends}</Text>
    </LinearGradient>
  </ButtonShell>
);

const UnlockTile = (): ReactNode => (
  <ButtonShell aria-label={G.LANG.intimacy_click_unlock_chum_bit} style={[TILE, LOCKED]} onPress={() => offerOwnSeat()}>
    <Image source="party_lock" resizeMode="contain" style={{ width: du(48), height: du(48), tintColor: '#B9B5FF' }} />
    <Text style={TILE_TEXT}>{G.LANG.intimacy_click_unlock_chum_bit}</Text>
  </ButtonShell>
);

const NoFriends = (): ReactNode => (
  <ImageBackground source="hp_closefriend_bg_2" resizeMode="stretch" style={NOBODY}>
    <Image source="intimacy_invitation_default" resizeMode="contain" style={{ width: du(240), height: du(213) }} />
    <Text style={{ fontSize: du(28), lineHeight: du(40), color: GREY_700 }}>
      {G.LANG.intimacy_close_friend_no_have}
    </Text>
  </ImageBackground>
);

/** A user's relations; on the user's own profile also free slots, and one more for diamonds. */
export function CloseFriends(props: FriendsProps): ReactNode {
  const { personalInfoCtrl: person, isMine, operCtrl } = props;
  useData(operCtrl, ['list', 'seatCount', 'withFriendCtrl']);
  const { list = [], seatCount = {} } = operCtrl.data;
  const accountId = Number(person.accountInfoCtrl.data.accountId);
  // The new list may contain a relation with the reader.
  useEffect(() => {
    if (!list.length || isMine) return;
    void getIntimacyRelationInfoWith(accountId).then((withFriendCtrl) => operCtrl.setData({ withFriendCtrl }));
  }, [list, isMine, accountId, operCtrl]);

  if (!isMine && !list.length) return <NoFriends />;
  const seats = Number(seatCount.intimacyPlaceCount);
  const free = isMine ? Math.max(0, seats - Number(seatCount.intimacyRelationCount)) || 0 : 0;
  const friends = list.filter(({ intimacyType }) => intimacyType && !isCouple(intimacyType));
  const hasLock = isMine && seats < MOST_SEATS;
  const isSquare = friends.length + free + Number(hasLock) === SQUARE;
  return (
    <View style={{ width: WIDTH, alignSelf: 'center' }}>
      <ImageBackground source="hp_closefriend_bg_1" resizeMode="stretch" style={{ width: WIDTH, height: WIDTH / 4 }}>
        <Text style={COUNT}>
          {ke.STR.placeholder(G.LANG.intimacy_close_friend_num, { num: list.length }).replace(/\s+/g, ' ').trim()}
        </Text>
      </ImageBackground>
      <ImageBackground source="hp_closefriend_bg_2" resizeMode="stretch" style={{ width: WIDTH, alignItems: 'center' }}>
        <CoupleSection {...props} />
        <View style={[GRID, isSquare && { width: widthOf(2) }]}>
          {friends.map((relation) => (
            <Friend key={relation.accountId} relation={relation} />
          ))}
          {Array.from({ length: free }, (_none, seat) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: free seats are identical.
            <InviteTile key={seat} />
          ))}
          {hasLock && <UnlockTile />}
        </View>
      </ImageBackground>
      <Image source="hp_closefriend_bg_3" resizeMode="stretch" style={{ width: WIDTH, height: WIDTH * 0.1 }} />
      <View style={{ height: du(220) }} />
    </View>
  );
}

const COUNT = {
  position: 'absolute',
  left: du(46),
  bottom: du(36),
  fontSize: du(34),
  fontWeight: '700',
  color: '#6E5FA8',
} as const;
const GAP = du(20);
const widthOf = (tiles: number): number => tiles * du(196) + (tiles - 1) * GAP;
const TILE = {
  width: tileWidth(3, widthOf(3), GAP),
  height: du(280),
  borderRadius: du(26),
  alignItems: 'center',
  overflow: 'hidden',
} as const;
const GRID = { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, width: widthOf(3), marginTop: du(30) } as const;
const GROUND = { position: 'absolute', top: 0, left: 0, width: TILE.width, height: TILE.height } as const;
/** Partly outside the tile, with the boat below the words. */
const SCENE = {
  position: 'absolute',
  right: -du(12),
  bottom: -du(16),
  width: du(100),
  height: du(100),
  opacity: 0.5,
} as const;
const LABEL = {
  alignSelf: 'flex-start',
  maxWidth: du(180),
  paddingHorizontal: du(14),
  height: du(38),
  justifyContent: 'center',
  borderBottomRightRadius: du(20),
  backgroundColor: 'rgba(255,255,255,0.95)',
} as const;
const FACE = {
  marginTop: du(8),
  marginBottom: du(8),
  padding: du(4),
  borderRadius: du(50),
  backgroundColor: '#FFF',
} as const;
const RULE = { width: du(120), height: 1, marginVertical: du(6), backgroundColor: 'rgba(255,255,255,0.6)' } as const;
const PLUS = {
  width: du(88),
  height: du(88),
  borderRadius: du(44),
  ...centred,
  backgroundColor: 'rgba(255,255,255,0.6)',
} as const;
const BAR = { position: 'absolute', borderRadius: du(3), backgroundColor: VIOLET } as const;
const TILE_TEXT = {
  marginTop: du(20),
  paddingHorizontal: du(10),
  fontSize: du(24),
  fontWeight: '600',
  color: '#5A4694',
  textAlign: 'center',
} as const;
const LOCKED = { justifyContent: 'center', backgroundColor: 'rgba(255,255,255,0.6)' } as const;
/** Low enough for its text to be seen below the rest of the profile. */
const NOBODY = {
  width: WIDTH,
  alignSelf: 'center',
  alignItems: 'center',
  paddingTop: du(12),
  paddingBottom: du(40),
  borderRadius: du(44),
  overflow: 'hidden',
} as const;
