/*
 * Draws avatars, medals, level cards and status signs from two fixed user records. IN_ROOM is
 * derived from USER, so the widgets can be compared with and without a voice room for what is
 * otherwise nearly the same person. Nothing here holds state: buttons get an empty handler, and
 * variants are drawn side by side instead of being switched.
 */
import type { ReactNode } from 'react';
import { View } from '../../../framework/rx';
import {
  ActionRow,
  AuthorAvatar,
  Card,
  CharmMedal,
  EmptyRanking,
  FramedAvatar,
  LevelCards,
  NamedAvatar,
  NoConnection,
  RowButton,
  SyncingMessages,
  VeiledAvatar,
  VoiceRoomSign,
  VoiceRoomWaves,
  WealthMedal,
} from '../../../ui';
import { Sample, Samples } from './Sample';

/**
 * One record feeds widgets that read different fields, so removing a field can change a sample
 * further down. The nickname also labels the rows at the top.
 */
const USER = {
  accountId: 1001,
  nickname: 'Luna',
  sex: 2,
  accountType: 1,
  wealthLvl: 7,
  vostaLvl: 12,
  headFrame: 20004,
  roleVipList: [{ groupId: 16, vipLevel: 3 }],
  userBageList: [{ configDataId: 4 }],
  data: { isOnline: 1 },
};
/**
 * The later keys win over the spread ones. Setting headFrame to undefined is needed because the
 * spread would otherwise bring in the 20004 of USER. The account id stays 1001, so both records
 * stand for one account.
 */
const IN_ROOM = { ...USER, headFrame: undefined, sex: 1, voiceRoomBehave: { roomId: 5, roleType: 0 } };

/**
 * Gives the rows and buttons something to call. Pressing Follow therefore doesn't turn it into
 * Followed.
 */
const press = (): void => {};

/**
 * The first card draws its row for false and for true, and the flag becomes a string because React
 * keys can't be booleans. The times are computed while rendering: ms lies 60,000 ms, one minute,
 * before the current time, so these samples show a recent moment whenever the page is opened.
 */
export const People = (): ReactNode => (
  <Samples>
    <Card>
      {[false, true].map((isDone) => (
        <ActionRow
          key={String(isDone)}
          name={USER.nickname}
          note="Tarot, tea and thunderstorms"
          picture={<FramedAvatar data={USER} size={90} disableOnPress />}
          button={<RowButton title={isDone ? 'Followed' : 'Follow'} isDone={isDone} onPress={press} />}
          onPress={press}
        />
      ))}
    </Card>
    <Sample name="CAccountHead_002: framed, in a room, anonymous">
      <View style={{ flexDirection: 'row', gap: 48, padding: 24 }}>
        <FramedAvatar data={USER} size={120} />
        <FramedAvatar data={IN_ROOM} size={120} />
        <FramedAvatar data={USER} size={120} blur disShowHeadFrame />
      </View>
    </Sample>
    <Sample name="CAccountHead_004, and two other signs of a voice room">
      <View style={{ flexDirection: 'row', gap: 48, padding: 24 }}>
        <VeiledAvatar data={USER} size={120} disShowHeadFrame />
        <View>
          <VoiceRoomWaves data={IN_ROOM} size={120} />
          <FramedAvatar data={IN_ROOM} size={120} disShowVoiceRoomState />
        </View>
        <VoiceRoomSign data={IN_ROOM} size={120} isShowVoiceRoomOnLine />
      </View>
    </Sample>
    <Sample name="CAccountHead_003, CAccountHead_005">
      <NamedAvatar data={USER} disShowHeadFrame ms={Date.now() - 60_000} isCircleAdmin />
      <AuthorAvatar data={IN_ROOM} ms={Date.now() - 60_000} createTime={Date.now()} distance={1234} isShowDistance />
    </Sample>
    <Sample name="Levels">
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <WealthMedal accountInfoCtrl={USER} />
        <CharmMedal accountInfoCtrl={USER} />
      </View>
      <LevelCards accountInfoCtrl={USER} noExplain style={{ width: '100%', paddingHorizontal: 0 }} />
    </Sample>
    <Sample name="CNetState, CImState">
      <NoConnection />
      <SyncingMessages />
    </Sample>
    <Sample name="CRankingEmpty">
      <EmptyRanking containStyle="flex_center" />
    </Sample>
  </Samples>
);
