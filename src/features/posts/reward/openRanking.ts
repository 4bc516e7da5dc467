import { G } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { PostRecord } from '../post';

const OF_A_POST = 500;
const PAGE = 'RewardPostList';

/** Everybody who gave something for a post. */
export function openRanking(post: PostRecord): void {
  const postId = post.id as Id | undefined;
  const param = 'data' in post ? { ...(post.data as object) } : { ...post };
  G.rankingMgr.sync({ type: OF_A_POST, postId }, () => G.moduleMgr.push(PAGE, { param }));
}
