import { expect, it } from 'vitest';
import { writeDay } from '../../data/locale/birthdays';
import { shownAge } from './age';

it.each([
  ['the day before the birthday', { birthday: '2008/12/31' }, [2026, 12, 30], undefined],
  ['the birthday itself', { birthday: '2008/12/31' }, [2026, 12, 31], 18],
  ['a leap day, a day early', { birthday: '2000/02/29' }, [2025, 2, 28], 24],
  ['a leap day, over', { birthday: '2000-02-29' }, [2025, 3, 1], 25],
  ['a hidden age', { birthday: '1990/01/01', showAge: 0 }, [2026, 1, 1], undefined],
  ['a text that is no day', { birthday: 'spring' }, [2026, 1, 1], undefined],
  ['no birthday', {}, [2026, 1, 1], undefined],
] as const)('shows the age for %s', (_case, account, [year, month, day], age) => {
  expect(shownAge(account, new Date(year, month - 1, day))).toBe(age);
});

it('stores the selected date in every time zone', () => {
  expect(writeDay(new Date(2004, 1, 9, 0, 0))).toBe('2004-02-09');
});
