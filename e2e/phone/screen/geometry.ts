import type { Props } from './view';

export interface Size {
  width: number;
  height: number;
}
export interface Rect extends Size {
  x: number;
  y: number;
}
export type Matrix = readonly [number, number, number, number, number, number];

export const shift = (x: number, y: number): Matrix => [1, 0, 0, 1, x, y];
export const multiply = (m: Matrix, n: Matrix): Matrix => [
  m[0] * n[0] + m[2] * n[1],
  m[1] * n[0] + m[3] * n[1],
  m[0] * n[2] + m[2] * n[3],
  m[1] * n[2] + m[3] * n[3],
  m[0] * n[4] + m[2] * n[5] + m[4],
  m[1] * n[4] + m[3] * n[5] + m[5],
];
/** The point that the matrix moves to the given one; none if it leaves no area. */
export function before([a, b, c, d, e, f]: Matrix, x: number, y: number): { x: number; y: number } | undefined {
  const area = a * d - b * c;
  return area ? { x: (d * (x - e) - c * (y - f)) / area, y: (a * (y - f) - b * (x - e)) / area } : undefined;
}
/** The smallest upright rectangle around a moved and turned box. */
export function around([a, b, c, d, e, f]: Matrix, { width, height }: Size): Rect {
  const xs = [e, a * width + e, c * height + e, a * width + c * height + e];
  const ys = [f, b * width + f, d * height + f, b * width + d * height + f];
  const [x, y] = [Math.min(...xs), Math.min(...ys)];
  return { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
}
export function overlap(one: Rect, other: Rect): Rect {
  const [x, y] = [Math.max(one.x, other.x), Math.max(one.y, other.y)];
  const right = Math.min(one.x + one.width, other.x + other.width);
  const bottom = Math.min(one.y + one.height, other.y + other.height);
  return { x, y, width: right - x, height: bottom - y };
}
export const contains = ({ width, height }: Size, x: number, y: number): boolean =>
  x >= 0 && y >= 0 && x < width && y < height;

const part = (value: unknown, whole: number): number =>
  String(value).endsWith('%') ? (Number.parseFloat(String(value)) / 100) * whole : Number(value) || 0;
const radians = (value: unknown): number =>
  Number.parseFloat(String(value)) * (String(value).endsWith('deg') ? Math.PI / 180 : 1);
const turn = (value: unknown): Matrix => {
  const [sin, cos] = [Math.sin(radians(value)), Math.cos(radians(value))];
  return [cos, sin, -sin, cos, 0, 0];
};

const STEPS: Readonly<Record<string, (value: never, size: Size) => Matrix>> = {
  translateX: (value: unknown, { width }) => shift(part(value, width), 0),
  translateY: (value: unknown, { height }) => shift(0, part(value, height)),
  translate: ([x, y]: unknown[], { width, height }) => shift(part(x, width), part(y, height)),
  scale: (by: number) => [by, 0, 0, by, 0, 0],
  scaleX: (by: number) => [by, 0, 0, 1, 0, 0],
  scaleY: (by: number) => [1, 0, 0, by, 0, 0],
  rotate: turn,
  rotateZ: turn,
  rotateX: (value: unknown) => [1, 0, 0, Math.cos(radians(value)), 0, 0],
  rotateY: (value: unknown) => [Math.cos(radians(value)), 0, 0, 1, 0, 0],
  skewX: (value: unknown) => [1, 0, Math.tan(radians(value)), 1, 0, 0],
  skewY: (value: unknown) => [1, Math.tan(radians(value)), 0, 1, 0, 0],
  matrix: ([a = 1, b = 0, , , c = 0, d = 1, , , , , , , e = 0, f = 0]: number[]) => [a, b, c, d, e, f],
};

/** A view's own transformation, around its centre unless its style says otherwise. */
export function transformOf({ transform, transformOrigin }: Props, size: Size): Matrix | undefined {
  if (!Array.isArray(transform) || !transform.length) return undefined;
  const [left, top] = (transformOrigin as unknown[] | undefined) ?? ['50%', '50%'];
  const [x, y] = [part(left, size.width), part(top, size.height)];
  let matrix = shift(x, y);
  for (const step of transform)
    for (const [name, value] of Object.entries(step as object)) {
      const next = STEPS[name]?.(value as never, size);
      if (next) matrix = multiply(matrix, next);
    }
  return multiply(matrix, shift(-x, -y));
}
