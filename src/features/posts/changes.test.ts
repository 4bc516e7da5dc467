import { expect, it } from 'vitest';
import { G } from '../../framework';
import { TestLogin } from '../../model/testing';
import { followChanges } from './changes';
import { postOf } from './feed/postOf';

it('shows on the posts of an author that the user has unfollowed them on their profile', () => {
  new TestLogin();
  followChanges();
  const post = postOf({ id: 7, createAccountId: 9, nickname: 'Ivy', isFollow: 1 });
  G.accCtrl.unFollowOwner({ followedUserId: '9' });
  expect(post.isFollow).toBe(0);
});
