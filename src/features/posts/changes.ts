import { POST_STATUS } from '../../data/config/posts';
import { G, ke } from '../../framework';
import type { AccountInfoCtrl } from '../../model';
import { type Id, isSame } from '../../model/ids';
import { isEnd } from '../../model/posts/deletedPosts';
import { findParties } from '../../ui/community/findParties';
import { isOwn, type Post, type PostRecord, type Tips, tipsOf } from './post';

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

const othersPosts = (): Post[] => [...G.postListMgr.getShownPosts()].filter((post) => !isOwn(post));
const authorsOf = (posts: readonly Post[]): AccountInfoCtrl[] => [
  ...new Set(posts.flatMap(({ accountInfoCtrl }) => accountInfoCtrl ?? [])),
];
/** Asks in which parties the authors are, and what they are called now. Notices tell it, but a phone may miss some. */
async function renewAuthors(): Promise<void> {
  const posts = othersPosts();
  const authors = authorsOf(posts);
  void findParties(authors);
  // Whatever its parameter is called, servers know people by their uid here.
  const uids = [...new Set(posts.flatMap(({ userUid }) => userUid ?? []))];
  if (!uids.length) return;
  const question = ke.noteQuestion();
  const people = await G.APIClient.getUsersInfo(uids, false).catch(ke.regardless(() => []));
  for (const author of authors) {
    const { nickname, headImage } = people.find(({ accountId }) => isSame(accountId, author.accountId)) ?? {};
    const told = { ...(nickname && { nickname }), ...(headImage && { headImage }) };
    ke.applyVersion(undefined, () => author.setData(told), question);
  }
}
function dropParty(roomId: Id): void {
  for (const author of authorsOf(othersPosts())) {
    if (isSame(author.roomId, roomId)) author.setData({ voiceRoomBehave: {} });
  }
}

export const tell = (operation: string, item: Change['item']): void =>
  ke.send('UPDATE_POST_LIST_ITEM', { operation, item });

/** All lists share their posts, so a change shows everywhere. */
export function followChanges(): void {
  ke.hear({
    UPDATE_POST_LIST_ITEM: apply,
    PARTY_CLOSED: dropParty,
    WS_RECOONTED: renewAuthors,
    FOLLOW_CHANGED: ({ accountId, isFollowed }) => {
      if (isFollowed !== undefined) showFollow(accountId, Number(isFollowed));
    },
  });
}
