import { object, seedOf } from '../look';
import type { Size } from '../render';
import { CANDLELIGHT, lantern } from './lantern';

/** The backgrounds of parties. Everything is in the lower part, as people sit above, and texts must stay readable. */
interface Scene {
  /** From the top to the horizon, at equal distances. */
  sky: readonly string[];
  /** Objects on the hills: position from 0 to 1, and width. */
  things?: readonly (readonly [name: string, x: number, y: number, width: number])[];
  /** Drawn behind the hills. */
  behind?: (at: Stage) => string;
  moon?: number;
  /** How many there are; none where words lie over the whole sky. */
  stars?: number;
  /** The three hills, the farthest first; by default shadows over the sky. */
  hills?: readonly string[];
  /** Drawn on the second hill. */
  onHill?: (at: Stage) => string;
}
interface Stage {
  w: number;
  h: number;
  /** A random number from 0 to 1, the same each time the picture is drawn. */
  noise: (index: number) => number;
  moonX: number;
}

const many = (count: number, draw: (index: number) => string): string =>
  Array.from({ length: count }, (_, index) => draw(index)).join('');
const pick = <Item>(items: readonly Item[], index: number): Item => items[index % items.length] as Item;

/** A row of houses with some lit windows. */
const skyline =
  (wall: string, lights: readonly string[]) =>
  ({ w, h, noise }: Stage): string =>
    many(9, (house) => {
      const [wide, top] = [w / 8, h * (0.56 + noise(house + 40) * 0.14)];
      const left = house * wide - wide / 2;
      const windows = many(28, (pane) => {
        if (noise(house * 30 + pane) < 0.45) return '';
        const [x, y] = [left + wide * (0.16 + (pane % 4) * 0.2), top + wide * (0.2 + Math.floor(pane / 4) * 0.32)];
        return `<rect x="${x}" y="${y}" width="${wide * 0.1}" height="${wide * 0.16}" fill="${pick(lights, house + pane)}" opacity="0.75"/>`;
      });
      return `<rect x="${left}" y="${top}" width="${wide * 0.94}" height="${h}" fill="${wall}"/>${windows}`;
    });

const aurora = ({ w, h, noise }: Stage): string =>
  `<defs><filter id="soft" x="-20%" y="-60%" width="140%" height="220%"><feGaussianBlur stdDeviation="${w * 0.035}"/></filter></defs><g filter="url(#soft)">${many(
    4,
    (band) => {
      const y = h * (0.18 + band * 0.085);
      const bend = (noise(band + 60) - 0.5) * h * 0.24;
      const colour = pick(['#5DFFB0', '#6CF2E2', '#A58BFF', '#5DFFB0'], band);
      return `<path d="M${-w * 0.1} ${y} C${w * 0.3} ${y + bend} ${w * 0.6} ${y - bend} ${w * 1.1} ${y + bend * 0.4}" fill="none" stroke="${colour}" stroke-width="${h * 0.035}" opacity="0.42"/>`;
    },
  )}</g>`;

const meteors = ({ w, h, noise }: Stage): string =>
  `<defs><linearGradient id="tail"><stop offset="0" stop-color="#fff" stop-opacity="0.9"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient></defs>${many(
    11,
    (index) => {
      const [x, y, long] = [
        w * noise(index + 70),
        h * (0.06 + noise(index + 80) * 0.55),
        w * (0.18 + noise(index) * 0.26),
      ];
      return `<rect x="${x}" y="${y}" width="${long}" height="${w * 0.006}" rx="${w * 0.003}" fill="url(#tail)" transform="rotate(-32 ${x} ${y})"/>`;
    },
  )}`;

/** The windows of a village in the distance, at the right of the chat. */
const village = ({ w, h, noise }: Stage): string =>
  many(16, (pane) => {
    const [x, y] = [w * (0.76 + noise(pane + 300) * 0.21), h * (0.815 + noise(pane + 400) * 0.04)];
    const size = w * (0.004 + noise(pane) * 0.004);
    return `<circle cx="${x}" cy="${y}" r="${size * 5}" fill="url(#candle)" opacity="0.5"/><rect x="${x - size / 2}" y="${y - size / 2}" width="${size}" height="${size * 1.2}" fill="#FFDF9E" opacity="0.9"/>`;
  });

/** The position and size of each firework. */
const BURSTS = [
  [0.24, 0.14, 0.13],
  [0.72, 0.22, 0.17],
  [0.36, 0.33, 0.1],
  [0.14, 0.47, 0.12],
  [0.8, 0.46, 0.11],
  [0.5, 0.6, 0.16],
] as const;
const fireworks = ({ w, h }: Stage): string =>
  many(BURSTS.length, (burst) => {
    const [left, top, size] = pick(BURSTS, burst);
    const [x, y, radius, colour] = [
      w * left,
      h * top,
      w * size,
      pick(['#FFD86B', '#FF7EB6', '#7EE7FF', '#B48BFF'], burst),
    ];
    return many(18, (ray) => {
      const angle = (ray * Math.PI) / 9;
      const at = (share: number) => `${x + Math.cos(angle) * radius * share} ${y + Math.sin(angle) * radius * share}`;
      return `<path d="M${at(ray % 2 ? 0.35 : 0.55)}L${at(ray % 2 ? 0.8 : 1)}" stroke="${colour}" stroke-width="${w * 0.007}" stroke-linecap="round" opacity="0.75"/>`;
    });
  });

