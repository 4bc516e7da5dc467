import type { ReactNode } from 'react';

export interface SvgMarkupProps {
  xml: string;
  width: number | string;
  height: number | string;
}

/** Draws markup as a picture, so that the names inside one drawing can't meet those of another. */
export const SvgMarkup = ({ xml, width, height }: SvgMarkupProps): ReactNode => (
  <img
    alt=""
    draggable={false}
    src={`data:image/svg+xml;utf8,${encodeURIComponent(xml)}`}
    style={{ width, height, flexShrink: 0 }}
  />
);
