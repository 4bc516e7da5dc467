import { seedOf } from './look';
import { asset, FRAME_RATE } from './motion';
import { thingOf } from './recipes/things';
import type { Size } from './render';

/** What flies around a gift. */
type Charm = 'sparkle' | 'heart' | 'petal' | 'paper';
interface Look {
  charm: Charm;
  colours: readonly string[];
  light: string;
  /** It comes from one side and leaves on the other. */
  travels?: boolean;
}

const LOVE = ['#FF6F9F', '#FF9EC0', '#FFC2D9'];
const GOLD = ['#FFE9A8', '#FFD15C', '#FFFFFF'];
const PARTY = ['#FF6F9F', '#FFD15C', '#7FD8FF', '#9BE7A4', '#C698FF'];
/** Families of gifts by what they show; the first that fits counts. */
const FAMILIES: readonly (readonly [RegExp, Look])[] = [
  [/airplane|sailboat|rocket|car$|motorcycle/, { charm: 'sparkle', colours: GOLD, light: '#9FD4FF', travels: true }],
  [/unicorn|dragon|butterfly|star/, { charm: 'sparkle', colours: GOLD, light: '#C9A6FF', travels: true }],
  [/heart|kiss|love|^ring|teddy|chocolate|lipstick/, { charm: 'heart', colours: LOVE, light: '#FF9EC0' }],
  [/rose|tulip|bouquet|blossom|flower|clover/, { charm: 'petal', colours: LOVE, light: '#FFC2D9' }],
  [
    /popper|confetti|firework|bottle|glasses|cake|balloon|gift|trophy/,
    { charm: 'paper', colours: PARTY, light: '#FFD98A' },
  ],
  [/./, { charm: 'sparkle', colours: GOLD, light: '#FFE3A0' }],
];

type Key = readonly [frame: number, ...value: number[]];
const flat = (k: unknown) => ({ a: 0, k });
const moving = (keys: readonly Key[], ease: readonly [number, number] = [0.4, 0.6]) => ({
  a: 1,
  k: keys.map(([t, ...s]) => ({
    t,
    s,
    o: { x: s.map(() => ease[0]), y: s.map(() => 0) },
    i: { x: s.map(() => ease[1]), y: s.map(() => 1) },
  })),
});
/** At one speed from point to point. */
const along = (keys: readonly Key[]) => ({
  a: 1,
  k: keys.map(([t, ...s]) => ({ t, s, o: { x: 0.3, y: 0.3 }, i: { x: 0.7, y: 0.7 } })),
});

const channels = (colour: string): number[] =>
  [1, 3, 5].map((at) => Number((Number.parseInt(colour.slice(at, at + 2), 16) / 255).toFixed(3)));
const fill = (colour: string) => ({ ty: 'fl', c: flat([...channels(colour), 1]), o: flat(100), r: 1 });
/** Bright in the middle, gone at the edge. */
const shine = (colour: string, radius: number) => ({
  ty: 'gf',
  o: flat(100),
  r: 1,
  t: 2,
  s: flat([0, 0]),
  e: flat([radius, 0]),
  g: { p: 2, k: flat([0, ...channels(colour), 1, ...channels(colour), 0, 1, 1, 0]) },
});
const star = (points: number, outer: number, inner: number) => ({
  ty: 'sr',
  sy: 1,
  d: 1,
  pt: flat(points),
  p: flat([0, 0]),
  r: flat(0),
  or: flat(outer),
  ir: flat(inner),
  os: flat(0),
  is: flat(0),
});
const round = (width: number, height = width) => ({ ty: 'el', d: 1, p: flat([0, 0]), s: flat([width, height]) });
const HEART = {
  c: true,
  v: [
    [0, 18],
    [-20, -4],
    [0, -10],
    [20, -4],
  ],
  i: [
    [8, -8],
    [0, 10],
    [-3, -12],
    [0, -14],
  ],
  o: [
    [-8, -8],
    [0, -14],
    [3, -12],
    [0, 10],
  ],
};
const CHARMS: Readonly<Record<Charm, object>> = {
  sparkle: star(4, 24, 5),
  heart: { ty: 'sh', ks: flat(HEART) },
  petal: round(20, 34),
  paper: { ty: 'rc', d: 1, p: flat([0, 0]), s: flat([16, 26]), r: flat(3) },
};

