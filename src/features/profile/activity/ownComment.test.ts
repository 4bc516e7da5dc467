import { expect, it } from 'vitest';
import { subjectOf } from './ownComment';

it('shows the comment that was answered, or else the content of the post', () => {
  const post = { cid: 1, nickname: 'Mia', createAccountId: 9, photo: 'a.png,b.png', title: '', content: '' };
  expect(subjectOf(post, 'a post')).toMatchObject({ author: 9, nickname: 'Mia', text: 'a post', picture: 'a.png' });
  const replyCommentVo = { acccountId: 2, nickname: 'Leo', content: 'Same here.' };
  expect(subjectOf({ ...post, replyCommentVo }, '')).toMatchObject({
    author: 2,
    text: 'Same here.',
    picture: undefined,
  });
});
