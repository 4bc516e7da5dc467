import type { Thing } from './things';

export type Stroke = readonly [colour: string, ...points: number[]];

const [INK, RED, ORANGE, GREEN, BLUE] = ['#262238', '#e4456b', '#f59f2c', '#37b26c', '#3d7bf0'] as const;
const FULL = 360;

const line = (colour: string, ...points: number[]): Stroke => [colour, ...points];
/** An arc of an ellipse, in degrees clockwise from the right. */
function arc(colour: string, x: number, y: number, width: number, height = width, from = 0, to = FULL): Stroke {
  // Large ones need more corners to look round.
  const steps = 12 + Math.ceil(Math.max(width, height) / 2);
  const points = Array.from({ length: steps + 1 }, (_, step) => {
    const angle = ((from + ((to - from) * step) / steps) * Math.PI) / (FULL / 2);
    return [x + width * Math.cos(angle), y + height * Math.sin(angle)].map(Math.round);
  });
  return [colour, ...points.flat()];
}
const rays = (colour: string, x: number, y: number, near: number, far: number, count: number): Stroke[] =>
  Array.from({ length: count }, (_, ray) => {
    const angle = (ray / count) * 2 * Math.PI;
    const at = (radius: number) => [x + radius * Math.cos(angle), y + radius * Math.sin(angle)].map(Math.round);
    return [colour, ...at(near), ...at(far)];
  });

/** The drawings of simulated players, stroke by stroke, on a canvas of 800 by 600. */
export const SKETCHES: Readonly<Partial<Record<Thing, readonly Stroke[]>>> = {
  sun: [arc(ORANGE, 400, 300, 110), ...rays(ORANGE, 400, 300, 140, 210, 8)],
  house: [
    line(INK, 260, 300, 260, 520, 540, 520, 540, 300),
    line(RED, 220, 310, 400, 150, 580, 310, 220, 310),
    line(INK, 370, 520, 370, 410, 430, 410, 430, 520),
    line(BLUE, 290, 340, 340, 340, 340, 390, 290, 390, 290, 340),
    line(BLUE, 460, 340, 510, 340, 510, 390, 460, 390, 460, 340),
  ],
  tree: [
    line(INK, 375, 540, 375, 370),
    line(INK, 425, 540, 425, 370),
    arc(GREEN, 400, 250, 150, 120),
    arc(RED, 340, 240, 14),
    arc(RED, 440, 210, 14),
    arc(RED, 420, 300, 14),
  ],
  boat: [
    line(INK, 220, 400, 580, 400, 520, 480, 280, 480, 220, 400),
    line(INK, 400, 400, 400, 130),
    line(RED, 400, 140, 540, 360, 400, 360),
    line(BLUE, 120, 500, 180, 480, 240, 500, 300, 480, 360, 500, 420, 480, 480, 500, 540, 480, 600, 500, 660, 480),
  ],
  star: [
    line(
      ORANGE,
      400,
      120,
      446,
      248,
      582,
      252,
      474,
      334,
      512,
      466,
      400,
      388,
      288,
      466,
      326,
      334,
      218,
      252,
      354,
      248,
      400,
      120,
    ),
  ],
  moon: [arc(ORANGE, 400, 300, 160, 160, 60, 300), arc(ORANGE, 480, 300, 139, 139, 90, 270)],
  snowman: [
    arc(INK, 400, 440, 110),
    arc(INK, 400, 270, 75),
    arc(INK, 375, 255, 6),
    arc(INK, 425, 255, 6),
    line(ORANGE, 400, 272, 470, 284, 400, 290),
    line(INK, 320, 200, 480, 200),
    line(INK, 350, 200, 350, 130, 450, 130, 450, 200),
  ],
  flower: [
    arc(ORANGE, 400, 220, 36),
    ...[0, 1, 2, 3, 4, 5].map((petal) => {
      const angle = (petal * Math.PI) / 3;
      return arc(RED, 400 + 68 * Math.cos(angle), 220 + 68 * Math.sin(angle), 34);
    }),
    line(GREEN, 400, 322, 400, 540),
    arc(GREEN, 440, 440, 42, 18),
  ],
  balloon: [
    arc(RED, 400, 230, 110, 135),
    line(RED, 385, 380, 400, 364, 415, 380, 385, 380),
    line(INK, 400, 380, 384, 430, 414, 480, 396, 550),
  ],
  fish: [
    arc(BLUE, 380, 300, 150, 85),
    line(BLUE, 524, 300, 620, 220, 620, 380, 524, 300),
    arc(INK, 300, 280, 9),
    arc(INK, 252, 318, 40, 22, -60, 60),
  ],
  umbrella: [
    arc(RED, 400, 290, 190, 160, 180, 360),
    line(RED, 210, 290, 590, 290),
    line(INK, 400, 130, 400, 480),
    arc(INK, 370, 480, 30, 30, 0, 180),
  ],
  ladder: [
    line(INK, 330, 100, 330, 540),
    line(INK, 470, 100, 470, 540),
    ...[170, 250, 330, 410, 490].map((y) => line(INK, 330, y, 470, y)),
  ],
  cake: [
    line(INK, 240, 340, 240, 500, 560, 500, 560, 340, 240, 340),
    line(RED, 240, 390, 280, 410, 320, 390, 360, 410, 400, 390, 440, 410, 480, 390, 520, 410, 560, 390),
    ...[320, 400, 480].map((x) => line(BLUE, x, 340, x, 260)),
    ...[320, 400, 480].map((x) => arc(ORANGE, x, 240, 9, 16)),
  ],
  apple: [
    arc(RED, 355, 320, 95, 115),
    arc(RED, 445, 320, 95, 115),
    line(INK, 400, 215, 410, 140),
    arc(GREEN, 455, 155, 42, 18),
  ],
  glasses: [
    arc(INK, 280, 300, 85),
    arc(INK, 520, 300, 85),
    arc(INK, 400, 300, 36, 30, 180, 360),
    line(INK, 195, 290, 130, 250),
    line(INK, 605, 290, 670, 250),
  ],
  kite: [
    line(BLUE, 400, 100, 510, 240, 400, 400, 290, 240, 400, 100),
    line(BLUE, 400, 100, 400, 400),
    line(BLUE, 290, 240, 510, 240),
    line(INK, 400, 400, 430, 440, 390, 480, 430, 520, 400, 560),
    line(RED, 410, 430, 450, 450, 450, 430, 410, 450),
  ],
  key: [
    arc(ORANGE, 260, 300, 80),
    arc(ORANGE, 260, 300, 36),
    line(ORANGE, 340, 300, 620, 300),
    line(ORANGE, 620, 300, 620, 360),
    line(ORANGE, 560, 300, 560, 350),
  ],
  rainbow: [RED, ORANGE, GREEN, BLUE].map((colour, band) =>
    arc(colour, 400, 440, 270 - band * 32, 270 - band * 32, 180, 360),
  ),
};
