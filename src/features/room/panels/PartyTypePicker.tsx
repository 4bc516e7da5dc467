import { type ReactNode, useState } from 'react';
import { type Drawer, Image, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { createEmitter, du, getBottomSpace } from '../../../ui';
import { openDrawer } from '../../../ui/panels';
import type { Settings } from '../entry/PartyMgr';
import { WHITE } from '../screen/look';
import { EDGE } from '../settings/Backgrounds';
import { PartyTypes } from '../settings/PartyTypes';
import { usePartyPanel } from './ActionSheet';

interface Props {
  partyType?: number;
  roomDetailCtrl: RoomDetailCtrl;
}
/** Changes the type of the party. */
function Panel({ partyType, roomDetailCtrl, drawer }: Props & { drawer: Drawer }): ReactNode {
  usePartyPanel(() => drawer.close());
  const [settings] = useState(() => createEmitter<Settings>({ partyType }));
  return (
    <View role="dialog" style={SHEET}>
      <Image source="party_guide_attention" resizeMode="cover" style={TOP} />
      <PartyTypes
        settingOperCtrl={settings}
        roomDetailCtrl={roomDetailCtrl}
        isDrawer
        close={(done) => drawer.close(done)}
      />
    </View>
  );
}

export const PartyTypePicker = Object.assign(Panel, {
  show(props: Props): Drawer {
    return openDrawer(Panel, props);
  },
});

const TOP = { position: 'absolute', top: 0, left: 0, right: 0, height: du(204) } as const;
const SHEET = {
  backgroundColor: WHITE,
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  overflow: 'hidden',
  paddingHorizontal: EDGE,
  paddingBottom: getBottomSpace() + du(36),
} as const;
