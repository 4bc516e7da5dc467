import type { ReactNode } from 'react';

export interface SvgMarkupProps {
  xml: string;
  width: number | string;
  height: number | string;
}

const DRAWING = /^<svg[^>]* viewBox="([^"]+)" fill="([^"]+)">(.*)<\/svg>$/s;

/** Inlines the SVG: as an image each icon would cost a phone a separate document and its rendering. */
export function SvgMarkup({ xml, width, height }: SvgMarkupProps): ReactNode {
  const [, viewBox, fill, inside = ''] = DRAWING.exec(xml) ?? [];
  return (
    <svg
      aria-hidden
      viewBox={viewBox}
      fill={fill}
      // biome-ignore lint/security/noDangerouslySetInnerHtml: the markup is built into the app.
      dangerouslySetInnerHTML={{ __html: inside }}
      // Positioned like all views, so that it lies above an earlier sibling that fills the parent.
      style={{ position: 'relative', width, height, flexShrink: 0 }}
    />
  );
}
