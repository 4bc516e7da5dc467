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
  const save = async (): Promise<void> => {
    close();
    if (await composer?.saveDraft()) leave?.();
  };
  const discard = (): void => {
    composer?.discard();
    close();
    leave?.();
  };
  const choices = [
    { title: G.LANG.save_draft, onPress: () => void save() },
    { title: G.LANG.not_save, isDestructive: true, onPress: discard },
  ];
  return <ChoicePanel open={visible} close={close} choices={choices} />;
}
