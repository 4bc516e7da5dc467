import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { ChoicePanel } from '../../../ui/kit/ChoicePanel';
import type { Composer } from './Composer';

interface DraftMenuProps {
  visible?: boolean;
  close: () => void;
  composer?: Composer;
  leave?: () => void;
}

/** Asks whether to save an unfinished post. */
export function DraftMenu({ visible = false, close, composer, leave }: DraftMenuProps): ReactNode {
  const done = (run?: () => void) => () => {
    run?.();
    close();
    leave?.();
  };
  const choices = [
    { title: G.LANG.save_draft, onPress: done(() => composer?.saveDraft()) },
    { title: G.LANG.not_save, onPress: done(() => composer?.discard()) },
  ];
  return <ChoicePanel open={visible} close={close} choices={choices} />;
}