interface Pose {
  p: object;
  s?: object;
  r?: object;
  o?: object;
}
const drawn = (pose: Pose) => ({ o: flat(100), r: flat(0), a: flat([0, 0, 0]), s: flat([100, 100, 100]), ...pose });
const layer = (pose: Pose, from: number, to: number, items: readonly object[]) => ({
  ddd: 0,
  ty: 4,
  sr: 1,
  st: 0,
  bm: 0,
  ip: from,
  op: to,
  ks: drawn(pose),
  shapes: [{ ty: 'gr', it: [...items, { ty: 'tr', ...drawn({ p: flat([0, 0]) }) }] }],
});

const SMALL = { frames: 66, arrives: 14, leaves: 54, charms: 14 };
const GREAT = { frames: 112, arrives: 34, leaves: 86, charms: 34 };

/** Scenes that are as high as a phone belong to the great gifts. */
export function giftShow(id: string, size: Size, picture: Uint8Array, side: number): string {
  const isGreat = size.height > size.width;
  const { frames, arrives, leaves, charms } = isGreat ? GREAT : SMALL;
  const thing = thingOf(id);
  const look = FAMILIES.find(([pattern]) => pattern.test(thing))?.[1] as Look;
  const { width: w, height: h } = size;
  const [x, y] = [w / 2, isGreat ? h * 0.46 : h / 2];
  const seed = seedOf(id);
  const chance = (index: number) => Math.abs(Math.sin(seed + index * 12.9898) * 43758.5453) % 1;
  const charm = (index: number) => [CHARMS[look.charm], fill(look.colours[index % look.colours.length] ?? GOLD[0]!)];

  /** The road of the gift: in from one side and out at the other, or down from above. */
  const travels = isGreat && look.travels;
  const road: Key[] = travels
    ? [
        [0, -w * 0.35, h * 0.82, 0],
        [arrives * 0.5, w * 0.16, h * 0.56, 0],
        [arrives, x, y, 0],
        [leaves, x + 26, y - 24, 0],
        [(leaves + frames) / 2, w * 0.86, h * 0.26, 0],
        [frames, w * 1.4, h * 0.04, 0],
      ]
    : [
        [0, x, isGreat ? -h * 0.12 : y + 70, 0],
        [arrives, x, y, 0],
        [(arrives + leaves) / 2, x, y - 22, 0],
        [leaves, x, y, 0],
        [frames, x, y - 60, 0],
      ];
  const full = ((isGreat ? 470 : 400) / side) * 100;
  const sizes: Key[] = [
    [0, full * 0.3, full * 0.3, 100],
    [arrives, full * 1.14, full * 1.14, 100],
    [arrives + 8, full, full, 100],
    [leaves, full, full, 100],
    [frames, full * (travels ? 0.7 : 1.3), full * (travels ? 0.7 : 1.3), 100],
  ];
  const lean = travels ? 7 : 10;
  const gift = {
    ddd: 0,
    ty: 2,
    refId: 'picture',
    sr: 1,
    st: 0,
    bm: 0,
    ip: 0,
    op: frames,
    ks: {
      ...drawn({
        p: along(road),
        s: moving(sizes),
        r: moving([0, 0.3, 0.5, 0.7, 1].map((share, index) => [share * frames, index % 2 ? lean : -lean] as const)),
        o: moving([
          [0, 0],
          [6, 100],
          [travels ? frames - 1 : leaves, 100],
          [frames, 0],
        ]),
      }),
      a: flat([side / 2, side / 2, 0]),
    },
  };

  const lit = (strength: number) =>
    moving([
      [arrives * 0.5, 0],
      [arrives, strength],
      [leaves, strength * 0.8],
      [frames - 4, 0],
    ]);
  const centre = flat([x, y, 0]);
  const glow = layer({ p: centre, o: lit(80) }, 0, frames, [round(w * 0.9), shine(look.light, w * 0.45)]);
  const rays = [1, -1].map((way) =>
    layer(
      {
        p: centre,
        o: lit(38),
        r: moving(
          [
            [0, 0],
            [frames, way * 70],
          ],
          [0, 1],
        ),
      },
      0,
      frames,
      [star(way > 0 ? 12 : 9, w * 0.85, 46), shine('#FFFFFF', w * 0.72)],
    ),
  );
  const grown = (frame: number, size: number): Key => [frame, size, size, 100];
  const wave = layer(
    {
      p: centre,
      s: moving([grown(arrives, 10), grown(arrives + 26, 190)]),
      o: moving([
        [arrives, 90],
        [arrives + 26, 0],
      ]),
    },
    arrives,
    arrives + 26,
    [round(w * 0.5), { ty: 'st', c: flat([1, 1, 1, 1]), o: flat(100), w: flat(8), lc: 2, lj: 2 }],
  );

  /** All at once from the middle, as the gift arrives. */
  const burst = Array.from({ length: charms / 2 }, (_, index) => {
    const angle = ((index + chance(index) * 0.6) / (charms / 2)) * 2 * Math.PI;
    const far = w * (0.34 + chance(index + 50) * 0.2);
    const [start, end] = [arrives - 2, arrives + 24 + Math.round(chance(index + 70) * 14)];
    const big = 70 + chance(index + 90) * 90;
    return layer(
      {
        p: moving(
          [
            [start, x, y, 0],
            [end, x + Math.cos(angle) * far, y + Math.sin(angle) * far, 0],
          ],
          [0.1, 0.5],
        ),
        s: moving([
          [start, 0, 0, 100],
          [start + 8, big, big, 100],
          [end, 0, 0, 100],
        ]),
        r: moving([
          [start, 0],
          [end, 160],
        ]),
      },
      start,
      end,
      charm(index),
    );
  });
  /** Hearts and sparkles rise, petals and paper come down. */
  const falls = look.charm === 'petal' || look.charm === 'paper';
  const drift = Array.from({ length: charms / 2 }, (_, index) => {
    const life = Math.round(frames * (0.5 + chance(index + 200) * 0.2));
    const start = Math.round(chance(index + 300) * (frames - life));
    const [from, to] = [chance(index + 400) * w, chance(index + 500) * w];
    const [low, high] = [h * 0.98, h * 0.04];
    const big = 60 + chance(index + 600) * 80;
    return layer(
      {
        p: along([
          [start, from, falls ? high : low, 0],
          [start + life, from * 0.7 + to * 0.3, falls ? low : high, 0],
        ]),
        s: moving([
          [start, 0, 0, 100],
          [start + 10, big, big, 100],
          [start + life - 12, big, big, 100],
          [start + life, 0, 0, 100],
        ]),
        r: moving([
          [start, -30],
          [start + life, falls ? 300 : 30],
        ]),
      },
      start,
      start + life,
      charm(index + 3),
    );
  });
  /** What travels leaves a trail of light. */
  const trail = (travels ? road.slice(0, -1) : []).flatMap(([at, fromX = 0, fromY = 0], part) => {
    const [until = at, toX = 0, toY = 0] = road[part + 1] ?? [];
    if (at === arrives) return [];
    return Array.from({ length: 7 }, (_, step) => {
      const share = step / 7;
      const born = Math.round(at + (until - at) * share) + 3;
      const [px, py] = [fromX + (toX - fromX) * share, fromY + (toY - fromY) * share];
      const spread = (chance(part * 10 + step) - 0.5) * 130;
      const big = 60 + chance(step + 700) * 100;
      return layer(
        {
          p: moving([
            [born, px, py + spread, 0],
            [born + 26, px, py + spread + 60, 0],
          ]),
          s: moving([
            [born, 0, 0, 100],
            [born + 6, big, big, 100],
            [born + 26, 0, 0, 100],
          ]),
        },
        born,
        born + 26,
        charm(step),
      );
    });
  });

  const layers = [...burst, ...trail, gift, ...(isGreat ? [wave] : []), ...drift, ...(isGreat ? rays : []), glow];
  return JSON.stringify(
    {
      v: '5.7.0',
      nm: id,
      fr: FRAME_RATE,
      ip: 0,
      op: frames,
      w,
      h,
      ddd: 0,
      assets: [asset({ width: side, height: side }, picture)],
      layers: layers.map((each, index) => ({ ...each, ind: index + 1 })),
    },
    (_key, value) => (typeof value === 'number' ? Number(value.toFixed(2)) : value),
  );
}
