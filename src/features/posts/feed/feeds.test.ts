import { expect, it } from 'vitest';
import type { Post } from '../post';
import { dayHeads, startsOverFor } from './feeds';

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

it.each([
  ['the newest posts', { from: 'New' }, 'Friend Person Square/New Circle/New Topic/New'],
  ['a circle', { from: 'CircleDetail' }, 'Friend Person Circle/New Circle/Hot Topic/New'],
  ['a task', { from: '' }, 'Friend Person Square/Recommend Square/New Circle/New Topic/New'],
  ['a forwarded post', { isForward: true }, 'Friend Person'],
  ['the page of a deleted post', undefined, 'Friend Person Circle/New Topic/New'],
])('starts over for a post from %s only where its author expects it', (_where, post, expected) => {
  const names = 'Friend Person Visitor Square/Recommend Square/New Circle/New Circle/Hot Topic/New Position/New';
  const feeds = names.split(' ').filter((name) => {
    const [pageName = '', subName] = name.split('/');
    return startsOverFor({ pageName, subName }, post);
  });
  expect(feeds.join(' ')).toBe(expected);
});

it('starts the newest posts over for every new post unless their reader has scrolled down', () => {
  const newest = { pageName: 'Square', subName: 'New' };
  const startsOver = (isAtTop: boolean) => startsOverFor(newest, { from: 'TopicDetail' }, isAtTop);
  expect([startsOver(true), startsOver(false)]).toEqual([true, false]);
});
