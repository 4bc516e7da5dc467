import { createCanvas } from '@napi-rs/canvas';
import type { Device } from '../device';
import type { Props } from './view';

/** Up to the next pixel. */
export const upToPixel = (points: number, { scale }: Device): number => Math.ceil(points * scale - 0.001) / scale;

/** How a text looks. Parts of it inherit these styles. */
export interface Ink {
  fontSize: number;
  fontWeight?: string | number;
  fontFamily?: string;
  fontStyle?: string;
  lineHeight?: number;
  letterSpacing?: number;
  textTransform?: string;
  color?: number;
  backgroundColor?: number;
  textDecorationLine?: string;
  textShadowColor?: number;
  textShadowRadius?: number;
  textShadowOffset?: { width: number; height: number };
}
const INKS = new Set(
  `fontSize fontWeight fontFamily fontStyle lineHeight letterSpacing textTransform color backgroundColor
  textDecorationLine textShadowColor textShadowRadius textShadowOffset`.split(/\s+/),
);
/** The same object if nothing changes: parts with one ink are drawn at once. */
export function inkOf(inherited: Ink, props: Props): Ink {
  const own = Object.entries(props).filter(([name, value]) => INKS.has(name) && (value ?? undefined) !== undefined);
  return own.length ? { ...inherited, ...Object.fromEntries(own) } : inherited;
}

/** Inter is the nearest free font to that of iPhones. */
const FAMILY = { android: 'Roboto', ios: 'Inter' };
/** The first Android that knows weights between regular and bold. */
const HAS_WEIGHTS = 9;
function weightOf({ fontWeight = 400 }: Ink, { platform, version, hasBoldText }: Device): number {
  const weight = fontWeight === 'bold' ? 700 : Number(fontWeight) || 400;
  if (platform === 'ios') return hasBoldText ? Math.min(900, weight + 200) : weight;
  return version < HAS_WEIGHTS ? (weight < 700 ? 400 : 700) : weight;
}
export function fontOf(ink: Ink, device: Device): string {
  const { fontSize, fontFamily, fontStyle } = ink;
  const weight = weightOf(ink, device);
  // The app's own font for figures is as narrow. Android looks for another file if it has to be bold.
  const hasFigures = fontFamily?.startsWith('D-DIN') && (device.platform === 'ios' || weight < 700);
  const style = fontStyle === 'italic' ? 'italic ' : '';
  return `${style}${weight} ${fontSize}px ${hasFigures ? '"Roboto Condensed", ' : ''}${FAMILY[device.platform]}, "Noto Sans CJK JP", "Noto Color Emoji", sans-serif`;
}
/** iPhones set larger texts closer, by this many points from size 12 on. */
const CLOSER = [0, 0.08, 0.15, 0.23, 0.31, 0.43, 0.44, 0.45, 0.45];
export function spacingOf({ letterSpacing = 0, fontSize }: Ink, { platform }: Device): number {
  if (platform === 'android' || fontSize < 12.5) return letterSpacing;
  return letterSpacing - (CLOSER[Math.round(fontSize) - 12] ?? 0.02 * fontSize);
}

const UNSEEN = /\p{Default_Ignorable_Code_Point}/gu;
const pen = createCanvas(1, 1).getContext('2d');
const widths = new Map<string, number>();
export function widthOf(text: string, ink: Ink, device: Device): number {
  const font = fontOf(ink, device);
  const key = `${font}|${text}`;
  const signs = [...text.replace(UNSEEN, '')];
  let width = widths.get(key);
  if (width === undefined) {
    pen.font = font;
    // A machine without any font measures nothing.
    width = pen.measureText(text).width || signs.length * ink.fontSize * 0.5;
    widths.set(key, width);
  }
  return width + spacingOf(ink, device) * signs.length;
}

/** The space above and below the baseline. */
export interface Height {
  ascent: number;
  descent: number;
  /** Android leaves more above the first line and below the last. */
  top: number;
  bottom: number;
}
/** As parts of the font's size. */
const HEIGHTS = {
  android: { ascent: 0.928, descent: 0.244, top: 1.056, bottom: 0.271 },
  ios: { ascent: 0.952, descent: 0.241, top: 0.952, bottom: 0.241 },
};
/** Chinese signs come from another font, whose lines are higher. */
const CHINESE_HEIGHTS = {
  android: { ascent: 1.16, descent: 0.288, top: 1.16, bottom: 0.288 },
  ios: { ascent: 1.06, descent: 0.34, top: 1.06, bottom: 0.34 },
};
export const CHINESE = '\\u2e80-\\u9fff\\uac00-\\ud7af\\uf900-\\ufaff\\uff00-\\uffef';
const HAS_CHINESE = new RegExp(`[${CHINESE}]`);

export const descentOf = ({ fontSize }: Ink, { platform }: Device): number => HEIGHTS[platform].descent * fontSize;
export function heightOf(text: string, { fontSize, lineHeight }: Ink, device: Device): Height {
  const { platform } = device;
  const usual = HEIGHTS[platform];
  if (lineHeight && platform === 'ios') {
    const spare = lineHeight - (usual.ascent + usual.descent) * fontSize;
    // The text is centred only in lines that are high enough; otherwise its top is cut off.
    const below = usual.descent * fontSize + Math.max(0, spare / 2);
    return { ascent: lineHeight - below, descent: below, top: lineHeight - below, bottom: below };
  }
  const chinese = HAS_CHINESE.test(text) ? CHINESE_HEIGHTS[platform] : usual;
  const most = (name: keyof Height) => upToPixel(Math.max(usual[name], chinese[name]) * fontSize, device);
  return { ascent: most('ascent'), descent: most('descent'), top: most('top'), bottom: most('bottom') };
}
