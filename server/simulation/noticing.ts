import { MINUTE_MS, SECOND_MS } from '../../src/data/durations';
import { anyOf } from '../anyOf';
import type { Post } from '../community/posts';
import { inLanguageOf } from '../community/words';
import type { Account, World } from '../community/world';
import type { SimulatedAction } from '.';
import { isUrgent, languageIn, respond } from './answering';
import { COMMENTS } from './smallTalk';

/** When a post gets its like and its comment, and from when on it is old. */
const LIKED_MS = 25 * SECOND_MS;
const COMMENTED_MS = 70 * SECOND_MS;
const OLD_MS = 10 * MINUTE_MS;

/** The text of a post; long ones contain tags. */
const wordsOf = ({ title, content }: Post): string => `${title} ${content.replace(/<[^<>]*>/g, ' ')}`.trim();

/** An author who deletes a comment wants no other. */
const commented = new WeakSet<Post>();

function comment(world: World, post: Post, author: Account, by: Account): void {
  const { posts } = world;
  const text = wordsOf(post);
  commented.add(post);
  // What somebody only passes on isn't theirs.
  if (!text && !post.voice?.voiceUrl && !post.video && !post.photo) return;
  const earlier = posts.all.filter(({ createAccountId }) => createAccountId === author.id);
  const read = new Map(earlier.flatMap(({ id }) => posts.comments.on(id).map((one) => [one.content, one.createTime])));
  const said = respond(text, COMMENTS, { speaker: by.id, readAt: (line) => read.get(line) ?? 0 });
  posts.comments.publish(by, { postId: post.id, content: inLanguageOf(languageIn([{ text }], author), said) });
}

export const NOTICING = {
  /** Somebody likes a new post of a real user, and somebody else writes a comment. */
  noticePosts: {
    everyMs: 10 * SECOND_MS,
    act(world) {
      const { posts, talks } = world;
      for (const post of posts.all) {
        const age = world.now() - post.createTime;
        const author = world.accounts.get(post.createAccountId);
        if (!author || !world.isReal(author) || age > OLD_MS) continue;
        // Who may be in danger needs words at once, and no like.
        const isPressing = isUrgent([{ text: wordsOf(post) }]);
        if (age < LIKED_MS && !isPressing) continue;
        const isSimulated = (id: number) => !world.isReal({ id });
        const likes = [...post.likes].filter(isSimulated);
        const comments = posts.comments.on(post.id).filter(({ accountId }) => isSimulated(accountId));
        const reader = anyOf(
          [...world.accounts.values()].filter(
            (one) =>
              isSimulated(one.id) &&
              !one.isUserAdmin &&
              !likes.includes(one.id) &&
              talks.mayMeet(author.id, one.id) &&
              posts.isFor(one, post) &&
              !talks.hasBlocked(world.circles.find(post.circleId)?.ownerId ?? 0, one.id),
          ),
        );
        if (!reader) continue;
        if (!likes.length && !isPressing) posts.like(post, reader);
        else if (!comments.length && !commented.has(post) && (isPressing || age >= COMMENTED_MS))
          comment(world, post, author, reader);
      }
    },
  },
} satisfies Record<string, SimulatedAction>;
