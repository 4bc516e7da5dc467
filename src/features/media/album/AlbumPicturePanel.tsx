import type { Dlg } from '../../../framework/rx';
import { widget } from '../../../ui';
import type { AlbumItem } from '../../../ui/media/album';
import { openDialog } from '../../../ui/panels';

export interface AlbumPictureProps {
  selectPhoto: Pick<AlbumItem, 'image'> & { selected?: boolean };
  /** Adds a check mark and a "done" button; otherwise the picture can only be viewed. */
  isSelectable?: boolean;
  /** Called by the "done" button with whether the picture was deselected. */
  onDeleteFinish?: (isNotSelected: boolean) => void;
}

const AlbumPicture = widget(() => import('./AlbumPicture'), 'default');

export const AlbumPicturePanel = {
  show(props: AlbumPictureProps): Dlg {
    return openDialog(AlbumPicture, props, { isOnce: true });
  },
};
