import { type Canvas, createCanvas } from '@napi-rs/canvas';
import { Resvg } from '@resvg/resvg-js';
import type { Device } from '../../device';
import type { Size } from '../geometry';
import type { Props, View } from '../view';
import { css, type Pen } from './ground';

const ELEMENTS: Readonly<Record<string, string>> = {
  RNSVGGroup: 'g',
  RNSVGPath: 'path',
  RNSVGCircle: 'circle',
  RNSVGEllipse: 'ellipse',
  RNSVGRect: 'rect',
  RNSVGLine: 'line',
  RNSVGDefs: 'defs',
  RNSVGLinearGradient: 'linearGradient',
  RNSVGRadialGradient: 'radialGradient',
  RNSVGClipPath: 'clipPath',
  RNSVGMask: 'mask',
  RNSVGUse: 'use',
  RNSVGSymbol: 'symbol',
};
const ATTRIBUTES = `d cx cy r rx ry x y x1 y1 x2 y2 fx fy width height strokeWidth strokeOpacity fillOpacity opacity
  strokeDasharray strokeDashoffset strokeMiterlimit`.split(/\s+/);
const CAPS = ['butt', 'round', 'square'];
const JOINS = ['miter', 'round', 'bevel'];

const escaped = (text: unknown): string => String(text).replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);
const dashed = (name: string): string => name.replace(/[A-Z](?=[a-z]{3})/g, (sign) => `-${sign.toLowerCase()}`);

interface Brush {
  type: number;
  payload?: number;
  brushRef?: string;
}
const colourOf = ({ type, payload, brushRef }: Brush): string =>
  type === 0 ? css(payload) : type === 1 ? `url(#${brushRef})` : 'currentColor';

/** The text of an SVG element, from the properties of its native view. */
function markupOf({ name, props, children }: View): string {
  const element = ELEMENTS[name];
  if (!element) return '';
  /** Only these styles are its own; it inherits the others. */
  const own = (props.propList ?? []) as string[];
  const gradient = (props.gradient ?? []) as number[];
  const matrix = (numbers: unknown) => numbers && `matrix(${(numbers as number[]).join(' ')})`;
  const attributes: Record<string, unknown> = {
    ...Object.fromEntries(ATTRIBUTES.map((key) => [dashed(key), props[key]])),
    transform: matrix(props.matrix),
    id: props.name,
    'clip-path': props.clipPath && `url(#${props.clipPath})`,
    mask: props.mask && `url(#${props.mask})`,
    gradientTransform: matrix(props.gradientTransform),
  };
  for (const key of ['fill', 'stroke'])
    if (own.includes(key)) attributes[key] = props[key] ? colourOf(props[key] as Brush) : 'none';
  if (own.includes('fillRule')) attributes['fill-rule'] = props.fillRule === 0 ? 'evenodd' : 'nonzero';
  if (own.includes('strokeLinecap')) attributes['stroke-linecap'] = CAPS[Number(props.strokeLinecap)];
  if (own.includes('strokeLinejoin')) attributes['stroke-linejoin'] = JOINS[Number(props.strokeLinejoin)];
  if (gradient.length) attributes.gradientUnits = props.gradientUnits === 1 ? 'userSpaceOnUse' : 'objectBoundingBox';
  const stops = gradient.flatMap((offset, index) =>
    index % 2 ? [] : [`<stop offset="${offset}" stop-color="${css(gradient[index + 1])}"/>`],
  );
  const given = Object.entries(attributes).flatMap(([key, value]) =>
    (value ?? undefined) === undefined ? [] : [`${key}="${escaped(value)}"`],
  );
  return `<${element} ${given.join(' ')}>${stops.join('')}${children.map(markupOf).join('')}</${element}>`;
}

const drawn = new Map<string, Canvas>();
function draw(text: string, scale: number): Canvas {
  const { width, height, pixels } = new Resvg(text, { fitTo: { mode: 'zoom', value: scale } }).render();
  const canvas = createCanvas(width, height);
  const pen = canvas.getContext('2d');
  const data = pen.createImageData(width, height);
  data.data.set(pixels);
  pen.putImageData(data, 0, 0);
  drawn.set(text, canvas);
  return canvas;
}
/** Paints a view that draws vectors; its parts are views too. */
export function paintVectors(
  pen: Pen,
  { width, height }: Size,
  props: Props,
  children: readonly View[],
  { scale }: Device,
): void {
  if (!(width > 0 && height > 0)) return;
  const { vbWidth, vbHeight, minX = 0, minY = 0, color } = props;
  const frame = vbWidth ? `viewBox="${minX} ${minY} ${vbWidth} ${vbHeight}"` : '';
  const ink = (color ?? undefined) === undefined ? '' : `color="${css(color)}"`;
  const text = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" ${frame} ${ink}>${children.map(markupOf).join('')}</svg>`;
  pen.drawImage(drawn.get(text) ?? draw(text, scale), 0, 0, width, height);
}
