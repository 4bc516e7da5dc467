import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Text, TouchableOpacity, View } from '../../framework/rx';
import { DIVIDER, GREY_800, LILAC_BACKGROUND } from '../colours';
import { du } from '../design';
import { getBottomSpace } from '../device/insets';
import { centred } from '../layout';
import { SlidingPanel } from './SlidingPanel';

const ROW_HEIGHT = 50;
const GAP = 8;

interface Choice {
  title: string;
  onPress: () => void;
}
interface ChoicePanelProps {
  open: boolean;
  close: () => void;
  choices: readonly Choice[];
}

/** A bottom sheet with choices that its owner opens and closes; the last row cancels. */
export const ChoicePanel = ({ open, close, choices }: ChoicePanelProps): ReactNode => (
  <SlidingPanel open={open} close={close} type="vertical" boxStyle={BOX}>
    {choices.map((choice) => (
      <Row key={choice.title} {...choice} />
    ))}
    <View style={{ width: '100%', height: GAP, backgroundColor: LILAC_BACKGROUND }} />
    <Row title={G.LANG.cancel} onPress={close} />
  </SlidingPanel>
);

const Row = ({ title, onPress }: Choice): ReactNode => (
  <TouchableOpacity role="button" style={ROW} onPress={onPress}>
    <Text style={{ fontSize: du(30), color: GREY_800 }}>{title}</Text>
  </TouchableOpacity>
);
const BOX = {
  borderTopLeftRadius: 18,
  borderTopRightRadius: 18,
  overflow: 'hidden',
  paddingBottom: getBottomSpace(),
} as const;
const ROW = {
  ...centred,
  width: '100%',
  height: ROW_HEIGHT,
  borderBottomWidth: 0.5,
  borderBottomColor: DIVIDER,
} as const;
