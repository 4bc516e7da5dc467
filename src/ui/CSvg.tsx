import { memo, useMemo, useState } from 'react';
import { ICON_MARKUP } from '../data/generated/icons';
import { transformSize } from './design';
import { SvgMarkup } from './SvgMarkup';

export type IconName = keyof typeof ICON_MARKUP;

/** Names of the built-in icons: `SVG.common_back`. */
export const SVG = Object.fromEntries(Object.keys(ICON_MARKUP).map((name) => [name, name])) as {
  readonly [Name in IconName]: Name;
};

const SIZES: Readonly<Record<string, number>> = {
  large: transformSize(40),
  normal: transformSize(34),
  small: transformSize(28),
};

export const getSvgData = (name?: string): string | undefined => ICON_MARKUP[name as IconName];

/** Replaces every fill that is one colour; strokes and rules keep theirs. */
export const recolour = (markup: string, colour?: string): string =>
  colour ? markup.replace(/(\sfill=")[^"\s]+(")/g, `$1${colour}$2`) : markup;

export interface CSvgProps {
  source?: string;
  size?: 'large' | 'normal' | 'small' | number | `${number}%`;
  color?: string;
  isCustomizeSize?: boolean;
  width?: number;
  height?: number;
}

/** A built-in icon. Its box is fixed when it first shows; whoever resizes or recolours it gives it a new key. */
export const CSvg = memo(function CSvg({ source, size = 'normal', color, isCustomizeSize, width, height }: CSvgProps) {
  const [box] = useState(() => {
    const side = SIZES[size] ?? size;
    return isCustomizeSize ? { width: width ?? side, height: height ?? side } : { width: side, height: side };
  });
  const xml = useMemo(() => recolour(getSvgData(source) ?? '', color), [source]);
  return xml ? <SvgMarkup xml={xml} {...box} /> : null;
});
