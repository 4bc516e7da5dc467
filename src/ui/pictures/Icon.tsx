import { memo, useMemo } from 'react';
import { ICON_MARKUP } from '../../data/generated/icons';
import { du } from '../design';
import { recolour } from './recolour';
import { SvgMarkup } from './SvgMarkup';

export type IconName = keyof typeof ICON_MARKUP;

/** Names of the built-in icons: `SVG.common_back`. */
export const SVG = Object.fromEntries(Object.keys(ICON_MARKUP).map((name) => [name, name])) as {
  readonly [Name in IconName]: Name;
};
export const CONST = { SVG };

const SIZES: Readonly<Record<string, number>> = {
  large: du(40),
  normal: du(34),
  small: du(28),
};

export const getSvgData = (name?: string): string | undefined => ICON_MARKUP[name as IconName];

export interface IconProps {
  source?: string;
  /** A named size, or points, or a percentage of the parent. */
  size?: 'large' | 'normal' | 'small' | number | `${number}%`;
  color?: string;
  isCustomizeSize?: boolean;
  width?: number;
  height?: number;
}

/** A built-in icon; nothing for an unknown name. */
export const Icon = memo(({ source, size = 'normal', color, isCustomizeSize, width, height }: IconProps) => {
  const xml = useMemo(() => recolour(getSvgData(source) ?? '', color), [source, color]);
  const side = SIZES[size] ?? size;
  if (!xml) return null;
  return (
    <SvgMarkup xml={xml} width={(isCustomizeSize && width) || side} height={(isCustomizeSize && height) || side} />
  );
});
