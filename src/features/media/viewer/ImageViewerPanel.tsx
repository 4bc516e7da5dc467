import { lazy, type ReactNode, Suspense } from 'react';
import type { Dlg } from '../../../framework/rx';
import { openDialog } from '../../../ui/panels';
import type { AlbumItem } from '../album/library';

export interface ImageViewerProps {
  selectPhoto: Pick<AlbumItem, 'image'> & { selected?: boolean };
  /** With a tick and a button to complete; without them the picture can only be looked at. */
  isSelectable?: boolean;
  /** Hears from the complete button whether the picture is left out. */
  onDeleteFinish?: (isNotSelected: boolean) => void;
}

const ImageViewer = lazy(() => import('./ImageViewer'));
const LazyViewer = (props: ImageViewerProps & { panel: Dlg }): ReactNode => (
  <Suspense fallback={null}>
    <ImageViewer {...props} />
  </Suspense>
);

export const ImageViewerPanel = {
  show(props: ImageViewerProps): Dlg {
    return openDialog(LazyViewer, props, { isOnce: true });
  },
};