/** The moon over a calm lake. */
const lake = ({ w, h, noise, moonX }: Stage): string =>
  `<rect y="${h * 0.6}" width="${w}" height="${h * 0.4}" fill="#0B2038" opacity="0.55"/>${many(16, (line) => {
    const wide = w * (0.1 + noise(line + 90) * 0.2) * (1 - line / 24);
    return `<rect x="${moonX - wide / 2}" y="${h * (0.615 + line * 0.012)}" width="${wide}" height="${h * 0.003}" rx="2" fill="#FFF6DC" opacity="${0.6 - line * 0.03}"/>`;
  })}`;

const petals = ({ w, h, noise }: Stage): string =>
  many(16, (petal) =>
    object('cherry-blossom', w * noise(petal + 5), h * noise(petal + 25), w * (0.03 + noise(petal) * 0.05)),
  );

/** At the right of the owner and of the chat, where they shine through no text: x, y, and width. */
const FLOATING = [
  [0.94, 0.166, 0.02],
  [0.73, 0.148, 0.028],
  [0.86, 0.19, 0.042],
  [0.82, 0.535, 0.03],
  [0.93, 0.575, 0.044],
  [0.84, 0.635, 0.058],
] as const;
const lanterns = ({ w, h }: Stage): string =>
  `<defs>${CANDLELIGHT}</defs>${many(FLOATING.length, (at) => {
    const [x, y, size] = pick(FLOATING, at);
    return lantern(x * w, y * h, size * w * 1.2, 0.95);
  })}`;

/** A room to play in: lamplight over the table, and soft lights around it. */
const playroom =
  (lamp: string, lights: readonly string[]) =>
  ({ w, h, noise }: Stage): string =>
    `<defs><radialGradient id="lamp"><stop stop-color="${lamp}" stop-opacity="0.75"/><stop offset="1" stop-color="${lamp}" stop-opacity="0"/></radialGradient></defs>${many(
      12,
      (at) =>
        `<circle cx="${w * noise(at + 11)}" cy="${h * (0.2 + noise(at + 31) * 0.5)}" r="${w * (0.03 + noise(at + 51) * 0.08)}" fill="${pick(lights, at)}" opacity="${0.07 + noise(at) * 0.08}"/>`,
    )}<ellipse cx="${w / 2}" cy="${h * 0.46}" rx="${w * 0.95}" ry="${h * 0.34}" fill="url(#lamp)"/>`;

const SCENES: Readonly<Record<string, Scene>> = {
  wzq: {
    sky: ['#1A1046', '#38217F', '#6A3CA8', '#B565B4'],
    behind: playroom('#C07FE0', ['#FFD98A', '#FF9FD0', '#C9B5FF']),
    hills: ['#5B3A9E', '#3B2478', '#1D1147'],
    moon: 0,
    stars: 0,
  },
  nhwc: {
    sky: ['#0F2359', '#1D4A94', '#2F78BE', '#5FB0D8'],
    behind: playroom('#5FA8EE', ['#FFE08A', '#FF9FB8', '#9BF0D0']),
    hills: ['#2C70B0', '#1B4886', '#0E2450'],
    moon: 0,
    stars: 0,
  },
  50032: {
    sky: ['#140C38', '#2B1A6B', '#5B2C9A', '#C2508F', '#FF9A76'],
    behind: lanterns,
    hills: ['#8A3E8C', '#56287A', '#27144F'],
    onHill: village,
  },
  50033: {
    sky: ['#0A2350', '#135A86', '#1F8FA8', '#6CC4B8', '#FFD9A0'],
    hills: ['#2C8A96', '#17617C', '#0B3450'],
    things: [
      ['sailboat', 0.24, 0.735, 0.15],
      ['palm-tree', 0.82, 0.77, 0.36],
    ],
  },
  50035: {
    sky: ['#100B33', '#281A66', '#4C3094', '#9A4A9E', '#F08A78'],
    behind: skyline('#1A1145', ['#FFD98A', '#FFC46B', '#9FD8FF']),
  },
  50031: {
    sky: ['#071B34', '#1F6A6E'],
    behind: aurora,
    things: [
      ['evergreen-tree', 0.14, 0.79, 0.24],
      ['evergreen-tree', 0.3, 0.82, 0.18],
      ['evergreen-tree', 0.88, 0.8, 0.28],
    ],
  },
  50034: { sky: ['#0D1440', '#5A55B8'], behind: meteors, things: [['tent', 0.76, 0.8, 0.22]] },
  51001: { sky: ['#14082E', '#7A1F8F'], behind: skyline('#120726', ['#FF5FD2', '#4DE8FF', '#B78BFF']), moon: 0 },
  51002: { sky: ['#160C33', '#4B2A7A'], behind: fireworks, moon: 0 },
  51006: {
    sky: ['#251650', '#E08A6B'],
    things: [
      ['ferris-wheel', 0.74, 0.72, 0.44],
      ['circus-tent', 0.24, 0.79, 0.28],
    ],
  },
  51007: { sky: ['#0C2140', '#3D6FA8'], behind: lake, things: [['sailboat', 0.7, 0.66, 0.16]], moon: 2.2 },
  51008: { sky: ['#4A1F4F', '#F0A3B8'], behind: petals, things: [['red-paper-lantern', 0.86, 0.74, 0.16]] },
  51009: {
    sky: ['#2F3F8F', '#F2B8D8'],
    things: [
      ['castle', 0.66, 0.69, 0.4],
      ['cloud', 0.5, 0.765, 0.36],
      ['cloud', 0.84, 0.775, 0.4],
      ['cloud', 0.16, 0.7, 0.2],
    ],
  },
};
/** Where the sky ends behind the hills, from 0 (the top) to 1. */
const HORIZON = 0.8;
const NIGHTS = [
  ['#1D1B4B', '#6D4FA8'],
  ['#14284F', '#4E7FC1'],
  ['#3A1748', '#B45C9D'],
  ['#0F3440', '#3F8F9B'],
] as const;

