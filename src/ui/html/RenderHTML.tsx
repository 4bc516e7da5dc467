import { lazy, type ReactNode, Suspense } from 'react';
import { View } from '../../framework/rx';
import type { RenderHTMLProps } from './HtmlBlocks';

export type { RenderHTMLProps };

const HtmlBlocks = lazy(() => import('./HtmlBlocks'));

interface Props extends RenderHTMLProps {
  /** Stands there until the first formatted text can be read. */
  meanwhile?: ReactNode;
}
/** A text from a server that may be formatted; what reads it comes with the first such text. */
export const RenderHTML = ({ meanwhile, ...props }: Props): ReactNode => (
  <Suspense fallback={meanwhile ?? <View style={{ width: props.contentWidth }} />}>
    <HtmlBlocks {...props} />
  </Suspense>
);
