import { type ReactNode, Suspense } from 'react';
import { View } from '../../framework/rx';
import { widget } from '../widget';
import type { RenderHTMLProps } from './HtmlBlocks';

export type { RenderHTMLProps };

interface Props extends RenderHTMLProps {
  /** Shown until the first formatted text has been parsed. */
  meanwhile?: ReactNode;
}
const Meanwhile = ({ meanwhile, contentWidth }: Props): ReactNode =>
  meanwhile ?? <View style={{ width: contentWidth }} />;
const HtmlBlocks = widget(() => import('./HtmlBlocks'), 'default', Meanwhile);

/** Formatted text from a server; the parser is loaded with the first such text. */
export const RenderHTML = (props: Props): ReactNode => (
  <Suspense fallback={<Meanwhile {...props} />}>
    <HtmlBlocks {...props} />
  </Suspense>
);
