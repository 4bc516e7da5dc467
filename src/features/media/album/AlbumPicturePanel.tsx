import { lazy, type ReactNode, Suspense } from 'react';
import type { Dlg } from '../../../framework/rx';
import { openDialog } from '../../../ui/panels';
import type { AlbumItem } from './library';

export interface AlbumPictureProps {
  selectPhoto: Pick<AlbumItem, 'image'> & { selected?: boolean };
  /** With a tick and a button to complete; without them the picture can only be looked at. */
  isSelectable?: boolean;
  /** Hears from the complete button whether the picture is left out. */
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
