/** Actions on a post. All lists that contain it are notified. */
import { RANKING } from '../../data/config/rankings';
import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';
import { follow } from '../../model/account/follows';
import { withRanking } from '../../ui/community/withRanking';
import { modal } from '../../ui/panels/modal';
import type { LikeParams } from './card/LikeButton';
import { tell } from './changes';
import { authorOf, isOwn, type Post, type PostRecord } from './post';

const OF_THE_POST = 1;
export const likeOf = ({ id: postId, circleId, gambitIdList }: PostRecord): LikeParams => ({
  postId,
  circleId,
  gambitIdList,
  commentId: '',
  likeType: OF_THE_POST,
  likedAccountId: G.accCtrl.data.accountId,
});
/** Shows the like everywhere; the button sends the request. */
export function showLike(post: Post, isLiked: boolean): void {
  if (!!post.isLike === isLiked) return;
  const isLike = Number(isLiked);
  post.setData({ isLike, postLikeCount: Math.max(0, (post.postLikeCount ?? 0) + (isLike ? 1 : -1)) });
}

export const share = (post: Post): void => void modal.show('shareType', { shareInfo: post });

/** `follow_type` is the calling page, for the statistics. */
export async function followAuthor({ createAccountId = '' }: Post, follow_type: number): Promise<boolean> {
  const isDone = await follow(createAccountId, { follow_type });
  if (isDone) tell('follow', { createAccountId, isFollow: 1 });
  return isDone;
}

/** The post with what gifts tell about its author. */
function giftable(post: Post): PostRecord {
  const { nickname, headImage } = authorOf(post);
  return { ...post.data, nickname, headImage };
}

/** Opens the gift panel for the post's author. */
export function openGifts(post: Post, biType: string): void {
  if (isOwn(post)) return void ke.MSG.show(CFG_ID.c_msgCode.GIVE_YOUTSELF_GIFTS_LIMIT);
  G.GiftPanel.show({
    ownerSys: G.GIFT_OWNER_SYS.tip_post,
    receiptID: post.id,
    postData: giftable(post),
    biType,
    onTipped: (rewardNumber) => tell('reward', { id: post.id, rewardNumber }),
  });
}

/** Opens the list of all givers for the post. */
export function openRanking(post: Post): void {
  withRanking({ type: RANKING.postGivers, postId: post.id }, () =>
    G.moduleMgr.push('RewardPostList', { param: giftable(post) }),
  );
}

export const HIDE_AUTHOR = 'personalShield';
/** The field that each operation changes. */
const CHANGED: Readonly<Record<string, keyof PostRecord>> = {
  collect: 'isCollection',
  top: 'isTop',
  essence: 'isEssence',
  recommend: 'isRecommend',
  sinking: 'status',
};
interface OperationOptions {
  from?: string;
  circle?: object;
  change?: (operation: string, value?: unknown) => void;
}
/** Opens a post's menu. */
export function openOperations(post: Post, { from, circle, change }: OperationOptions): void {
  const { accountId, accountType } = G.accCtrl.data;
  modal.show('postOperation', {
    postInfo: post,
    userInfo: { accountId, accountType },
    from,
    circle,
    navigation: G.moduleMgr,
    isNav: true,
    sharePress: () => share(post),
    change(operation: string, value?: unknown) {
      const field = CHANGED[operation];
      // Circles also show pinned posts above their lists.
      if (operation === 'top') ke.send('UPDATE_CIRCLE_Top');
      // The menu itself reloads the lists after hiding an author.
      if (operation !== HIDE_AUTHOR) tell(operation, { id: post.id, ...(field && { [field]: Number(value) }) });
      change?.(operation, value);
    },
  });
}
