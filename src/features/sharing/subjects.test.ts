import { beforeEach, expect, it, vi } from 'vitest';
import { G } from '../../framework';
import { fillG } from '../../framework/testing';
import { PostInfoItemCtrl } from '../../model/posts/PostListCtrl';
import { picturesOf } from '../posts/post';
import { shareWith } from './share';
import { subjectOf } from './subjects';

const LONG = 3;
beforeEach(() => {
  fillG({
    LANG: { post_shareType_copy_tip_one: 'says ', post_shareType_copy_tip_two: 'Look!' },
    appInfo: { isCN: true },
    ImagePathUtil: { getRealImagePath: (path?: string) => (path ? `host/${path}` : '') },
    postListMgr: { getAccountInfoCtrl: () => ({ data: { nickname: 'Ivy' } }) },
    picturesOf,
  } as unknown as Parameters<typeof fillG>[0]);
});

it.each([
  ['a short post', { photo: 'a.png,b.png' }, 'host/a.png'],
  ['a film', { photo: 'a.png', video: { coverPhotoUrl: 'still.png' } }, 'host/still.png'],
  ['a long post, in its text', { type: LONG, content: '<div>Hi</div><img src="in.png">' }, 'host/in.png'],
  ['a forward, of what it passes on', { photo: 'a.png', isForward: 1, originPost: { photo: 'o.png' } }, 'host/o.png'],
  ['a post without one', { content: 'Words' }, undefined],
])('shows the picture of %s', (_case, post, picture) => {
  expect(subjectOf({ id: 7, ...post }).picture).toBe(picture);
});

it('copies a text by which the app finds the post, without data of the sender', () => {
  const post = new PostInfoItemCtrl();
  post.setData({ id: 7, title: 'Two skies', isLike: 1, recommendTime: 5, originPost: { id: 6, isLike: 1 } });
  const asked = vi.fn();
  const subject = subjectOf(post, asked);
  expect(subject.copy('https://link')).toBe('Ivy says %7%，https://link，Look!');
  expect(JSON.parse(subject.content)).toEqual({ id: 7, title: 'Two skies', nickname: 'Ivy', originPost: { id: 6 } });
  subject.shareState?.(true);
  expect(asked).toHaveBeenCalledWith(true);
});

it('sends a note that was lost on the way without sharing everything again', async () => {
  const isSent = [true, false, true];
  const said: unknown[] = [];
  const sendShare = async ({ messageType }: { messageType: string }) => {
    said.push(messageType);
    return !!isSent.shift();
  };
  const subject = { ...subjectOf({ id: 7, content: 'Words' }), record: async () => {} };
  const APIClient = { postSharePushMsg: async () => {} };
  Object.assign(G, { sendShare, APIClient, accCtrl: { data: {} }, biCommunity: { event() {} } });
  const share = () => shareWith(subject, { uid: 'u2', accountId: 2 }, 'For you');
  expect([await share(), await share(), said]).toEqual([false, true, [subject.kind, 'TEXT', 'TEXT']]);
});
