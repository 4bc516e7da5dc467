import { expect, it } from 'vitest';
import { type MenuPlace, type OperatedPost, operationsOf, type Viewer } from './rights';

const THEIRS: OperatedPost = { id: 1, createAccountId: '7' };
const USER: Viewer = { accountId: 8 };
const AUTHOR: Viewer = { accountId: 7 };
const ADMIN_POST = { ...THEIRS, circleAuthorityVo: { isSmallCircleAdmin: 1 } };

it.each<[string, OperatedPost, Viewer, MenuPlace, string]>([
  ['a reader', THEIRS, USER, {}, 'share collect report personalShield'],
  ['the author', THEIRS, AUTHOR, {}, 'share collect del'],
  ['a moderating author in a list', THEIRS, { ...AUTHOR, accountType: 1 }, {}, 'share collect del'],
  ['a moderator in a list', THEIRS, { ...USER, accountType: 1 }, {}, 'share collect shield del report personalShield'],
  [
    'a moderator on the post',
    THEIRS,
    { ...USER, accountType: 1 },
    { from: 'Detail' },
    'share collect shield del sinkPost top essence recommend',
  ],
  [
    'the circle owner',
    THEIRS,
    USER,
    { from: 'Circle', circle: { isMine: 1, type: 1 } },
    'share collect del top essence',
  ],
  [
    'the circle owner, if a manager has hidden the post',
    { ...THEIRS, status: 5 },
    USER,
    { from: 'Circle', circle: { isMine: 1, type: 1 } },
    'share collect del essence sinkPost',
  ],
  [
    'the circle owner, if the hidden post is pinned',
    { ...THEIRS, status: 5, isTop: 1 },
    USER,
    { from: 'Circle', circle: { isMine: 1, type: 1 } },
    'share collect del top essence sinkPost',
  ],
  [
    'the circle owner elsewhere',
    THEIRS,
    USER,
    { circle: { isMine: 1, type: 1 } },
    'share collect report personalShield',
  ],
  [
    'an admin of the circle',
    ADMIN_POST,
    USER,
    { from: 'Detail' },
    'share collect sinkPost postEssence postTop report personalShield',
  ],
])('offers the permitted operations to %s', (_who, post, viewer, place, expected) => {
  expect(operationsOf(post, viewer, place).join(' ')).toBe(expected);
});
