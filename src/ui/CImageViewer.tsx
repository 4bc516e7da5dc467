import type { ReactNode } from 'react';
import { G } from '../framework';

/** The chat's gallery of pictures, for pages that don't belong to the chat. */
export function CImageViewer(props: object): ReactNode {
  const Viewer = G.ImageViewer;
  return Viewer ? <Viewer {...props} /> : null;
}
