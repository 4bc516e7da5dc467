import { INTERACTION, REPLIES } from '../../../../data/config/notices';
import { isLong, POST_STATUS, PostType } from '../../../../data/config/posts';
import type { ForwardNote } from '../../../../data/records/posts';
import type { Interaction, QuotedComment } from '../../../../data/requests/notices';
import { G, ke } from '../../../../framework';
import type { Id } from '../../../../model/ids';
import { ACTIONS } from '../titles';
import { textOf } from './html';

const { likePost, likeComment, likeReply, comment: commented, forward, gift } = INTERACTION;
const { mention, mentionInComment, mentionInForward } = INTERACTION;
const LIKED_OWN_WORDS: readonly number[] = [likeComment, likeReply];
const ABOUT_POST: readonly number[] = [likePost, commented, mention, mentionInComment, gift];
const ABOUT_COMMENT = [commented, ...REPLIES];
const CANDY = 1;

/** Long posts come as HTML; a row shows their text and their first picture. */
export function prepare(interaction: Interaction): Interaction {
  const post = (interaction.isForward && interaction.originPost) || interaction;
  if (!isLong(post)) return interaction;
  const read = { photo: G.picturesOf(post).join(','), subTitle: textOf(post.content) };
  return post === interaction ? { ...interaction, ...read } : { ...interaction, originPost: { ...post, ...read } };
}

export function actionOf({ status = -1, count, itemId }: Interaction): string {
  if (status !== gift) return ACTIONS[status] ? G.LANG[ACTIONS[status]] : '';
  const gift_name = G.dataInfoCtrl.getItemName({ itemId: itemId ?? CANDY });
  return ke.STR.placeholder(G.LANG.send_you_num_candy, { num: count, gift_name });
}

const BADGES: Readonly<Record<number, string>> = {
  ...Object.fromEntries([likePost, likeComment, likeReply].map((status) => [status, 'message_like1'])),
  ...Object.fromEntries([forward, mention, mentionInComment, mentionInForward].map((status) => [status, 'aite_tip'])),
  [gift]: 'message_reward1',
};
export const badgeOf = ({ status = -1 }: Interaction): string => BADGES[status] ?? 'message_comment1';

const marked = ({ content = '', photo }: Pick<ForwardNote, 'content' | 'photo'>): string =>
  content + (photo ? `[${G.LANG.image}]` : '');
const own = (words: QuotedComment): string => `${G.accCtrl.data.nickname}:${marked(words)}`;

/** The comments at each forwarding, if the notice is about nothing else. */
export function forwardingsOf({ isForward, status = -1, postStatus, forwardList = [], content }: Interaction) {
  if (!isForward || (status !== forward && status !== mentionInForward)) return undefined;
  return postStatus === POST_STATUS.open ? forwardList : [{ content }];
}
const inOneLine = ([first, ...earlier]: readonly ForwardNote[]): string =>
  marked(first ?? {}) + earlier.map((said) => `//@${said.userName}:${marked(said)}`).join('');

function postText({
  type = 0,
  title,
  subTitle,
  content,
  isForward,
  forwardList = [],
  postStatus,
}: Interaction): string {
  if (isForward && forwardList.length && postStatus !== POST_STATUS.blocked) return inOneLine(forwardList);
  if (isLong({ type })) return title || subTitle || '';
  return content || { [PostType.short]: G.LANG.image, [PostType.video]: G.LANG.video }[type] || '';
}

/** The quoted post or comment. */
export function quoteOf(interaction: Interaction): string {
  const { status = -1, comment } = interaction;
  if (LIKED_OWN_WORDS.includes(status)) return comment ? own(comment) : '';
  if (ABOUT_POST.includes(status)) return postText(interaction);
  return REPLIES.includes(status) && comment?.replyComment ? own(comment.replyComment) : '';
}

/** The other user's text, if there is any. */
export function wordsOf({ status = -1, comment }: Interaction): QuotedComment | undefined {
  return !comment || LIKED_OWN_WORDS.includes(status) || status === forward ? undefined : comment;
}
export const isDeleted = ({ isDelete }: QuotedComment): boolean => isDelete === 1;

export function thumbnailOf({ isForward, originPost, video, photo }: Interaction): string | undefined {
  const pictures = isForward ? originPost?.photo : video?.coverPhotoUrl || photo;
  return pictures?.split(',')[0] || undefined;
}

/** The length of a post's voice recording, in seconds. */
export const voiceLengthOf = ({ type, voice }: Interaction): number | undefined =>
  type === PostType.voice && voice ? Number(voice.timeLength ?? 0) : undefined;

/** The post to open; for a forwarded one, the original. */
export const placeOf = ({ status, postId, originPostId }: Interaction): Id | undefined =>
  (status === forward && originPostId) || postId;

/** Why the post can't be opened; undefined if it can. */
export function whyClosed({ postStatus, status = -1, comment }: Interaction): string | undefined {
  if (postStatus === POST_STATUS.deleted) return G.LANG.moment_has_been_delete;
  if (postStatus === POST_STATUS.blocked) return G.LANG.chat_share_content_shield;
  return ABOUT_COMMENT.includes(status) && comment && isDeleted(comment) ? G.LANG.comments_deleted : undefined;
}
