import { lazy, type ReactNode, Suspense } from 'react';
import { View } from '../../framework/rx';
import type { RenderHTMLProps } from './HtmlBlocks';

export type { RenderHTMLProps };

const HtmlBlocks = lazy(() => import('./HtmlBlocks'));

interface Props extends RenderHTMLProps {
  /** Shown until the first formatted text has been parsed. */
  meanwhile?: ReactNode;
}
/** Formatted text from a server; the parser is loaded with the first such text. */
export const RenderHTML = ({ meanwhile, ...props }: Props): ReactNode => (
  <Suspense fallback={meanwhile ?? <View style={{ width: props.contentWidth }} />}>
    <HtmlBlocks {...props} />
  </Suspense>
);
