import type { ReactNode } from 'react';
import { SvgXml } from 'react-native-svg';
import type { SvgMarkupProps } from './SvgMarkup';

export const SvgMarkup = ({ xml, width, height }: SvgMarkupProps): ReactNode => (
  <SvgXml xml={xml} width={width} height={height} />
);
