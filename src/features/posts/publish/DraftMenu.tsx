import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, TouchableOpacity, View } from '../../../framework/rx';
import { transformSize as du, getBottomSpace, SlidingPanel } from '../../../ui';
import { HAZE, TEXT } from '../../../ui/colours';
import type { Composer } from './Composer';

interface DraftMenuProps {
  visible?: boolean;
  close: () => void;
  composer?: Composer;
  leave?: () => void;
}
const ROW_HEIGHT = 50;
const GAP = 8;

/** Asks who leaves an unfinished post whether to keep it. */
export function DraftMenu({ visible = false, close, composer, leave }: DraftMenuProps): ReactNode {
  const done = (run?: () => void) => () => {
    run?.();
    close();
    leave?.();
  };
  return (
    <SlidingPanel
      open={visible}
      close={close}
      type="vertical"
      height={3 * ROW_HEIGHT + GAP}
      boxStyle={{
        borderTopLeftRadius: 18,
        borderTopRightRadius: 18,
        overflow: 'hidden',
        paddingBottom: getBottomSpace(),
      }}
    >
      <Row title={G.LANG.save_draft} onPress={done(() => composer?.keep())} />
      <Row title={G.LANG.not_save} onPress={done(() => composer?.giveUp())} />
      <View style={{ width: '100%', height: GAP, backgroundColor: HAZE }} />
      <Row title={G.LANG.cancel} onPress={close} />
    </SlidingPanel>
  );
}
const Row = ({ title, onPress }: { title: string; onPress: () => void }): ReactNode => (
  <TouchableOpacity accessibilityRole="button" style={ROW} onPress={onPress}>
    <Text style={{ fontSize: du(30), color: TEXT }}>{title}</Text>
  </TouchableOpacity>
);
const ROW = { width: '100%', height: ROW_HEIGHT, alignItems: 'center', justifyContent: 'center' } as const;