/** A night sky over hills with the objects of this background. */
export function party(id: string, { width: w, height: h }: Size): string {
  const seed = seedOf(id);
  const noise = (index: number) => Math.abs(Math.sin(seed + index * 12.9898) * 43758.5453) % 1;
  const scene: Scene = SCENES[id] ?? { sky: pick(NIGHTS, seed) };
  const { sky, things = [], behind, moon: size = 1, hills, onHill } = scene;
  const stars = many(scene.stars ?? 26, (index) => {
    // Only around the owner: further down they would look like dirt on free seats and words.
    const [x, y, bright] = [noise(index), 0.13 + noise(index + 100) * 0.11, noise(index + 200)];
    return `<circle cx="${x * w}" cy="${y * h}" r="${(0.8 + bright * 2) * (w / 750)}" fill="#fff" opacity="${0.25 + bright * 0.6}"/>`;
  });
  const colours = sky.map(
    (colour, at) => `<stop offset="${(at / (sky.length - 1)) * HORIZON}" stop-color="${colour}"/>`,
  );
  const hill = (top: number, wave: number, opacity: number, colour?: string) => {
    const [left = top, middle = top, right = top] = [1, 2, 3].map((index) => top + (noise(index + wave) - 0.5) * 0.1);
    const edge = `M0 ${left * h} C${w * 0.3} ${(left - 0.06) * h} ${w * 0.45} ${(middle + 0.05) * h} ${w} ${right * h}`;
    const fill = colour ? `fill="${colour}"` : `fill="#0E0A26" opacity="${opacity}"`;
    // The light of the sky on the ridge.
    return `<path d="${edge} V${h} H0 Z" ${fill}/><path d="${edge}" fill="none" stroke="#FFD9C0" stroke-width="${w * 0.004}" opacity="0.28"/>`;
  };
  const [moonX, moonY, moon] = [w * (0.14 + noise(7) * 0.1), h * (0.13 + noise(8) * 0.03), w * 0.03 * size];
  const stage = { w, h, noise, moonX };
  const drawn = things.map(([name, x, y, wide]) => object(name, x * w, y * h, wide * w)).join('');
  return `<defs><linearGradient id="sky" x2="0" y2="1">${colours.join('')}</linearGradient><radialGradient id="light"><stop stop-color="#B79CFF" stop-opacity="0.5"/><stop offset="1" stop-color="#B79CFF" stop-opacity="0"/></radialGradient><radialGradient id="glow"><stop offset="0" stop-color="#fff" stop-opacity="0.5"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs><rect width="${w}" height="${h}" fill="url(#sky)"/><ellipse cx="${w / 2}" cy="${h * 0.2}" rx="${w * 0.9}" ry="${h * 0.2}" fill="url(#light)"/>${stars}<circle cx="${moonX}" cy="${moonY}" r="${moon * 2.6}" fill="url(#glow)"/><circle cx="${moonX}" cy="${moonY}" r="${moon}" fill="#FFF6DC"/>${behind?.(stage) ?? ''}${hill(0.74, 10, 0.28, hills?.[0])}<g opacity="0.85">${drawn}</g>${hill(0.82, 20, 0.4, hills?.[1])}${onHill?.(stage) ?? ''}${hill(0.91, 30, 0.55, hills?.[2])}`;
}
