import { isLong, POST_STATUS } from '../../data/config/posts';
import type { RecordOf } from '../../data/records';
import type { ForwardNote, PostVideo, PostVoice, Tips, Topic } from '../../data/records/posts';
import { G } from '../../framework';
import { isOwnId } from '../../model/account/own';
import type { Id } from '../../model/ids';
import { PostInfoItemCtrl } from '../../model/posts/PostListCtrl';
import { isOnOwnHost } from '../../model/rest/ownHosts';
import type { ShownUser } from '../../ui';
import type { Mention } from '../../ui/texts/mentions';
import { getImage, getText } from './text/html';

/** A post in the feeds: one observable object shared by all lists. */
export type Post = PostInfoItemCtrl;
/** What a post that was loaded separately includes about its author. */
type AuthorData = Pick<
  RecordOf<'IAccountInfo'>,
  'nickname' | 'headImage' | 'headFrame' | 'sex' | 'roleVipList' | 'userBageList' | 'isOnline' | 'voiceRoomBehave'
>;
/** A post or a plain record. */
export type PostRecord = RecordOf<'IPostInfoItem'> & AuthorData;

export type { ForwardNote, PostVideo, PostVoice, Tips, Topic };
export { isLong };

export const topicsOf = (post: PostRecord): readonly Topic[] => post.gambitDtoList ?? [];
export const mentionsOf = (post: PostRecord): readonly Mention[] => post.inviteAccountInfos ?? [];
export const notesOf = (post: PostRecord): readonly ForwardNote[] => post.forwardList ?? [];
/** The comments that a forwarded post shows instead of its own text. */
export const chainOf = (post: PostRecord): readonly ForwardNote[] => (post.isForward ? notesOf(post) : []);
export const videoOf = (post: PostRecord): PostVideo | undefined => post.video ?? undefined;
export const voiceOf = (post: PostRecord): PostVoice | undefined => post.voice ?? undefined;
export const tipsOf = (post: PostRecord): Tips => post.tipListVo ?? {};
/** The original of a forwarded post. */
export const originOf = (post: PostRecord): PostRecord | undefined =>
  post.isForward ? (post.originPost ?? undefined) : undefined;

/** The plain text of a post. */
export const wordsOf = (post: PostRecord): string => (isLong(post) ? getText(post.content).trim() : post.content) ?? '';
/** Whether the post contains any text. */
export const hasWords = (post: PostRecord): boolean => !!(chainOf(post).length || post.title || wordsOf(post));

const DECORATION = 'resource/ui';
/** The pictures of a post, without the app's decorations and what isn't the community's. */
export function picturesOf(post: PostRecord): string[] {
  const inText = isLong(post) ? getImage(post.content) : [];
  const all = inText.length ? inText : (post.photo ?? '').split(',');
  return all.filter((path) => path && !path.includes(DECORATION) && isOnOwnHost(path));
}

const HIDDEN: readonly number[] = [POST_STATUS.deleted, POST_STATUS.blocked];
/** Whether nobody can see the post any more. */
export const isHidden = ({ status }: PostRecord): boolean => HIDDEN.includes(status ?? 1);

export function authorOf(post: PostRecord): ShownUser {
  if (isOwn(post)) return G.accCtrl.accountInfoCtrl;
  const { createAccountId: accountId = '', nickname, headImage } = post;
  const known = post instanceof PostInfoItemCtrl ? post.accountInfoCtrl : undefined;
  return known ?? G.postListMgr.getAccountInfoCtrl(accountId) ?? { accountId, nickname, headImage };
}
export function authorNameOf(post: PostRecord): string {
  const { remarkName, nickname } = authorOf(post);
  return remarkName || nickname || post.nickname || '';
}
export const isOwn = (post: PostRecord): boolean => isOwnId(post.createAccountId);

/** Opens a post on its own page. Other features push "PostDetail" themselves. */
export const openPost = (post: PostRecord, options: object = {}): void =>
  G.moduleMgr.push('PostDetail', { param: { data: post, ...options } });

const TOPIC_FIELDS = ['topic_id_a', 'topic_id_b', 'topic_id_c'];
/** The topics in the format of the statistics: with four or more, the last one takes the third place. */
export const transformTopics = (ids: readonly Id[] | null = []): Record<string, Id> =>
  Object.fromEntries((ids ?? []).map((id, at) => [TOPIC_FIELDS[Math.min(at, TOPIC_FIELDS.length - 1)] ?? '', id]));
/** The post's circle and topics in the format of the statistics. */
export const placeOf = (post: PostRecord): Record<string, Id | undefined> => ({
  circle_id: post.circleId,
  ...transformTopics(post.gambitIdList),
});

const NOT_RECOMMENDED = 7;
/** Reports a press in a feed that has a name in the statistics. */
export function reportClick(post: PostRecord, click_post_type: string, channel_type?: string): void {
  if (!channel_type) return;
  const { id: postId, circleId, postRecommendType, gambitIdList } = post;
  G.biCommunity.event('click_square_post', {
    post_dimensions: postRecommendType || NOT_RECOMMENDED,
    channel_type,
    click_post_type,
    postId,
    circleId,
    ...transformTopics(gambitIdList),
  });
}
