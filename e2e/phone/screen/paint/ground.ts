import { Path2D, type SKRSContext2D } from '@napi-rs/canvas';
import type { Device } from '../../device';
import type { Size } from '../geometry';
import { isVisible, type Props } from '../view';

export type Pen = SKRSContext2D;

export function css(colour: unknown): string {
  const value = Number(colour) >>> 0;
  return `rgba(${(value >> 16) & 255},${(value >> 8) & 255},${value & 255},${(value >>> 24) / 255})`;
}
const part = (value: unknown, whole: number): number =>
  String(value).endsWith('%') ? (Number.parseFloat(String(value)) / 100) * whole : Number(value);

/** The path of a box with its rounded corners, some points further in. */
export function outline(pen: Pen, { width, height }: Size, props: Props, inset = 0): void {
  const [w, h] = [Math.max(0, width - 2 * inset), Math.max(0, height - 2 * inset)];
  const radii = ['TopLeft', 'TopRight', 'BottomRight', 'BottomLeft'].map((corner) => {
    const radius = props[`border${corner}Radius`] ?? props.borderRadius ?? 0;
    return Math.max(0, part(radius, Math.min(width, height)) - inset);
  });
  const [a = 0, b = 0, c = 0, d = 0] = radii;
  const share = Math.min(1, w / (a + b || 1), h / (b + c || 1), w / (c + d || 1), h / (d + a || 1));
  pen.beginPath();
  pen.roundRect(
    inset,
    inset,
    w,
    h,
    radii.map((radius) => radius * share),
  );
}

interface Gradient {
  type: string;
  colorStops: { color: number | null; position: number | string | null }[];
  direction?: { value: number | string };
  position?: { left?: unknown; top?: unknown };
}
/** The angle towards a side or a corner, in degrees. */
function angleOf(value: number | string, { width, height }: Size): number {
  if (typeof value === 'number') return value;
  const corner = Math.atan2(height, width) * (180 / Math.PI);
  const angles: Record<string, number> = {
    'to top': 0,
    'to top right': corner,
    'to right': 90,
    'to bottom right': 180 - corner,
    'to bottom left': 180 + corner,
    'to left': 270,
    'to top left': 360 - corner,
  };
  return angles[value] ?? 180;
}
function gradientOf(pen: Pen, size: Size, { type, colorStops, direction, position }: Gradient) {
  const { width, height } = size;
  const angle = (angleOf(direction?.value ?? 180, size) * Math.PI) / 180;
  const [x, y] = [part(position?.left ?? '50%', width), part(position?.top ?? '50%', height)];
  const isLinear = type === 'linear-gradient';
  const length = isLinear
    ? Math.abs(width * Math.sin(angle)) + Math.abs(height * Math.cos(angle))
    : Math.hypot(Math.max(x, width - x), Math.max(y, height - y));
  const [dx, dy] = [(Math.sin(angle) * length) / 2, (-Math.cos(angle) * length) / 2];
  const gradient = isLinear
    ? pen.createLinearGradient(width / 2 - dx, height / 2 - dy, width / 2 + dx, height / 2 + dy)
    : pen.createRadialGradient(x, y, 0, x, y, length);
  const stops = colorStops.filter(({ color }) => color !== null);
  for (const [index, { color, position: given }] of stops.entries()) {
    const at =
      given === null
        ? index / Math.max(1, stops.length - 1)
        : part(given, 1) / (typeof given === 'number' ? length : 1);
    gradient.addColorStop(Math.min(1, Math.max(0, at)), css(color));
  }
  return gradient;
}

