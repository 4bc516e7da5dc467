import type { ReactNode } from 'react';
import { G } from '../../framework';
import { ACTION_BOX, ActionRows, type SheetAction } from '../panels/ActionSheet';
import { SlidingPanel } from './SlidingPanel';

interface ChoicePanelProps {
  open: boolean;
  close: () => void;
  choices?: readonly SheetAction[];
  /** Shown above the choices. */
  children?: ReactNode;
}

/** An action sheet that its owner opens and closes; the last row cancels. */
export const ChoicePanel = ({ open, close, choices = [], children }: ChoicePanelProps): ReactNode => (
  <SlidingPanel open={open} close={close} type="vertical" boxStyle={[ACTION_BOX, { alignItems: 'stretch' }]}>
    {children}
    <ActionRows
      actionGroups={[choices, [{ title: G.LANG.cancel, onPress: close }]]}
      take={({ onPress }) => onPress?.()}
    />
  </SlidingPanel>
);
