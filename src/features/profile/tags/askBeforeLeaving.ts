import { G } from '../../../framework';
import { CPopup } from '../../../ui';
import type { TagChoice } from './TagChoice';

/** Changes are not lost by a careless step back. */
export const askBeforeLeaving = (choice: TagChoice): void =>
  void CPopup.show({
    actions: [
      { title: G.LANG.save_modification, onPress: () => choice.save() },
      { title: G.LANG.not_save, onPress: choice.leave },
    ],
  });
