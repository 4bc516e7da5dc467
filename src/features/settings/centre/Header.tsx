import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, TouchableOpacity, useData, View } from '../../../framework/rx';
import { CSTYLE, copyText, du, FramedAvatar, Icon, IconButton, openUser } from '../../../ui';
import { DARK_TRACK } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { type CentreState, progressOf } from './CentreState';

const openOwnPage = (): void => openUser({ accountId: G.accCtrl.data.accountId });

const copyId = (): void => void copyText(G.accCtrl.data.vostaId);

/** The user's profile, and the progress towards the next level. */
export function CentreHeader({
  userData,
  getHeight,
}: {
  userData: CentreState;
  getHeight?: (height: number) => void;
}): ReactNode {
  useData(userData, ['already', 'threshold', 'grade']);
  useData(G.accCtrl, ['nickname']);
  const { nickname, vostaId } = G.accCtrl.data;
  return (
    <View style={CARD} onLayout={({ nativeEvent }) => getHeight?.(nativeEvent.layout.height)}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(28) }}>
        <View style={RIM}>
          <FramedAvatar data={G.accCtrl.accountInfoCtrl} size={136} disShowVoiceRoomState onPress={openOwnPage} />
        </View>
        <View style={{ flex: 1, gap: du(10) }}>
          <Text numberOfLines={1} style={NAME}>
            {nickname}
          </Text>
          <View style={{ flexDirection: 'row', alignItems: 'center' }}>
            <Text style={[CSTYLE.FS_24, { color: '#FFF' }]}>
              {G.appInfo.isCN ? G.LANG.zirvol_id : G.LANG.zirvol_id_1} {vostaId}
            </Text>
            <IconButton
              aria-label={G.LANG.copy}
              icoRender={() => <Icon source="mine_copy" size={du(26)} color="#FFF" />}
              duration={GUARD_MS}
              onPress={copyId}
            />
          </View>
        </View>
        <TouchableOpacity accessibilityRole="button" style={PROFILE} onPress={openOwnPage}>
          <Text style={{ fontSize: du(26), fontWeight: '600', color: '#FFF' }}>{G.LANG.my_home_page}</Text>
          <Icon source="common_next" size={du(24)} color="#FFF" />
        </TouchableOpacity>
      </View>
      <Level state={userData} />
    </View>
  );
}
const GUARD_MS = 350;
const CARD = { width: du(686), alignSelf: 'center', gap: du(28) } as const;
const NAME = { fontSize: du(46), lineHeight: du(58), fontWeight: '700', letterSpacing: -0.5, color: '#FFF' } as const;
const RIM = { padding: 3, borderRadius: du(80), backgroundColor: 'rgba(255,255,255,0.92)' } as const;
const PROFILE = {
  ...row,
  gap: du(4),
  height: du(60),
  paddingLeft: du(24),
  paddingRight: du(16),
  borderRadius: du(30),
  backgroundColor: 'rgba(255,255,255,0.18)',
} as const;

function Level({ state }: { state: CentreState }): ReactNode {
  const { already = 0, threshold = 0, grade = 0 } = state.data;
  const isKnown = threshold > 0 || grade > 0;
  const open = () => G.moduleMgr.push('GradeCenter', { param: { from: '我页点击等级进度条' } });
  return (
    <TouchableOpacity accessibilityRole="button" aria-label={G.LANG.grade_center} style={LEVEL} onPress={open}>
      <View style={[row, { gap: du(8) }]}>
        <Icon source="mine_lv" size={du(36)} color="#FFF" />
        <Text style={[CSTYLE.FS_28, { flex: 1, fontWeight: '600', color: '#FFF' }]}>
          {G.LANG.community_lv} {isKnown ? grade : '–'}
        </Text>
        <Text style={[CSTYLE.FS_24, { color: '#FFF' }]}>{isKnown ? `${already || '0 '}/${threshold}` : '–'}</Text>
      </View>
      <View style={TRACK}>
        <View style={[FILLED, { width: `${(progressOf(already, threshold) * 100).toFixed(2)}%` as `${number}%` }]} />
      </View>
    </TouchableOpacity>
  );
}
const LEVEL = { gap: du(16) } as const;
const TRACK = { height: du(10), borderRadius: du(5), backgroundColor: DARK_TRACK } as const;
/** Even without any points its round end shows where the bar begins. */
const FILLED = { minWidth: du(20), height: '100%', borderRadius: du(5), backgroundColor: '#FFD27A' } as const;
