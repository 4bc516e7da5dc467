import { HOUR_MS } from '../../src/data/durations';
import type { PostVideo } from '../../src/data/records/posts';
import { CIRCLE_PAGES } from '../../src/data/requests/circles';
import { COMMUNITY_PAGES } from '../../src/data/requests/community';
import { PEOPLE_TO_MEET } from '../../src/data/requests/matches';
import { tagsOf } from '../community/profiles';
import { inBothLanguages } from '../community/reader';
import { playmates } from '../community/whereabouts';
import type { Account, World } from '../community/world';
import type { Router } from '../router';
import { putSign } from '../signs';

const PAGE = 20;
const PHOTO = 1;
const VIDEO = 2;
const VOICE = 3;
const MOST_PICTURES = 4;
/** Older posts give way to the game in which the user is now, or to a greeting. */
const RECENT_MS = 14 * HOUR_MS;

/** The advertisement at the start; a press opens the event. */
const ON_START = {
  id: 61,
  type: 1,
  name: 'Lantern Week',
  img: '',
  showType: 10,
  listActivityType: 0,
  listActivityId: 1,
};
putSign(inBothLanguages(ON_START, 'name'), 'img', 'lanternsPoster', '650x800');

const shortened = ({ videoUrl, coverPhotoUrl, timeLength }: PostVideo) => ({ videoUrl, coverPhotoUrl, timeLength });
/** A user's current activity and parts of their profile. */
function company(world: World, account: Account, sort: number, reader: Account) {
  const posts = world.posts.for(reader).filter(({ createAccountId }) => createAccountId === account.id);
  const pictures = posts.flatMap(({ photo, video }) => [
    ...(video ? [{ type: VIDEO, video: shortened(video) }] : []),
    ...(photo ? photo.split(',').map((each) => ({ type: PHOTO, photo: each })) : []),
  ]);
  const { voiceSign } = world.recordFor(reader, account);
  const latest = posts.find(({ createTime }) => createTime > world.now() - RECENT_MS);
  return {
    sort,
    ...(latest && { postId: latest.id }),
    userTagIdList: tagsOf(account).map(({ tagName }) => tagName),
    selfiePhotoVideoList: [
      ...(voiceSign?.timeLength ? [{ type: VOICE, voiceSign }] : []),
      ...pictures.slice(0, MOST_PICTURES),
    ],
  };
}

/** What the main tabs load when they open. */
export function home(router: Router): void {
  router.reads.on(CIRCLE_PAGES.specialCircleList, () => []);
  router.reads.on(COMMUNITY_PAGES.appAdvertis, ({ world }) => (world.isAnnouncing ? [ON_START] : []));
  router.reads.open(COMMUNITY_PAGES.checkRNVersion, () => ({}));

  /**
   * Shows other users at each start of the app. Those who are talking in a room come first, except friends, who have their
   * own place above this list.
   */
  const seen = new Map<string | undefined, number>();
  router.reads.on(PEOPLE_TO_MEET.players, ({ world, me, headers: { token } }) => {
    const friends = new Set(world.follows.friendsOf(me.id));
    /** The hosts of all parties come first, then the first guest of each. */
    const place = ({ id }: Account): number => {
      const party = !friends.has(id) && world.parties.withUser(id);
      return party ? [...party.seats, ...party.audiences].indexOf(id) : world.accounts.size;
    };
    const others = [...world.accounts.values()].filter(
      (account) => account !== me && account.sex && world.talks.mayMeet(me.id, account.id),
    );
    const busiestFirst = (a: Account, b: Account) => place(a) - place(b);
    others.sort(busiestFirst);
    const from = seen.get(token) ?? 0;
    // After the last users come the first again, so that the list is full after each refresh.
    const shown = [...others.slice(from), ...others.slice(0, from)].slice(0, PAGE).sort(busiestFirst);
    seen.set(token, (from + PAGE) % (others.length || 1));
    const people = playmates(world, shown, me);
    const records = shown.map(
      (account, at) => [account.id, { ...people[account.id], ...company(world, account, at, me) }] as const,
    );
    return { userList_play: { accountInfoMap: Object.fromEntries(records) } };
  });
}
