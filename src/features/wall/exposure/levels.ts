import type { ConfigRow } from '../../../data';
import { ke } from '../../../framework';

export interface Level {
  picture: string;
  /** The colours of the entry that selects the card, and of its progress bar. */
  chip: readonly [string, string];
  bar: string;
}
/** Higher prices give a card a more elaborate design. */
const LEVELS: readonly Level[] = [
  { picture: 'bg_10001', chip: ['#D4E0FF', '#E1F4FF'], bar: '#85BAFF' },
  { picture: 'bg_10002', chip: ['#D4F1EE', '#DFFCE7'], bar: '#88DCA4' },
  { picture: 'bg_10003', chip: ['#E4E1FF', '#EDF4FF'], bar: '#A7AAFF' },
  { picture: 'bg_10004', chip: ['#FFE5BF', '#FFF3D3'], bar: '#FFAD7A' },
  { picture: 'bg_10005', chip: ['#FFDCE6', '#FFE5DD'], bar: '#FF8686' },
];
/** The most common look of the first card, which stands for it while it loads. */
export const USUAL = LEVELS[3] as Level;
const thresholdOf = (level: number): number =>
  ke.D.get<ConfigRow<'c_expand_pay'>>('c_expand_pay', level)?.diamond ?? Number.POSITIVE_INFINITY;

export function levelOf(totalPrice = 0): Level {
  const reached = LEVELS.findLast((_level, index) => thresholdOf(index + 1) <= totalPrice);
  return reached ?? (LEVELS[0] as Level);
}
