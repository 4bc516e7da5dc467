import { POST_STATUS } from '../../data/config/posts';
import { G, ke } from '../../framework';
import { isSame } from '../../model/ids';
import type { Post, PostRecord, Tips } from './post';

/** What any screen tells of a post: "UPDATE_POST_LIST_ITEM" on the app's bus. */
export interface Change {
  operation: string;
  item: PostRecord & { isComment?: boolean; rewardNumber?: number };
}

/** Fields that a change brings as they are. */
const FIELDS: Readonly<Record<string, readonly (keyof PostRecord)[]>> = {
  collect: ['isCollection', 'collectionCount'],
  top: ['isTop'],
  recommend: ['isRecommend'],
  essence: ['isEssence'],
  forward: ['forwardCount'],
  comment: ['commentCount'],
  praise: ['isLike', 'postLikeCount'],
};
/** After these nobody reads the post any more. */
export const isEnd = (operation: string): boolean => operation === 'del' || operation === 'shield';

/** Asks again who gave something for a post, and how much. */
function countTips(post: Post): void {
  G.topTipMgr.receiveList({ postId: post.id }, () => {
    const givers = G.topTipMgr.getSortMbs().map(({ data }) => data);
    const candyNumber = givers.reduce((sum, giver) => sum + (giver.candyNumber ?? 0), 0);
    const tipListVo: Tips = { candyNumber, wasTip: 1, userInfoVos: givers };
    post.setData({ tipListVo });
  });
}

function apply({ operation, item }: Change): void {
  const { id = '' } = item;
  if (operation === 'follow') {
    const { createAccountId, isFollow } = item;
    for (const each of G.postListMgr.getShownPosts()) {
      if (isSame(each.createAccountId, createAccountId)) each.learn({ isFollow });
    }
  }
  if (isEnd(operation)) G.postListMgr.deletePostInfoItem(id);
  const post = G.postListMgr.getShownPost(id);
  // Likes of comments are counted apart.
  if (!post || item.isComment) return;
  if (operation === 'reward') countTips(post);
  if (operation === 'sinking')
    post.learn({ status: item.status === POST_STATUS.open ? POST_STATUS.sunk : POST_STATUS.open });
  const told = (FIELDS[operation] ?? []).filter((field) => item[field] !== undefined);
  post.learn(Object.fromEntries(told.map((field) => [field, item[field]])));
}

export const tell = (operation: string, item: Change['item']): void =>
  ke.send('UPDATE_POST_LIST_ITEM', { operation, item });

/** All lists share their posts: whatever changes in one place shows everywhere. */
export function followChanges(): void {
  ke.hear({ UPDATE_POST_LIST_ITEM: apply });
}
