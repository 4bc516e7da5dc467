import type { ReactNode } from 'react';
import { View } from '../../../framework/rx';
import {
  AccountHeadVoiceRoomFrame2,
  AccountHeadVoiceRoomOnLine,
  CAccountHead_002,
  CAccountHead_003,
  CAccountHead_004,
  CAccountHead_005,
  CImState,
  CLevel_Medal,
  CLevel_Medal_Vosta,
  CLevelView,
  CNetState,
  CRankingEmpty,
} from '../../../ui';
import { Sample, Samples } from './Sample';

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
const IN_ROOM = { ...USER, headFrame: undefined, sex: 1, voiceRoomBehave: { roomId: 5, roleType: 0 } };

export const People = (): ReactNode => (
  <Samples>
    <Sample name="CAccountHead_002: framed, in a room, anonymous">
      <View style={{ flexDirection: 'row', gap: 48, padding: 24 }}>
        <CAccountHead_002 data={USER} size={120} />
        <CAccountHead_002 data={IN_ROOM} size={120} />
        <CAccountHead_002 data={USER} size={120} blur disShowHeadFrame />
      </View>
    </Sample>
    <Sample name="CAccountHead_004, and two other signs of a voice room">
      <View style={{ flexDirection: 'row', gap: 48, padding: 24 }}>
        <CAccountHead_004 data={USER} size={120} disShowHeadFrame />
        <View>
          <AccountHeadVoiceRoomFrame2 data={IN_ROOM} size={120} />
          <CAccountHead_002 data={IN_ROOM} size={120} disShowVoiceRoomState />
        </View>
        <AccountHeadVoiceRoomOnLine data={IN_ROOM} size={120} isShowVoiceRoomOnLine />
      </View>
    </Sample>
    <Sample name="CAccountHead_003, CAccountHead_005">
      <CAccountHead_003 data={USER} disShowHeadFrame ms={Date.now() - 60_000} isCircleAdmin />
      <CAccountHead_005
        data={IN_ROOM}
        ms={Date.now() - 60_000}
        createTime={Date.now()}
        distance={1234}
        isShowDistance
      />
    </Sample>
    <Sample name="Levels">
      <View style={{ flexDirection: 'row', gap: 12 }}>
        <CLevel_Medal accountInfoCtrl={USER} />
        <CLevel_Medal_Vosta accountInfoCtrl={USER} />
      </View>
      <CLevelView accountInfoCtrl={USER} noExplain style={{ width: '100%', paddingHorizontal: 0 }} />
    </Sample>
    <Sample name="CNetState, CImState">
      <CNetState />
      <CImState />
    </Sample>
    <Sample name="CRankingEmpty">
      <CRankingEmpty containStyle="flex_center" />
    </Sample>
  </Samples>
);
