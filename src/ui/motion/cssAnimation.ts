import type { Frame } from './keyframes';

interface Key {
  t: number;
  s: number[];
  /** Bézier handles of the easing to the next keyframe. */
  i?: { x: number[] | number; y: number[] | number };
  o?: { x: number[] | number; y: number[] | number };
  /** 1 keeps the value until the next keyframe. */
  h?: 0 | 1;
  /** Present if the path to the next keyframe is curved. */
  to?: number[];
}
interface Value {
  a: 0 | 1;
  k: number | number[] | Key[];
}
interface Layer {
  ty: number;
  refId?: string;
  /** 3D, blend mode, and rotation along the path. */
  ddd?: number;
  bm?: number;
  ao?: number;
  /** Playback speed. */
  sr?: number;
  ip: number;
  op: number;
  st: number;
  ks: Readonly<Record<'o' | 'r' | 'p' | 'a' | 's', Value>>;
}
/** The parts of an animation file that are used here. */
export interface LottieData {
  w: number;
  h: number;
  /** Frames per second, first and last frame. */
  fr: number;
  ip: number;
  op: number;
  assets?: readonly { id: string; w: number; h: number; p?: string; e?: 0 | 1 }[];
  layers: readonly Layer[];
}

interface MovedPicture {
  source: string;
  /** Position and size relative to the animation, and all values that don't change. */
  style: Readonly<Record<string, string>>;
  animations: readonly (readonly Frame[])[];
}
/** An animation of whole pictures. */
export interface CssAnimation {
  ratio: number;
  ms: number;
  pictures: readonly MovedPicture[];
}

const PICTURE = 2;
/** Fields that such a layer may have; any other (parents, masks, effects, its own time) needs the full player. */
const PLAIN = new Set(['ddd', 'ind', 'ty', 'nm', 'cl', 'refId', 'sr', 'ip', 'op', 'st', 'bm', 'ks', 'ao']);

const one = (value: number[] | number): number | undefined => {
  if (typeof value === 'number') return value;
  return value.every((each) => each === value[0]) ? value[0] : undefined;
};

/** The easing between two keyframes; undefined if each axis has its own. */
function easingOf({ i, o, h }: Key): string | undefined {
  if (h) return 'step-end';
  if (!i || !o) return 'linear';
  const handles = [o.x, o.y, i.x, i.y].map(one);
  return handles.includes(undefined) ? undefined : `cubic-bezier(${handles.join(',')})`;
}

const isKeys = (value: Value): value is { a: 1; k: Key[] } => value.a === 1;
const still = ({ k }: Value): number[] => (typeof k === 'number' ? [k] : (k as number[]));

const share = (part: number, whole: number): string => `${(100 * part) / whole}%`;

/** A value's keyframes for the browser; undefined if it can't animate them. */
function framesOf(
  keys: readonly Key[],
  { ip, op }: LottieData,
  say: (value: number[]) => Frame['style'],
): readonly Frame[] | undefined {
  const frames = keys.map((key) => ({ at: (key.t - ip) / (op - ip), easing: easingOf(key), style: say(key.s) }));
  const [first, last] = [frames[0], frames.at(-1)];
  const isFit = frames.every(({ at, easing }) => easing && at >= 0 && at <= 1);
  if (!first || !last || !isFit || keys.some(({ to }) => to)) return undefined;
  return [{ at: 0, style: first.style }, ...frames, { at: 1, style: last.style }];
}

function movedPicture(layer: Layer, data: LottieData): MovedPicture | undefined {
  const picture = data.assets?.find(({ id }) => id === layer.refId);
  const { ks, ip, op, st, ddd, bm, ao, sr = 1 } = layer;
  const isWhole = ip <= data.ip && op >= data.op && st === 0 && sr === 1;
  const isPlain = !ddd && !bm && !ao && Object.keys(layer).every((name) => PLAIN.has(name));
  if (layer.ty !== PICTURE || !isPlain || !isWhole || !picture?.e || !picture.p || isKeys(ks.a)) return undefined;
  const [x = 0, y = 0] = still(ks.a);
  const { w, h } = picture;
  const SAY = {
    p: ([left = 0, top = 0]) => ({ translate: `${share(left - x, w)} ${share(top - y, h)}` }),
    r: ([degrees]) => ({ rotate: `${degrees}deg` }),
    s: ([wide = 100, high = 100]) => ({ scale: `${wide / 100} ${high / 100}` }),
    o: ([percent = 100]) => ({ opacity: `${percent / 100}` }),
  } satisfies Record<string, (value: number[]) => Frame['style']>;
  const style = { width: share(w, data.w), height: share(h, data.h), transformOrigin: `${share(x, w)} ${share(y, h)}` };
  const animations: (readonly Frame[])[] = [];
  for (const name of ['p', 'r', 's', 'o'] as const) {
    const [value, say] = [ks[name], SAY[name]];
    const keys = isKeys(value) ? value.k : [];
    // Older files store the end value of each keyframe instead, and some separate the axes.
    if (value.k === undefined || keys.some(({ s }) => !s)) return undefined;
    const rest = keys[0]?.s ?? still(value);
    if (keys.every(({ s }) => String(s) === String(rest))) Object.assign(style, say(rest));
    else {
      const frames = framesOf(keys, data, say);
      if (!frames) return undefined;
      animations.push(frames);
    }
  }
  return { source: picture.p, style, animations };
}

/** Converts an animation file, if it contains only whole moving pictures. */
export function toCssAnimation(data: LottieData): CssAnimation | undefined {
  // The first layer is on top.
  const pictures = data.layers.map((layer) => movedPicture(layer, data)).reverse();
  if (!pictures.every((picture) => picture !== undefined)) return undefined;
  if (!pictures.some(({ animations }) => animations.length)) return undefined;
  return { ratio: data.w / data.h, ms: (1000 * (data.op - data.ip)) / data.fr, pictures };
}
