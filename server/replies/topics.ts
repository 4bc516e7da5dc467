/*
 * Turns each topic of the world into a record for one reader, and answers the list, search and
 * detail requests from those records, ranked by how many posts that reader may see. Nothing is
 * kept between requests: posts are counted again at each read. Following is the only write; it
 * changes the set of followers on the topic itself, from which the next record takes `isFollow`.
 * The menu of categories is fixed and depends on no reader.
 */
import { holds } from '../../src/data/locale/finding';
import { CFG_ID } from '../../src/data/messages';
import { TOPIC_PAGES, TOPICS } from '../../src/data/requests/circles';
import { timesOf } from '../community/calendar';
import type { Topic } from '../community/circles';
import { inBothLanguages, inReadersLanguage } from '../community/reader';
import { type Call, found, type Reader, type Router } from '../router';
import { pageOf } from './lists';

const { GAMBIT_NOT_EXIST: NO_TOPIC } = CFG_ID.c_msgCode;
const A_POST = 2;
/** Events are about this kind of topic. */
const EVENT = '活动';
const FIRST_SNOW = {
  activityStatus: 1,
  activityIntro: 'Show the first snow of your city. One flake is enough.',
  guideIntro: 'How it began',
  activityImg: 'custom/sign/200x200/events.webp',
  type: A_POST,
};
inBothLanguages(FIRST_SNOW, 'activityIntro', 'guideIntro');

/** The categories of topics; the first contains all. */
const TOPIC_KINDS: readonly { id: number; type: number; gambitCategoryName: string; tag?: string }[] = [
  { id: 1, type: 1, gambitCategoryName: 'Popular' },
  { id: 2, type: 2, gambitCategoryName: 'Hot topics', tag: '热议' },
  { id: 3, type: 2, gambitCategoryName: 'Events', tag: EVENT },
].map((kind) => inBothLanguages(kind, 'gambitCategoryName'));

/**
 * The count covers only posts that `me` may see, so two readers can get different numbers and a
 * different order for the same topics. A post that names several topics counts for each of them.
 */
export function topicRecord(topic: Topic, { world, me }: Pick<Call, 'world' | 'me'>) {
  const { gambitId, gambitName, gambitTypeName, followers, creatorId } = topic;
  const posts = world.posts.all.filter((post) => post.gambitIds.includes(gambitId) && world.posts.isFor(me, post));
  const postCount = posts.length;
  const [from, to] = timesOf(world.eventDays);
  // Spreading `false` adds nothing, so topics of another kind lack the event's fields altogether.
  // For an event, `contentId` is the last visible post in stored order, or undefined if there is
  // none.
  return {
    ...(gambitTypeName === EVENT && {
      ...FIRST_SNOW,
      introStartTime: from,
      introEndTime: to,
      actStartTime: from,
      actEndTime: to,
      contentId: posts.at(-1)?.id,
    }),
    gambitId,
    gambitName,
    gambitTypeName,
    postCount,
    discussCount: postCount,
    isFollow: Number(followers.has(me.id)),
    creatorName: creatorId ? world.faceFor(me, creatorId).nickname : inReadersLanguage({ en: 'Zirvol', zh: '晴果' }),
  };
}

/**
 * The sort works on the new array from `map`, so the world's own order stays as it is and decides
 * between topics with equal counts.
 */
const hottestFirst = (call: Reader) =>
  call.world.circles.topics.map((topic) => topicRecord(topic, call)).sort((a, b) => b.postCount - a.postCount);

/** Topics across all circles. */
export function topics(router: Router): void {
  const { on, reads } = router.community();

  // The tag is needed only for filtering here and is left out of the answer.
  reads(TOPIC_PAGES.getTopicMenu, () => TOPIC_KINDS.map(({ tag: _, ...kind }) => kind));
  reads(TOPIC_PAGES.getTopicList, (call) => {
    // An unknown or missing category has no tag, just like category 1, and so shows every topic.
    // Category 3 keeps only those of the kind in `EVENT`.
    const { tag } = TOPIC_KINDS.find(({ id }) => id === Number(call.body.gambitCategoryId)) ?? {};
    const shown = hottestFirst(call).filter(({ gambitTypeName }) => !tag || gambitTypeName === tag);
    return pageOf(call, shown, ({ gambitId }) => gambitId);
  });
  reads(TOPIC_PAGES.gambitSearch, (call) =>
    hottestFirst(call)
      .filter(({ gambitName }) => holds(gambitName, call.body.gambitName))
      .map((topic) => ({ ...topic, richText: topic.gambitName })),
  );
  reads(TOPIC_PAGES.getGambitDetail, (call) =>
    found(
      hottestFirst(call).find(({ gambitId }) => gambitId === Number(call.body.gambitId)),
      NO_TOPIC,
    ),
  );
  on(TOPIC_PAGES.followTopic, ({ world, me, body }) => {
    const { followers } = found(
      world.circles.topics.find(({ gambitId }) => gambitId === Number(body.gambitId)),
      NO_TOPIC,
    );
    // Without `status` the state is toggled.
    const isWanted = body.status === undefined ? !followers.has(me.id) : !!body.status;
    // Both operations change nothing if the state is already right, so repeating a request with
    // the same `status` has no further effect.
    if (isWanted) followers.add(me.id);
    else followers.delete(me.id);
  });
  // The same for the data model
  reads(TOPICS.receiveList, (call) => {
    const shown = hottestFirst(call).map(
      ({ gambitTypeName: _, postCount: _count, creatorName: _by, ...topic }) => topic,
    );
    // An object lists keys that are whole numbers in ascending order, so the ranking would be lost
    // in the map; `list` carries it.
    const map = Object.fromEntries(shown.map((topic) => [topic.gambitId, topic]));
    return { gambitListTot: { list: shown.map(({ gambitId }) => gambitId), map } };
  });
}
