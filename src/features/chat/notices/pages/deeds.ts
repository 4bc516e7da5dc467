import { G, ke } from '../../../../framework';
import { DEEDS } from '../titles';

type Id = string | number;

interface Comment {
  content?: string;
  photo?: string;
  isDelete?: number;
  replyComment?: Comment;
}
interface Post {
  type?: number;
  id?: Id;
  photo?: string;
  content?: string;
}
/** What somebody did to a post or a comment. */
export interface Deed extends Post {
  status?: number;
  postId?: Id;
  originPostId?: Id;
  isForward?: number;
  originPost?: Post;
  /** 1 visible, 2 deleted, 3 blocked. */
  postStatus?: number;
  anotherId?: Id;
  anotherName?: string;
  remarkName?: string;
  headImage?: string;
  title?: string;
  subTitle?: string;
  video?: { coverPhotoUrl?: string };
  voice?: { timeLength?: number };
  comment?: Comment | null;
  commentId?: Id;
  count?: number;
  itemId?: Id | null;
  date?: number;
}

const LIKED_POST = 0;
const LIKED_OWN_WORDS = [1, 2];
const REPLIED = [4, 5, 6];
const FORWARDED = 7;
const GIFT = 11;
const ABOUT_POST = [LIKED_POST, 3, 9, 10, GIFT];
const ABOUT_COMMENT = [3, ...REPLIED];
const CANDY = 1;

export function actionOf({ status = -1, count, itemId }: Deed): string {
  if (status !== GIFT) return DEEDS[status] ? G.LANG[DEEDS[status]] : '';
  const gift_name = G.dataInfoCtrl.getItemName({ itemId: itemId ?? CANDY });
  return ke.STR.placeholder(G.LANG.send_you_num_candy, { num: count, gift_name });
}

const BADGES: Readonly<Record<number, string>> = {
  ...Object.fromEntries([0, 1, 2].map((status) => [status, 'message_like1'])),
  ...Object.fromEntries([7, 9, 10, 12].map((status) => [status, 'aite_tip'])),
  [GIFT]: 'message_reward1',
};
export const badgeOf = ({ status = -1 }: Deed): string => BADGES[status] ?? 'message_comment1';

const pictureMark = ({ photo }: { photo?: string }): string => (photo ? `[${G.LANG.image}]` : '');
const own = (words: Comment): string => `${G.accCtrl.data.nickname}:${words.content ?? ''}${pictureMark(words)}`;

const LONG_POSTS = [3, 4];
const VIDEO = 5;
function postText({ type = 0, title, subTitle, content }: Deed): string {
  if (LONG_POSTS.includes(type)) return title || subTitle || '';
  return content || (type === VIDEO ? G.LANG.video : G.LANG.image);
}

/** What the deed was done to. */
export function quoteOf(deed: Deed): string {
  const { status = -1, comment } = deed;
  if (LIKED_OWN_WORDS.includes(status)) return comment ? own(comment) : '';
  if (ABOUT_POST.includes(status)) return postText(deed);
  return REPLIED.includes(status) && comment?.replyComment ? own(comment.replyComment) : '';
}

/** What the other one wrote; nothing where they wrote nothing. */
export function wordsOf({ status = -1, comment }: Deed): { text: string; isGone: boolean } | undefined {
  if (!comment || LIKED_OWN_WORDS.includes(status) || status === FORWARDED) return undefined;
  if (comment.isDelete !== 1) return { text: `${comment.content ?? ''}${pictureMark(comment)}`, isGone: false };
  return { text: comment.replyComment ? G.LANG.reply_deleted : G.LANG.comments_deleted, isGone: true };
}

export function thumbnailOf({ isForward, originPost, video, photo }: Deed): string | undefined {
  const pictures = isForward ? originPost?.photo : video?.coverPhotoUrl || photo;
  return pictures?.split(',')[0] || undefined;
}

const DELETED = 2;
const BLOCKED = 3;
/** Why the post can't be opened. */
export function obstacleOf({ postStatus, status = -1, comment }: Deed): string | undefined {
  if (postStatus === DELETED) return G.LANG.moment_has_been_delete;
  if (postStatus === BLOCKED) return G.LANG.chat_share_content_shield;
  return ABOUT_COMMENT.includes(status) && comment?.isDelete === 1 ? G.LANG.comments_deleted : undefined;
}
