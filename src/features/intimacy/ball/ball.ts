import { COUPLE } from '../pair/kinds';
import type { PairRecord } from '../pair/records';

const LOOKS = {
  NOT_CONFIRM: { animation: 'intimacy', colour: '#9475D8' },
  CP: { animation: 'love', colour: '#FB7BBD' },
  UNIVERSAL: { animation: 'hexagon', colour: '#9192FE' },
} as const;
/** Each animation is used up to this percentage; the last one for everything above. */
const STAGES = [20, 45, 65, 90, 99] as const;
const WHITE_ABOVE = 65;

/** The look of the ball, which fills up towards the next level. */
export function ballOf({ intimacyType, curLvExp = 0, curLvNeedExp = 0 }: PairRecord): {
  source: string;
  color: string;
} {
  const look = LOOKS[!intimacyType ? 'NOT_CONFIRM' : String(intimacyType) === COUPLE ? 'CP' : 'UNIVERSAL'];
  const percent = curLvNeedExp ? Math.trunc((curLvExp / curLvNeedExp) * 100) : 100;
  const stage = STAGES.slice(0, -1).find((threshold) => percent <= threshold) ?? STAGES.at(-1);
  return {
    source: `dy/animation/intimacy/${look.animation}_${stage}.pag`,
    color: percent > WHITE_ABOVE ? '#FFF' : look.colour,
  };
}
