import type { ReactNode } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { type Drawer, Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { countPress } from '../../../model/rooms/roles';
import { Button, ButtonShell, du, LABELS } from '../../../ui';
import { centred, fill } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { hasNumberFont } from '../../../ui/texts/numberFont';
import { text, WHITE } from '../screen/look';
import { usePartyPanel } from './ActionSheet';

interface Props {
  roomDetailCtrl: RoomDetailCtrl;
}
const MANY = 10_000;
const { CLEAR_HEARTBEATS_COMFIRM } = CFG_ID.c_msgCode;

/** The user's heart rate in this room, which rises with every gift. */
function Panel({ roomDetailCtrl: room, drawer }: Props & { drawer: Drawer }): ReactNode {
  const close = () => drawer.close();
  usePartyPanel(close);
  useData(room, ['excitingInfoMap']);
  const { id: accountId } = G.accCtrl;
  const value = room.getExcitingInfoByAccountId(accountId ?? 0) ?? 0;
  const { LANG } = G;
  const clear = () => {
    countPress(room, '心动值清零');
    const cleared = () => ke.MSG.show(LANG.cleared_successfully_cardiac_value);
    room.clearRoomExcitingInfo({ accountId: Number(accountId), updateHandle: 0 }, cleared);
  };
  return (
    <View role="dialog">
      <ButtonShell aria-label={LABELS.close} activeOpacity={1} onPress={close} style={PICTURE}>
        <LinearGradient angle={120} colors={['#6C63E0', '#C877E8', '#FF8FB4']} style={fill} />
        <Image source="party_cardiac_ic" tintColor={WHITE} resizeMode="contain" style={HEART} />
        <Text
          style={[text(value > MANY ? 52 : 60, WHITE, '600'), hasNumberFont() && 'party-CardiacValue_TextFontFamily']}
        >
          {value > MANY ? G.StringUtil.convertNum(value, 1) : value}
        </Text>
        <Text style={{ ...text(23), marginTop: du(6) }}>{LANG.current_heart_rate}</Text>
      </ButtonShell>
      <View style="party-CardiacValue-View-Bottom-Bottomcon">
        {[LANG.cardiac_value_illustrate, LANG.cardiac_value_illustrate_1].map((line) => (
          <View key={line} style="party-CardiacValue-cardiac_value_illustrate-view">
            <View style="party-CardiacValue-View-Bottom-Round" />
            <Text style="party-CardiacValue-cardiac_value_illustrate">{line}</Text>
          </View>
        ))}
        <Button
          title={LANG.manual_reset}
          disabled={value <= 0}
          style="party-CardiacValue-btn"
          onPress={() => drawer.close(() => ke.MSG.show(CLEAR_HEARTBEATS_COMFIRM, clear))}
        />
      </View>
    </View>
  );
}

export const HeartRate = Object.assign(Panel, {
  show(props: Props): Drawer {
    return openDrawer(Panel, props, { aniDuration: 240 });
  },
});

const PICTURE = {
  height: du(320),
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  overflow: 'hidden',
  ...centred,
} as const;
const HEART = { width: du(64), height: du(64), marginBottom: du(6) };
