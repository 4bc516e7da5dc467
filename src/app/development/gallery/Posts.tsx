/*
 * Builds five posts from partial records and lists them with the compact card. SAMPLES holds only
 * what sets each post apart, and postOf adds the id, the time and the author. This happens once
 * when the module loads, so the same controllers are reused whenever the page is drawn.
 */
import type { ReactNode } from 'react';
import { CompactPost } from '../../../features/posts/card/CompactPost';
import type { PostRecord } from '../../../features/posts/post';
import { ScrollView } from '../../../framework/rx';
import { AccountInfoCtrl } from '../../../model';
import { PostInfoItemCtrl } from '../../../model/posts/PostListCtrl';

const HOUR_MS = 3_600_000;
const FILM = { videoUrl: 'custom/clip/720x1280/evening.mp4', coverPhotoUrl: 'custom/clip/720x1280/evening.webp' };
/**
 * Used twice: whole in the original of the forwarded post, and with its content emptied for the
 * post that has only a title.
 */
const LONG = { title: 'A beginner’s guide to board game evenings', type: 3, content: '<p>Invite four friends.</p>' };
const ORIGIN: PostRecord = { id: 9, createAccountId: 5, nickname: 'Olive', ...LONG };

/**
 * The position of a record decides its id and its age, so moving one changes both.
 */
const SAMPLES: readonly PostRecord[] = [
  { content: 'First evening of the year by the sea, and the water was warmer than the wind [ccut]', video: FILM },
  { ...LONG, content: '' },
  { photo: 'custom/scene/800x600/catBox.jpg' },
  { content: 'Listen to this', voice: { voiceUrl: 'custom/voice/9/2.wav', timeLength: 9 } },
  {
    isForward: 1,
    forwardList: [
      { userId: 3, userName: 'Mika', content: 'Who comes along?' },
      { userId: 4, userName: 'Noah', content: 'Me!' },
    ],
    originPost: ORIGIN,
  },
];

/**
 * Index 0 becomes a post one hour old, index 4 one of five hours. The fields are spread last, so a
 * record with its own id or createTime would override these.
 */
function postOf(fields: PostRecord, id: number): PostInfoItemCtrl {
  const post = new PostInfoItemCtrl();
  post.setData({ id, createTime: Date.now() - (id + 1) * HOUR_MS, ...fields });
  // Every post gets its own author controller, though with equal data, so a change to one author
  // isn't shared with the others.
  post.accountInfoCtrl = new AccountInfoCtrl();
  post.accountInfoCtrl.setData({ accountId: 1001, nickname: 'Luna', sex: 2 });
  return post;
}
const POSTS = SAMPLES.map(postOf);

/** Posts as a reader has collected them: with a film, only a title, only a picture, a voice, and forwarded. */
export const Posts = (): ReactNode => (
  <ScrollView style={{ flex: 1 }}>
    {POSTS.map((post) => (
      <CompactPost key={post.id} data={post} />
    ))}
  </ScrollView>
);
