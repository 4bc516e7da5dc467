import { POST_STATUS } from '../../data/config/posts';
import { G, ke } from '../../framework';
import { isOwnId } from '../../model/account/own';
import { type Id, isSame } from '../../model/ids';
import { isEnd } from '../../model/posts/deletedPosts';
import { findParties } from '../../ui/community/findParties';
import { type Post, type PostRecord, type Tips, tipsOf } from './post';

/** A change to a post, as sent with the event "UPDATE_POST_LIST_ITEM". */
export interface Change {
  operation: string;
  item: PostRecord & { isComment?: boolean; rewardNumber?: number };
}

/** Fields that are copied from a change to the post. */
const FIELDS: Readonly<Record<string, readonly (keyof PostRecord)[]>> = {
  collect: ['isCollection', 'collectionCount'],
  top: ['isTop'],
  recommend: ['isRecommend'],
  essence: ['isEssence'],
  forward: ['forwardCount'],
  comment: ['commentCount'],
  praise: ['isLike', 'postLikeCount'],
};

/** Adds a gift to a post's total at once, and the giver when the server has sorted all of them. */
function addGift(post: Post, rewardNumber = 0): void {
  const change = (tips: Tips) => post.setData({ tipListVo: { ...tipsOf(post), ...tips } });
  change({ candyNumber: (tipsOf(post).candyNumber ?? 0) + rewardNumber, wasTip: 1 });
  G.topTipMgr.receiveList({ postId: post.id }, () => {
    change({ userInfoVos: G.topTipMgr.getSortMbs().map(({ data }) => data) });
  });
}

function showFollow(authorId: Id | undefined, isFollow: number | undefined): void {
  for (const each of G.postListMgr.getShownPosts()) {
    if (isSame(each.createAccountId, authorId)) each.setData({ isFollow });
  }
}

function apply({ operation, item }: Change): void {
  const { id = '' } = item;
  if (operation === 'follow') showFollow(item.createAccountId, item.isFollow);
  if (isEnd(operation)) G.postListMgr.deletePostInfoItem(id);
  const post = G.postListMgr.getShownPost(id);
  // Likes of comments have their own count.
  if (!post || item.isComment) return;
  if (operation === 'reward') addGift(post, item.rewardNumber);
  if (operation === 'sinking')
    post.setData({ status: item.status === POST_STATUS.open ? POST_STATUS.sunk : POST_STATUS.open });
  const told = (FIELDS[operation] ?? []).filter((field) => item[field] !== undefined);
  post.setData(Object.fromEntries(told.map((field) => [field, item[field]])));
}

const LOOKS = ['nickname', 'headImage', 'headFrame'] as const;
/** Asks in which parties the authors are, and what they are called now. Notices tell it, but a phone may miss some. */
async function renewAuthors(): Promise<void> {
  const all = [...G.postListMgr.getShownPosts()].flatMap(({ accountInfoCtrl }) => accountInfoCtrl ?? []);
  const authors = [...new Set(all)].filter(({ accountId }) => accountId && !isOwnId(accountId));
  if (!authors.length) return;
  void findParties(authors);
  const question = ke.noteQuestion();
  const ids = authors.flatMap(({ accountId }) => accountId ?? []);
  const people = await G.APIClient.getUsersInfo(ids, false).catch(ke.quietly);
  for (const person of people ?? []) {
    const author = authors.find(({ accountId }) => isSame(accountId, person.accountId));
    const told = LOOKS.filter((field) => person[field] !== undefined).map((field) => [field, person[field]]);
    ke.applyVersion(undefined, () => author?.setData(Object.fromEntries(told)), question);
  }
}

export const tell = (operation: string, item: Change['item']): void =>
  ke.send('UPDATE_POST_LIST_ITEM', { operation, item });

/** All lists share their posts, so a change shows everywhere. */
export function followChanges(): void {
  ke.hear({
    UPDATE_POST_LIST_ITEM: apply,
    PARTY_CLOSED: renewAuthors,
    WS_RECOONTED: renewAuthors,
    FOLLOW_CHANGED: ({ accountId, isFollowed }) => {
      if (isFollowed !== undefined) showFollow(accountId, Number(isFollowed));
    },
  });
}
