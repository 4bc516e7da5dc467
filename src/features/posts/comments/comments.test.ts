import { expect, it } from 'vitest';
import { G } from '../../../framework';
import { CommentSortType, fetchComments, photosOf } from './comments';

it('shows the picture and the sticker of a comment, but no flood of thousands', () => {
  expect(photosOf({ photo: 'custom/a.png,localGif:b' })).toEqual(['custom/a.png', 'localGif:b']);
  expect(photosOf({ photo: 'custom/a.png,'.repeat(3000) }).length).toBeLessThan(10);
});

it('finds no comments where a server sends nothing instead of an empty list', async () => {
  const commentList = async () => ({ data: { list: undefined, commentCount: 0 } });
  Object.assign(G, { APIClient: { commentList } });
  const query = { postId: 1, currentPage: 1, sort: CommentSortType.NEWEST };
  expect(await fetchComments(query)).toEqual({ list: [], commentCount: 0 });
});
