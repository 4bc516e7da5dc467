import { seedOf } from './look';
import { asset, FRAME_RATE } from './motion';
import { thingOf } from './recipes/things';
import type { Size } from './render';
import { along, drawn, fill, flat, type Key, layer, moving, round, shine, star } from './vectors';

/** The particles that fly around a gift. */
type Charm = 'sparkle' | 'heart' | 'petal' | 'paper';
interface Look {
  charm: Charm;
  colours: readonly string[];
  light: string;
  /** Whether it crosses the screen from one side to the other. */
  travels?: boolean;
}

const LOVE = ['#FF6F9F', '#FF9EC0', '#FFC2D9'];
const GOLD = ['#FFE9A8', '#FFD15C', '#FFFFFF'];
const PARTY = ['#FF6F9F', '#FFD15C', '#7FD8FF', '#9BE7A4', '#C698FF'];
/** How gifts are animated, by what they show; the first match counts. */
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

interface Timing {
  frames: number;
  /** The first and last frame in which the gift rests in its place. */
  arrives: number;
  leaves: number;
  charms: number;
}
const SMALL: Timing = { frames: 66, arrives: 14, leaves: 54, charms: 14 };
const GREAT: Timing = { frames: 112, arrives: 34, leaves: 86, charms: 34 };

/** What all parts of the animation depend on. */
interface Scene extends Timing {
  w: number;
  h: number;
  /** Where the gift rests. */
  x: number;
  y: number;
  /** Expensive gifts fill the height of a phone. */
  isGreat: boolean;
  travels: boolean;
  look: Look;
  /** A random number from 0 to 1, the same each time the gift is drawn. */
  chance: (index: number) => number;
}
function sceneFor(id: string, { width: w, height: h }: Size): Scene {
  const isGreat = h > w;
  const thing = thingOf(id);
  const look = FAMILIES.find(([pattern]) => pattern.test(thing))?.[1] as Look;
  const seed = seedOf(id);
  return {
    ...(isGreat ? GREAT : SMALL),
    w,
    h,
    x: w / 2,
    y: isGreat ? h * 0.46 : h / 2,
    isGreat,
    travels: isGreat && !!look.travels,
    look,
    chance: (index) => Math.abs(Math.sin(seed + index * 12.9898) * 43758.5453) % 1,
  };
}
const charmOf = ({ charm, colours }: Look, index: number) => [
  CHARMS[charm],
  fill(colours[index % colours.length] ?? GOLD[0]!),
];

/** The path of the gift: from one side to the other, or down from above. */
function roadOf({ frames, arrives, leaves, w, h, x, y, isGreat, travels }: Scene): Key[] {
  if (travels) {
    return [
      [0, -w * 0.35, h * 0.82, 0],
      [arrives * 0.5, w * 0.16, h * 0.56, 0],
      [arrives, x, y, 0],
      [leaves, x + 26, y - 24, 0],
      [(leaves + frames) / 2, w * 0.86, h * 0.26, 0],
      [frames, w * 1.4, h * 0.04, 0],
    ];
  }
  return [
    [0, x, isGreat ? -h * 0.12 : y + 70, 0],
    [arrives, x, y, 0],
    [(arrives + leaves) / 2, x, y - 22, 0],
    [leaves, x, y, 0],
    [frames, x, y - 60, 0],
  ];
}

