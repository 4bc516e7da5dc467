import { GRADE_TABLE } from '../../src/data/config/levels';

const MOST = 60;
const FIRST_STEP = 50;

/** Charm and wealth levels: each needs a little more than the last. */
export const levelOf = (worth: number): number => Math.min(MOST, 1 + Math.floor(Math.sqrt(worth / FIRST_STEP)));

/** The points that a level needs. */
export const pointsFor = (level: number): number => FIRST_STEP * (level - 1) ** 2;

export function gradeOf(points: number): number {
  const reached = Object.entries(GRADE_TABLE.rows).filter(([, { exp }]) => exp <= points);
  return Number(reached.at(-1)?.[0] ?? 1);
}

/** The progress towards the next grade. */
export function progressOf(points: number) {
  const grade = gradeOf(points);
  const next = Object.values(GRADE_TABLE.rows).find(({ exp }) => exp > points);
  const thresholdIntegral = next?.exp ?? points;
  return {
    grade,
    alreadyIntegral: points,
    thresholdIntegral,
    requiredIntegral: Math.max(0, thresholdIntegral - points),
  };
}
