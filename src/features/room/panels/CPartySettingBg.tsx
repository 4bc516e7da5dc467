import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { type Drawer, ScrollView, screen, Text, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { transformSize as du, GradientBtn, getBottomSpace } from '../../../ui';
import { spread } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { SIDE, text, WHITE } from '../screen/look';
import { Backgrounds } from '../settings/Backgrounds';
import { PartySettings } from '../settings/PartySettings';
import { usePartyPanel } from './ActionSheet';

interface Props {
  roomDetailCtrl: RoomDetailCtrl;
}
/** Another picture behind the party, without leaving it. */
function Panel({ roomDetailCtrl: room, drawer }: Props & { drawer: Drawer }): ReactNode {
  const close = () => drawer.close();
  usePartyPanel(close);
  const [settings] = useState(() => new PartySettings());
  useEffect(() => {
    void settings.open(room);
    return () => settings.destroy();
  }, [settings, room]);
  return (
    <View role="dialog" style={SHEET}>
      <View style={HEAD}>
        <Text style={text(32, WHITE, '600')}>{G.LANG.background_image}</Text>
        <GradientBtn
          title={G.LANG.party_btn_save}
          titleStyle={text(26, WHITE, '600')}
          style={{ width: du(130), height: du(60) }}
          onPress={() => settings.saveBackground(close)}
        />
      </View>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={LIST}>
        <Backgrounds settings={settings} />
      </ScrollView>
    </View>
  );
}

export const CPartySettingBg = Object.assign(Panel, {
  show(props: Props): Drawer {
    return openDrawer(Panel, props);
  },
});

const SHEET = {
  height: screen.height * 0.72,
  backgroundColor: '#1B1B1E',
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
} as const;
const HEAD = {
  ...spread,
  height: du(108),
  paddingHorizontal: SIDE,
} as const;
const LIST = { paddingHorizontal: SIDE, paddingBottom: getBottomSpace() + du(30) };