/** The picture of the gift, which is `side` pixels wide and high. */
function giftOn(road: readonly Key[], { frames, arrives, leaves, isGreat, travels }: Scene, side: number) {
  const full = ((isGreat ? 470 : 400) / side) * 100;
  const sizes: Key[] = [
    [0, full * 0.3, full * 0.3, 100],
    [arrives, full * 1.14, full * 1.14, 100],
    [arrives + 8, full, full, 100],
    [leaves, full, full, 100],
    [frames, full * (travels ? 0.7 : 1.3), full * (travels ? 0.7 : 1.3), 100],
  ];
  const lean = travels ? 7 : 10;
  return {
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
}

/** The light behind the gift, which appears and disappears with it. */
const lit = ({ frames, arrives, leaves }: Scene, strength: number) =>
  moving([
    [arrives * 0.5, 0],
    [arrives, strength],
    [leaves, strength * 0.8],
    [frames - 4, 0],
  ]);
function glowIn(scene: Scene) {
  const { frames, w, x, y, look } = scene;
  return layer({ p: flat([x, y, 0]), o: lit(scene, 80) }, 0, frames, [round(w * 0.9), shine(look.light, w * 0.45)]);
}
/** Two wheels of rays that turn in opposite directions. */
const raysIn = (scene: Scene) =>
  [1, -1].map((way) => {
    const { frames, w, x, y } = scene;
    const turning = moving(
      [
        [0, 0],
        [frames, way * 70],
      ],
      [0, 1],
    );
    return layer({ p: flat([x, y, 0]), o: lit(scene, 38), r: turning }, 0, frames, [
      star(way > 0 ? 12 : 9, w * 0.85, 46),
      // In a window the animation is smaller than the screen: the light ends before its edge.
      shine('#FFFFFF', w * 0.5),
    ]);
  });
/** A ring that expands when the gift arrives. */
function waveIn({ arrives, w, x, y }: Scene) {
  const end = arrives + 26;
  const grown = (frame: number, size: number): Key => [frame, size, size, 100];
  const fading = moving([
    [arrives, 90],
    [end, 0],
  ]);
  return layer({ p: flat([x, y, 0]), s: moving([grown(arrives, 10), grown(end, 190)]), o: fading }, arrives, end, [
    round(w * 0.5),
    { ty: 'st', c: flat([1, 1, 1, 1]), o: flat(100), w: flat(8), lc: 2, lj: 2 },
  ]);
}

/** Particles that burst from the centre when the gift arrives. */
const burstIn = ({ arrives, charms, w, x, y, look, chance }: Scene) =>
  Array.from({ length: charms / 2 }, (_, index) => {
    const angle = ((index + chance(index) * 0.6) / (charms / 2)) * 2 * Math.PI;
    const far = w * (0.34 + chance(index + 50) * 0.2);
    const [start, end] = [arrives - 2, arrives + 24 + Math.round(chance(index + 70) * 14)];
    const big = 70 + chance(index + 90) * 90;
    const outwards = moving(
      [
        [start, x, y, 0],
        [end, x + Math.cos(angle) * far, y + Math.sin(angle) * far, 0],
      ],
      [0.1, 0.5],
    );
    const swelling = moving([
      [start, 0, 0, 100],
      [start + 8, big, big, 100],
      [end, 0, 0, 100],
    ]);
    const turning = moving([
      [start, 0],
      [end, 160],
    ]);
    return layer({ p: outwards, s: swelling, r: turning }, start, end, charmOf(look, index));
  });

/** Particles during the whole animation: hearts and sparkles rise, petals and paper fall. */
function driftIn({ frames, charms, w, h, look, chance }: Scene) {
  const falls = look.charm === 'petal' || look.charm === 'paper';
  const [low, high] = [h * 0.98, h * 0.04];
  return Array.from({ length: charms / 2 }, (_, index) => {
    const life = Math.round(frames * (0.5 + chance(index + 200) * 0.2));
    const start = Math.round(chance(index + 300) * (frames - life));
    const end = start + life;
    const [from, to] = [chance(index + 400) * w, chance(index + 500) * w];
    const big = 60 + chance(index + 600) * 80;
    const upOrDown = along([
      [start, from, falls ? high : low, 0],
      [end, from * 0.7 + to * 0.3, falls ? low : high, 0],
    ]);
    const swelling = moving([
      [start, 0, 0, 100],
      [start + 10, big, big, 100],
      [end - 12, big, big, 100],
      [end, 0, 0, 100],
    ]);
    const turning = moving([
      [start, -30],
      [end, falls ? 300 : 30],
    ]);
    return layer({ p: upOrDown, s: swelling, r: turning }, start, end, charmOf(look, index + 3));
  });
}

const SPARKS = 7;
const SPARK_FRAMES = 26;
/** Moving gifts leave a trail of particles along their path, except while they rest. */
const trailOn = (road: readonly Key[], { arrives, look, chance }: Scene) =>
  road.slice(0, -1).flatMap(([at, fromX = 0, fromY = 0], part) => {
    const [until = at, toX = 0, toY = 0] = road[part + 1] ?? [];
    if (at === arrives) return [];
    return Array.from({ length: SPARKS }, (_, step) => {
      const share = step / SPARKS;
      const born = Math.round(at + (until - at) * share) + 3;
      const gone = born + SPARK_FRAMES;
      const [x, y] = [fromX + (toX - fromX) * share, fromY + (toY - fromY) * share];
      const spread = (chance(part * 10 + step) - 0.5) * 130;
      const big = 60 + chance(step + 700) * 100;
      const sinking = moving([
        [born, x, y + spread, 0],
        [gone, x, y + spread + 60, 0],
      ]);
      const swelling = moving([
        [born, 0, 0, 100],
        [born + 6, big, big, 100],
        [gone, 0, 0, 100],
      ]);
      return layer({ p: sinking, s: swelling }, born, gone, charmOf(look, step));
    });
  });

/**
 * The animation that plays when a gift is given: its picture, `side` pixels wide and high, with lights and particles.
 */
export function giftShow(id: string, size: Size, url: string, side: number): string {
  const scene = sceneFor(id, size);
  const { isGreat, travels, frames, w, h } = scene;
  const road = roadOf(scene);
  // From front to back.
  const layers = [
    ...burstIn(scene),
    ...(travels ? trailOn(road, scene) : []),
    giftOn(road, scene, side),
    ...(isGreat ? [waveIn(scene)] : []),
    ...driftIn(scene),
    ...(isGreat ? raysIn(scene) : []),
    glowIn(scene),
  ];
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
      assets: [asset({ width: side, height: side }, url)],
      layers: layers.map((each, index) => ({ ...each, ind: index + 1 })),
    },
    (_key, value) => (typeof value === 'number' ? Number(value.toFixed(2)) : value),
  );
}
