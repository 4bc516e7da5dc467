import { lazy, type ReactNode, Suspense } from 'react';
import type { Dlg } from '../../../framework/rx';
import type { AlbumItem } from '../../../ui/media/album';
import { openDialog } from '../../../ui/panels';

export interface AlbumPictureProps {
  selectPhoto: Pick<AlbumItem, 'image'> & { selected?: boolean };
  /** Adds a check mark and a "done" button; otherwise the picture can only be viewed. */
  isSelectable?: boolean;
  /** Called by the "done" button with whether the picture was deselected. */
  onDeleteFinish?: (isNotSelected: boolean) => void;
}

const AlbumPicture = lazy(() => import('./AlbumPicture'));
const LazyPicture = (props: AlbumPictureProps & { panel: Dlg }): ReactNode => (
  <Suspense fallback={null}>
    <AlbumPicture {...props} />
  </Suspense>
);

export const AlbumPicturePanel = {
  show(props: AlbumPictureProps): Dlg {
    return openDialog(LazyPicture, props, { isOnce: true });
  },
};
