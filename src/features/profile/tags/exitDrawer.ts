import { G, type ke } from '../../../framework';
import type { Drawer } from '../../../framework/rx';
import { ActionSheet } from '../../../ui';
import type { TagState } from './TagChoice';

/** Asks before discarding changes. */
export const exitDrawer = {
  show: ({ ctrl }: { ctrl: ke.Emitter<TagState> }): Drawer =>
    ActionSheet.show({
      actions: [
        { title: G.LANG.save_modification, onPress: () => ctrl.emit('updateTagList', ctrl.data.newTagList) },
        { title: G.LANG.not_save, onPress: () => ctrl.emit('goBack') },
      ],
    }),
};
