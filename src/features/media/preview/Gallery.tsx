import { type ReactNode, useEffect, useRef } from 'react';
import { PreviewPanel } from './PreviewPanel';
import { PageKind } from './pages';

export interface GalleryProps {
  photos: readonly string[];
  /** The index of the first visible picture. */
  index?: number;
  onClose?: () => void;
}

/** The pictures of a conversation in full screen, while mounted. */
export function Gallery({ photos, index, onClose }: GalleryProps): ReactNode {
  const first = useRef({ photos, index });
  const closed = useRef(onClose);
  closed.current = onClose;
  useEffect(() => {
    const { photos, index } = first.current;
    const pages = photos.map((photo) => ({ type: PageKind.photo, photo }));
    const preview = PreviewPanel.show({ param: { selfiePhotoVideoList: pages, index } });
    preview.$doClosed = () => closed.current?.();
    return () => {
      preview.$doClosed = undefined;
      preview.close();
    };
  }, []);
  return null;
}