type Shadow = Partial<Record<'offsetX' | 'offsetY' | 'blurRadius' | 'spreadDistance' | 'color', number>> & {
  inset?: boolean;
};
/** The first Android whose boxes cast shadows by their style. */
const HAS_SHADOWS = 9;
/** Each platform also has its older way to describe a shadow. */
function shadowsOf(props: Props, { platform, version }: Device): Shadow[] {
  const isKnown = platform === 'ios' || version >= HAS_SHADOWS;
  const shadows = [...((isKnown && (props.boxShadow as Shadow[] | undefined)) || [])];
  const { elevation, shadowColor = 0xff000000, shadowOpacity, shadowRadius = 3, shadowOffset } = props;
  const { width = 0, height = -3 } = (shadowOffset ?? {}) as Partial<Size>;
  if (platform === 'ios' && Number(shadowOpacity) > 0) {
    const opacity = Math.round((Number(shadowColor) >>> 24) * Number(shadowOpacity));
    const color = ((Number(shadowColor) & 0xffffff) | (opacity << 24)) >>> 0;
    shadows.push({ offsetX: width, offsetY: height, blurRadius: Number(shadowRadius) * 2, color });
  }
  if (platform === 'android' && elevation && isVisible(props.backgroundColor))
    shadows.push({ offsetY: Number(elevation) / 2, blurRadius: Number(elevation) * 1.5, color: 0x40000000 });
  return shadows.filter(({ inset }) => !inset);
}
/** What casts a shadow is drawn this far outside the picture. */
const FAR = 5000;
function paintShadow(pen: Pen, { width, height }: Size, props: Props, shadow: Shadow): void {
  const { offsetX = 0, offsetY = 0, blurRadius = 0, spreadDistance = 0, color = 0xff000000 } = shadow;
  pen.save();
  // Nothing below the box itself, which may be transparent.
  const surroundings = new Path2D();
  surroundings.rect(-300, -300, width + 600, height + 600);
  surroundings.roundRect(0, 0, width, height, Math.min(Number(props.borderRadius ?? 0) || 0, height / 2));
  pen.clip(surroundings, 'evenodd');
  const { a: scale } = pen.getTransform();
  pen.shadowColor = css(color);
  pen.shadowBlur = blurRadius * scale;
  pen.shadowOffsetX = (offsetX + FAR) * scale;
  pen.shadowOffsetY = offsetY * scale;
  pen.translate(-FAR - spreadDistance, -spreadDistance);
  outline(pen, { width: width + 2 * spreadDistance, height: height + 2 * spreadDistance }, props);
  pen.fillStyle = 'black';
  pen.fill();
  pen.restore();
}

/** Shadows, colour and gradients. */
export function paintGround(pen: Pen, size: Size, props: Props, device: Device): void {
  for (const shadow of shadowsOf(props, device)) paintShadow(pen, size, props, shadow);
  const gradients = ((props.experimental_backgroundImage as Gradient[] | undefined) ?? []).toReversed();
  const fills = [
    ...(isVisible(props.backgroundColor) ? [css(props.backgroundColor)] : []),
    ...gradients.map((gradient) => gradientOf(pen, size, gradient)),
  ];
  for (const fill of fills) {
    outline(pen, size, props);
    pen.fillStyle = fill;
    pen.fill();
  }
}

type Point = readonly [x: number, y: number];
/** How often as long as the border is wide. */
const DASHES: Readonly<Record<string, number>> = { dashed: 3, dotted: 1 };
export function paintBorder(pen: Pen, size: Size, props: Props): void {
  const { width: w, height: h } = size;
  const of = (side: string, name: string) => props[`border${side}${name}`] ?? props[`border${name}`];
  const sides: readonly { side: string; from: Point; to: Point }[] = [
    { side: 'Top', from: [0, 0], to: [w, 0] },
    { side: 'Right', from: [w, 0], to: [w, h] },
    { side: 'Bottom', from: [0, h], to: [w, h] },
    { side: 'Left', from: [0, 0], to: [0, h] },
  ];
  const lines = sides.map((line) => ({
    ...line,
    width: Number(of(line.side, 'Width') ?? 0),
    colour: of(line.side, 'Color') ?? 0xff000000,
  }));
  const [first] = lines;
  if (!first || lines.every(({ width, colour }) => !width || !isVisible(colour))) return;
  pen.save();
  const dash = (DASHES[String(props.borderStyle)] ?? 0) * first.width;
  pen.setLineDash(dash ? [dash, dash] : []);
  if (lines.every(({ width, colour }) => width === first.width && colour === first.colour)) {
    outline(pen, size, props, first.width / 2);
    pen.lineWidth = first.width;
    pen.strokeStyle = css(first.colour);
    pen.stroke();
  } else {
    outline(pen, size, props);
    pen.clip();
    const [top = 0, right = 0, bottom = 0, left = 0] = lines.map(({ width }) => width);
    const inner = ([x, y]: Point): Point => [x ? w - right : left, y ? h - bottom : top];
    for (const { from, to, width, colour } of lines) {
      if (!width) continue;
      pen.save();
      // Neighbours meet in a slanting line: the tips of bubbles are made of such borders.
      pen.beginPath();
      for (const point of [from, to, inner(to), inner(from)]) pen.lineTo(...point);
      pen.clip();
      pen.beginPath();
      pen.moveTo(...from);
      pen.lineTo(...to);
      // Half of it is cut off.
      pen.lineWidth = width * 2;
      pen.strokeStyle = css(colour);
      pen.stroke();
      pen.restore();
    }
  }
  pen.restore();
}
