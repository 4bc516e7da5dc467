import { lazy, type ReactNode, Suspense } from 'react';
import { View } from '../../framework/rx';
import type { RenderHTMLProps } from './HtmlBlocks';

export type { RenderHTMLProps };

const HtmlBlocks = lazy(() => import('./HtmlBlocks'));

/** A text from a server that may be formatted; what reads it comes with the first such text. */
export const RenderHTML = (props: RenderHTMLProps): ReactNode => (
  <Suspense fallback={<View style={{ width: props.contentWidth }} />}>
    <HtmlBlocks {...props} />
  </Suspense>
);
