import { expect, it } from 'vitest';
import type { Day } from '../../../data/locale/birthdays';
import { offer, type Span } from './calendar';

const SPAN: Span = [
  { year: 1900, month: 1, day: 1 },
  { year: 2026, month: 3, day: 9 },
];
const day = (text: string): Day => {
  const [year = 0, month = 0, date = 0] = text.split('-').map(Number);
  return { year, month, day: date };
};

it.each([
  ['2024-2-31', '2024-2-29'],
  ['2023-2-31', '2023-2-28'],
  ['2000-2-31', '2000-2-29'],
  ['1900-2-31', '1900-2-28'],
  ['2025-4-31', '2025-4-30'],
  ['2025-10-31', '2025-10-31'],
  // Future dates are not possible.
  ['2026-3-10', '2026-3-9'],
  ['2026-11-2', '2026-3-2'],
  ['1871-5-5', '1900-5-5'],
])('%s becomes the day %s', (wanted, chosen) => expect(offer(SPAN, day(wanted)).chosen).toEqual(day(chosen)));
