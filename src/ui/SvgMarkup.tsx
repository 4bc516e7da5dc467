import type { ReactNode } from 'react';
import { Image } from 'react-native';

export interface SvgMarkupProps {
  xml: string;
  width: number | string;
  height: number | string;
}

/** Markup from the app's own table of icons. */
export const SvgMarkup = ({ xml, width, height }: SvgMarkupProps): ReactNode => (
  <Image
    source={{ uri: `data:image/svg+xml;utf8,${encodeURIComponent(xml)}` }}
    resizeMode="contain"
    style={{ width, height } as object}
  />
);
