import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { type Drawer, Text, TouchableOpacity, View } from '../../../framework/rx';
import { du, getFootSpace } from '../../../ui';
import { BACKGROUND } from '../../../ui/colours';
import { openDrawer } from '../../../ui/panels';

const HEIGHT = 400;
const ROWS = 5;
const SLIDE_MS = 300;

export interface PickerPanelProps {
  title?: string;
  /** The height of the wheels in design units. */
  height?: number;
  onClose: () => void;
  onConfirm: () => void;
  /** Renders the wheels with the given sizes. */
  children: (wheel: { height: number; rowHeight: number }) => ReactNode;
}

/** The sheet around the wheels, with buttons above and the selected row highlighted. */
export function PickerPanel({ title, height = HEIGHT, onClose, onConfirm, children }: PickerPanelProps): ReactNode {
  // A wheel can't stop between two pixels: its rows would stand beside those of the others.
  const rowHeight = Math.round(du(height) / ROWS);
  const wheel = { height: ROWS * rowHeight, rowHeight };
  return (
    <View role="dialog" aria-label={title} style={SHEET}>
      <View style="CDraPickDate_content_head">
        <TouchableOpacity role="button" style="CDraPickDate_content_head_left" onPress={onClose}>
          <Text style="CDraPickDate_content_head_left_text">{G.LANG.cancel}</Text>
        </TouchableOpacity>
        {!!title && <Text style="CDraPickDate_content_head_mid">{title}</Text>}
        <TouchableOpacity role="button" style="CDraPickDate_content_head_right" onPress={onConfirm}>
          <Text style="CDraPickDate_content_head_right_text">{G.LANG.confirm}</Text>
        </TouchableOpacity>
      </View>
      <View style={{ flexDirection: 'row', height: wheel.height, paddingHorizontal: BESIDE_BAND }}>
        <View style={[BAND, { top: wheel.rowHeight * 2, height: wheel.rowHeight }]} />
        {children(wheel)}
      </View>
    </View>
  );
}

/** Opens a picker from below; a touch outside cancels. */
export function showPicker<Props extends object>(
  Comp: (props: Props & { drawer: Drawer }) => ReactNode,
  props: Props,
): Drawer {
  return openDrawer(Comp, props, { aniDuration: SLIDE_MS, isOnce: true });
}

const BESIDE_BAND = 15;
const BAND = {
  position: 'absolute',
  left: BESIDE_BAND,
  right: BESIDE_BAND,
  borderRadius: du(16),
  backgroundColor: BACKGROUND,
} as const;
const SHEET = {
  backgroundColor: '#FFF',
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  paddingBottom: getFootSpace(du(40)),
};
