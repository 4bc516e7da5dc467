import { expect, it } from 'vitest';
import type { Post } from '../post';
import { dayHeads } from './feeds';

it('shows each date once, and the year only if it is another', () => {
  const days = ['2026-03-05T18:00', '2026-03-05T09:00', '2026-02-05T09:00', '2025-12-31T09:00', '2025-12-31T08:00'];
  const posts = days.map((day) => ({ createTime: new Date(day).getTime() }) as Post);
  const heads = dayHeads(posts, new Date('2026-04-01T00:00'));
  const december = { year: 2025, month: 12, day: '31' };
  expect(posts.map((post) => heads.get(post))).toEqual([
    { month: 3, day: '05' },
    {},
    { month: 2, day: '05' },
    december,
    {},
  ]);
});
