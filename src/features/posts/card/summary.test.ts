import { beforeEach, expect, it } from 'vitest';
import { PostType } from '../../../data/config/posts';
import { G } from '../../../framework';
import { TestLogin } from '../../../model/testing';
import type { PostRecord } from '../post';
import { summaryOf } from './summary';

beforeEach(() => {
  new TestLogin();
  Object.assign(G, { LANG: { new_trend_tips: 'Look!', image: 'Picture', post_invisible: 'Gone' } });
});

const LONG = { type: PostType.long, title: 'Our trip', content: '<p>By <b>train</b></p>' };
const NOTES = [
  { content: 'Wow', photo: 'a.jpg' },
  { userName: 'Ida', content: 'Look' },
];
const forward = (originPost: PostRecord): PostRecord => ({
  isForward: 1,
  forwardList: NOTES,
  originPost,
});

it.each([
  ['no words', { photo: 'a.jpg' }, 'Look!'],
  ['only a title', { ...LONG, content: '' }, ''],
  ['a title and a text', LONG, 'By train'],
  ['a forwarded long post', forward({ nickname: 'Rose', ...LONG }), 'Wow[Picture]//@Ida:Look//@Rose：Our trip'],
  [
    'a forwarded post that is gone',
    forward({ nickname: 'Rose', content: 'Secret', status: 2 }),
    'Wow[Picture]//@Ida:Look//@Rose：Gone',
  ],
])('sums up a post with %s', (_what, post, words) => expect(summaryOf(post)).toBe(words));
