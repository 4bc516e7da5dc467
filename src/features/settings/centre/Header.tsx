import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, TouchableOpacity, useData, View } from '../../../framework/rx';
import { CSTYLE, copyText, du, FramedAvatar, Icon, IconButton, openUser } from '../../../ui';
import { GREY_700, GREY_900, VIOLET, VIOLET_TEXT } from '../../../ui/colours';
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
  useData(G.accCtrl, ['nickname', 'headFrame']);
  const { nickname, vostaId, headFrame } = G.accCtrl.data;
  return (
    <View style={CARD} onLayout={({ nativeEvent }) => getHeight?.(nativeEvent.layout.height)}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(28) }}>
        <View style={headFrame ? WITH_FRAME : undefined}>
          <FramedAvatar data={G.accCtrl.accountInfoCtrl} size={136} disShowVoiceRoomState onPress={openOwnPage} />
        </View>
        <View style={{ flex: 1, gap: du(10) }}>
          <Text numberOfLines={1} style={{ fontSize: du(40), fontWeight: 'bold', color: GREY_900 }}>
            {nickname}
          </Text>
          <View style={{ flexDirection: 'row', alignItems: 'center' }}>
            <Text style={[CSTYLE.FS_24, { color: GREY_700 }]}>
              {G.appInfo.isCN ? G.LANG.zirvol_id : G.LANG.zirvol_id_1} {vostaId}
            </Text>
            <IconButton
              aria-label={G.LANG.copy}
              icoRender={() => <Icon source="mine_copy" size={du(26)} />}
              duration={GUARD_MS}
              onPress={copyId}
            />
          </View>
        </View>
        <TouchableOpacity
          accessibilityRole="button"
          style={{ flexDirection: 'row', alignItems: 'center' }}
          onPress={openOwnPage}
        >
          <Text style={[CSTYLE.FS_24, { color: GREY_700 }]}>{G.LANG.my_home_page}</Text>
          <Icon source="common_next" size={du(28)} color={GREY_700} />
        </TouchableOpacity>
      </View>
      <Level state={userData} />
    </View>
  );
}
const GUARD_MS = 350;
/** The avatar frame is wider than the avatar and would cover the page's edge and the name. */
const WITH_FRAME = { marginHorizontal: du(16) };
const CARD = { width: du(686), alignSelf: 'center', gap: du(32) } as const;

function Level({ state }: { state: CentreState }): ReactNode {
  const { already = 0, threshold = 0, grade = 0 } = state.data;
  const isKnown = threshold > 0 || grade > 0;
  const open = () => G.moduleMgr.push('GradeCenter', { param: { from: '我页点击等级进度条' } });
  return (
    <TouchableOpacity
      accessibilityRole="button"
      aria-label={G.LANG.grade_center}
      style={{ gap: du(14) }}
      onPress={open}
    >
      <View style={{ flexDirection: 'row', alignItems: 'center' }}>
        <Icon source="mine_lv" size={du(36)} />
        <Text style={[CSTYLE.FS_28, { flex: 1, fontWeight: 'bold', color: VIOLET_TEXT }]}>{isKnown ? grade : '–'}</Text>
        <Text style={[CSTYLE.FS_24, { color: GREY_700 }]}>{isKnown ? `${already || '0 '}/${threshold}` : '–'}</Text>
      </View>
      <View style={{ height: du(8), borderRadius: du(4), backgroundColor: 'rgba(127,118,226,0.28)' }}>
        <View
          style={{
            width: `${(progressOf(already, threshold) * 100).toFixed(2)}%` as `${number}%`,
            height: '100%',
            borderRadius: du(4),
            backgroundColor: VIOLET,
          }}
        />
      </View>
    </TouchableOpacity>
  );
}
