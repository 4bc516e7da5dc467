import { type ReactNode, useState } from 'react';
import { type Drawer, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { createEmitter, transformSize as du, getBottomSpace } from '../../../ui';
import { openDrawer } from '../../../ui/panels';
import type { Settings } from '../entry/PartyMgr';
import { SIDE, WHITE } from '../screen/look';
import { CPartySetting_ListHeader_PartyType } from '../settings/CPartySetting_ListHeader_PartyType';
import { usePartyPanel } from './ActionSheet';

interface Props {
  partyType?: number;
  roomDetailCtrl: RoomDetailCtrl;
}
/** What the party is to be from now on. */
function Panel({ partyType, roomDetailCtrl, drawer }: Props & { drawer: Drawer }): ReactNode {
  usePartyPanel(() => drawer.close());
  const [settings] = useState(() => createEmitter<Settings>({ partyType }));
  return (
    <View role="dialog" style={SHEET}>
      <CPartySetting_ListHeader_PartyType
        {...{ settingOperCtrl: settings, roomDetailCtrl }}
        isDrawer
        close={(done) => drawer.close(done)}
      />
    </View>
  );
}

export const CPartyDra_PlayType = Object.assign(Panel, {
  show(props: Props): Drawer {
    return openDrawer(Panel, props);
  },
});

const SHEET = {
  backgroundColor: WHITE,
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  paddingHorizontal: SIDE,
  paddingBottom: getBottomSpace() + du(36),
} as const;
