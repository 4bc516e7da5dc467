import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { type Dlg, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { ButtonShell, du, getBottomSpace, getStatusBarHeight, LABELS } from '../../../ui';
import { DarkBars } from '../../../ui/device/DarkPage';
import { fill, row } from '../../../ui/layout';
import { openDialog } from '../../../ui/panels';
import { GLASS, SIDE } from '../screen/look';
import { Scenery } from '../screen/RoomBackground';

interface Props {
  id: Id;
}
/** The owner's seat comes first. */
const SEATS = ['0', '1234', '5678'];
/** The widths of the example chat lines, in design units. */
const SAID = [380, 260, 440, 320];

/** Previews a background with an empty room in front. */
function Preview({ id, panel }: Props & { panel: Dlg }): ReactNode {
  return (
    <ButtonShell
      aria-label={`${G.LANG.party_background_preview}: ${LABELS.close}`}
      activeOpacity={1}
      onPress={() => panel.close()}
      style={[fill, { backgroundColor: '#1E1840' }]}
    >
      <DarkBars />
      <Scenery id={id} />
      <View style={[fill, { backgroundColor: 'rgba(0,0,0,0.22)' }]} />
      <View style={{ marginTop: getStatusBarHeight() + du(30), paddingHorizontal: SIDE, gap: du(44) }}>
        <View style={[row, { gap: du(16) }]}>
          <View style={HEAD} />
          <View style={[LINE, { width: du(240) }]} />
        </View>
        {SEATS.map((seats) => (
          <View key={seats} style={SEAT_ROW}>
            {[...seats].map((seat) => (
              <View key={seat} style={[SEAT, seats.length === 1 && { width: du(136), height: du(136) }]} />
            ))}
          </View>
        ))}
      </View>
      <View style={{ position: 'absolute', left: SIDE, bottom: getBottomSpace() + du(130), gap: du(18) }}>
        {SAID.map((width) => (
          <View key={width} style={[LINE, { width: du(width) }]} />
        ))}
      </View>
    </ButtonShell>
  );
}

export const BackgroundPreview = Object.assign(Preview, {
  show: (props: Props): Dlg => openDialog(Preview, props),
});

const HEAD = { width: du(64), height: du(64), borderRadius: du(32), backgroundColor: GLASS } as const;
const LINE = { height: du(52), borderRadius: du(26), backgroundColor: GLASS } as const;
const SEAT_ROW = { flexDirection: 'row', justifyContent: 'space-around' } as const;
const SEAT = { width: du(112), height: du(112), borderRadius: du(68), backgroundColor: GLASS } as const;
