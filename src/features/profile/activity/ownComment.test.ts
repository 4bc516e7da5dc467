import { expect, it } from 'vitest';
import { piecesOf, subjectOf } from './ownComment';

const leo = { accountId: 2, nickname: 'Leo' };
const leona = { accountId: 3, nickname: 'Leona' };

it.each([
  ['nobody', 'just words', [], ['just words']],
  ['one of two places', '@Leo and @Leo', [leo], ['[@Leo]', ' and @Leo']],
  ['both places', '@Leo and @Leo', [leo, leo], ['[@Leo]', ' and ', '[@Leo]']],
  ['a name that begins like another', 'hi @Leona, @Leo!', [leona, leo], ['hi ', '[@Leona]', ', ', '[@Leo]', '!']],
  ['somebody who is not there', 'hi @Tom', [leo], ['hi @Tom']],
])('finds %s', (_case, text, mentions, pieces) => {
  expect(piecesOf(text, mentions).map((piece) => (piece.mention ? `[${piece.text}]` : piece.text))).toEqual(pieces);
});

it('speaks of the answered comment first, else of what the post has to show', () => {
  const post = { cid: 1, nickname: 'Mia', createAccountId: 9, photo: 'a.png,b.png', title: '', content: '' };
  expect(subjectOf(post, 'a post')).toMatchObject({ author: 9, nickname: 'Mia', text: 'a post', picture: 'a.png' });
  const replyCommentVo = { acccountId: 2, nickname: 'Leo', content: 'Same here.' };
  expect(subjectOf({ ...post, replyCommentVo }, '')).toMatchObject({
    author: 2,
    text: 'Same here.',
    picture: undefined,
  });
});
