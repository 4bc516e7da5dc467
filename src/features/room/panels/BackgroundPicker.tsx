import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { type Drawer, ScrollView, screen, Text, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { ButtonShell, du, getBottomSpace } from '../../../ui';
import { BRIGHT_VIOLET, GREY_800 } from '../../../ui/colours';
import { centred, topCorners } from '../../../ui/layout';
import { openDrawer } from '../../../ui/panels';
import { text, WHITE } from '../screen/look';
import { Backgrounds, EDGE } from '../settings/Backgrounds';
import { PartySettings } from '../settings/PartySettings';
import { usePartyPanel } from './ActionSheet';

interface Props {
  roomDetailCtrl: RoomDetailCtrl;
}
/** Changes the party's background without leaving the room. */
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
        <Text style={text(32, GREY_800, '600')}>{G.LANG.background_image}</Text>
        <ButtonShell
          aria-label={G.LANG.party_btn_save}
          hitSlop={du(16)}
          style={SAVE}
          onPress={() => settings.saveBackground(close)}
        >
          <Text style={text(30, BRIGHT_VIOLET)}>{G.LANG.party_btn_save}</Text>
        </ButtonShell>
      </View>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={LIST}>
        <Backgrounds settings={settings} />
      </ScrollView>
    </View>
  );
}

export const BackgroundPicker = Object.assign(Panel, {
  show(props: Props): Drawer {
    return openDrawer(Panel, props);
  },
});

const SHEET = {
  height: Math.min(du(1100), screen.height * 0.8),
  backgroundColor: WHITE,
  ...topCorners(du(30)),
} as const;
const HEAD = { height: du(40), marginVertical: du(40), ...centred } as const;
const SAVE = { position: 'absolute', right: EDGE, height: '100%', justifyContent: 'center' } as const;
const LIST = { paddingHorizontal: EDGE, paddingBottom: getBottomSpace() + du(30) };
