import type { Id } from '../ids';
import { dayOf, isWithin } from './calendar';
import type { World } from './world';

/** The reactions to somebody's posts, the number of their posts, and the number of their replies. */
export type Counts = [affect: number, posts: number, replies: number];
export const AFFECT = 0;

/** The activity in a circle on the days before today. */
function deedsIn({ posts, now }: World, circleId: Id | undefined, days: number): Map<number, Counts> {
  const today = dayOf(now());
  const counts = isWithin([today - days, today - 1]);
  const deeds = new Map<number, Counts>();
  const add = (id: number, kind: 0 | 1 | 2): void => {
    const own = deeds.get(id) ?? [0, 0, 0];
    own[kind] += 1;
    deeds.set(id, own);
  };
  const there = new Map(posts.all.filter((post) => post.circleId === Number(circleId)).map((post) => [post.id, post]));
  for (const post of there.values()) {
    if (counts(post.createTime)) add(post.createAccountId, 1);
    for (const fan of post.likes) if (counts(posts.likedAt(post, fan))) add(post.createAccountId, AFFECT);
  }
  for (const { postId, accountId, createTime } of posts.comments.all) {
    const post = there.get(postId);
    if (!post || !counts(createTime)) continue;
    add(accountId, 2);
    add(post.createAccountId, AFFECT);
  }
  return deeds;
}

/** A circle's most active members by one of the counts, the best first. */
export const talentsOf = (
  world: World,
  circleId: Id | undefined,
  kind: 0 | 1 | 2,
  days: number,
): [accountId: number, counts: Counts][] =>
  [...deedsIn(world, circleId, days)]
    .filter(([id, counts]) => counts[kind] && !world.isGone(id))
    .sort(([, one], [, other]) => other[kind] - one[kind]);
