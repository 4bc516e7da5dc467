import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text } from '../../../framework/rx';
import { ActionSheet, ButtonShell } from '../../../ui';
import { GREY_300 } from '../../../ui/colours';
import { centred } from '../../../ui/layout';

interface ActionsProps {
  /** The actions by title, for a menu. */
  options?: Readonly<Record<string, (props: ActionsProps) => void>>;
  icon?: () => ReactNode;
  /** Replaces the menu. */
  onPressActionButton?: () => void;
}

/** The button for sending anything other than text. */
export function Actions(props: ActionsProps): ReactNode {
  const { options = {}, icon, onPressActionButton } = props;
  const offer = () => {
    const actions = Object.entries(options).map(([title, run]) => ({ title, onPress: () => run(props) }));
    ActionSheet.show({ actions });
  };
  return (
    <ButtonShell aria-label={G.LANG.more} style={BOX} onPress={onPressActionButton ?? offer}>
      {icon?.() ?? <Text style={PLUS}>+</Text>}
    </ButtonShell>
  );
}
/** In points. */
const BOX = { ...centred, width: 26, height: 26, marginLeft: 10, marginBottom: 10 } as const;
const PLUS = {
  width: 26,
  height: 26,
  borderWidth: 2,
  borderRadius: 13,
  borderColor: GREY_300,
  fontSize: 16,
  lineHeight: 22,
  fontWeight: 'bold',
  color: GREY_300,
  textAlign: 'center',
} as const;
