import { POKE } from '../../src/data/config/partnerGame';
import { folded, holds } from '../../src/data/locale/finding';
import { CFG_ID } from '../../src/data/messages';
import { FRIEND_PAGES, type OfUser } from '../../src/data/requests/friends';
import { isHiddenFrom } from '../community/accountRecords';
import { PRIVATE, roomIdOf } from '../community/messages';
import { inBothLanguages } from '../community/reader';
import { inLanguageOf, type Words } from '../community/words';
import type { Account } from '../community/world';
import { type Call, DENIED, found, type Reader, Refusal, type Router } from '../router';
import type { Arrived } from '../rowTypes';
import { highlight, type Page, pageOf } from './lists';

/** Names of characters in games. */
const ROLES = ['Riddlemaster', 'Second Thoughts', 'Moat Monster', 'Candlewick', 'Duke of Naps'];

/** The rows of the share panel; "More" behind them leads to all friends. */
const QUICK_SHARES = 20;

/** What a nudge says in the conversation that it begins. */
const NUDGE: Words<string> = { en: 'Poke! 👉', zh: '戳一戳 👉' };

/** A user with their relation to the reader. */
export function personRecord(account: Account, { world, me }: Pick<Call, 'world' | 'me'>) {
  const relation = world.follows.relation(me.id, account.id);
  return {
    ...world.infoFor(me, account),
    ...world.bonds.nearness(me.id, account.id),
    userId: account.id,
    followedUserId: account.id,
    remarkName: me.remarks[account.id],
    followStatus: relation,
    isFollow: relation,
    userFollow: relation % 2,
    followed: Number(relation === 3),
  };
}

/** One page of users. */
const people = <Person extends { userId: number }>(call: Call<Page>, all: readonly Person[]): Person[] =>
  pageOf(call, all, ({ userId }) => userId);
const records = (call: Reader, ids: readonly number[]) =>
  call.world.whoOf(ids).map((account) => personRecord(account, call));
const owner = ({ me, body }: Call<Arrived<OfUser>>): number => Number(body.userId ?? me.id);
const others = ({ world, me }: Reader): Account[] =>
  world.whoOf([...world.accounts.keys()]).filter((one) => one !== me && world.faceFor(me, one).nickname);
const mutual = (call: Reader) => records(call, call.world.follows.friendsOf(call.me.id));
/** The friends with whom the user has talked last; all others are in the list of friends. */
function lastTalkedTo({ world, me }: Reader): number[] {
  const times = new Map(world.messages.of(me.uid).map(({ id, lastMsg }) => [id, lastMsg?.sms ?? 0]));
  const lastTalk = ({ uid }: Account) => times.get(roomIdOf(`${PRIVATE}:${me.uid},${uid}`)) ?? 0;
  const friends = world.whoOf(world.talks.friendsOf(me.id)).sort((a, b) => lastTalk(b) - lastTalk(a));
  return friends.slice(0, QUICK_SHARES).map(({ id }) => id);
}
/**
 * Those with the text in their name: in the one that the reader has given them, or in their nickname; also by their number.
 * First whoever is called exactly so, then friends and other followed users, then names that begin with it.
 */
export function peopleNamed({ world, me }: Pick<Call, 'world' | 'me'>, all: readonly Account[], text = '') {
  const wanted = folded(text);
  const found = all.flatMap((person) => {
    const isNumber = String(person.id) === wanted;
    const names = [me.remarks[person.id], world.faceFor(me, person.id).nickname];
    const name = names.find((each) => each && (isNumber || holds(each, text)));
    if (!name) return [];
    const isExact = isNumber || folded(name) === wanted;
    const isFollowed = world.follows.has(me.id, person.id);
    const signs = [
      isExact,
      isFollowed && world.follows.has(person.id, me.id),
      isFollowed,
      folded(name).startsWith(wanted),
    ];
    return { person, name, likelihood: signs.reduce((sum, isTrue) => 2 * sum + Number(isTrue), 0) };
  });
  return found.sort((one, other) => other.likelihood - one.likelihood);
}
const matching = (call: Reader, text = '') =>
  peopleNamed(call, others(call), text).map(({ person, name }) => ({
    ...personRecord(person, call),
    highLightName: highlight(name, text),
  }));

/** Friends and suggestions. */
export function friends(router: Router): void {
  const { on, reads } = router.community();

  /** Nothing for those whom the owner has blocked. */
  const listOf = (call: Call<Arrived<OfUser>>, list: (id: number) => readonly number[]) =>
    people(call, isHiddenFrom(call.world, call.me, owner(call)) ? [] : records(call, list(owner(call))));
  reads(FRIEND_PAGES.myFollow, (call) => listOf(call, (id) => call.world.follows.of(id)));
  reads(FRIEND_PAGES.myFans, (call) => listOf(call, (id) => call.world.follows.fansOf(id)));
  reads(FRIEND_PAGES.followStatus, (call) => call.world.follows.relation(call.me.id, Number(call.body.userId)));
  reads(FRIEND_PAGES.mutualFollow, (call) => people(call, mutual(call)));
  reads(FRIEND_PAGES.getFastShareFriends, (call) => records(call, lastTalkedTo(call)));

  reads(FRIEND_PAGES.searchAiteFriend, (call) => people(call, matching(call, call.body.keyword)));
  reads(FRIEND_PAGES.searchFriend, (call) => people(call, matching(call, call.body.searchCriteria)));

  // Players of the same games, who can be nudged

  const poked = router.remember('poked players', new Set<string>());
  /** Some users can be nudged, others followed. */
  const approachOf = ({ world, me }: Reader, { id }: Account): number => {
    if (poked.has(`${me.id} ${id}`)) return POKE.done;
    return id % 2 ? POKE.possible : world.follows.relation(me.id, id);
  };
  const strangers = (call: Reader) =>
    others(call)
      .filter(({ id }) => !call.world.follows.has(call.me.id, id) && call.world.talks.mayMeet(call.me.id, id))
      .map((account) => {
        const roleName = ROLES[account.id % ROLES.length];
        const { intimacy } = call.world.bonds.nearness(call.me.id, account.id);
        const player = { id: account.id, roleName, intimacy, status: approachOf(call, account) };
        return inBothLanguages({ ...call.world.recordFor(call.me, account), ...player }, 'roleName');
      });
  reads(FRIEND_PAGES.getRecommendFriend, (call) => strangers(call).slice(0, 9));
  reads(FRIEND_PAGES.getMoreRecommend, (call) => {
    const [currentPage, pageSize] = ['currentPage', 'pageSize'].map(
      (name) => Number(call.query.get(name)) || undefined,
    );
    return { gameFriend: pageOf({ ...call, body: { currentPage, pageSize } }, strangers(call), ({ id }) => id) };
  });
  reads(FRIEND_PAGES.getRecommendFocusOn, (call) =>
    strangers(call)
      .slice(-8)
      .map((person) => ({ ...person, status: 0 })),
  );
  on(FRIEND_PAGES.pokeFriend, ({ world, me, body }) => {
    const player = found(world.whoOf([Number(body.accountIdTo)])[0], CFG_ID.c_msgCode.USER_NOT_EXIST);
    const deed = `${me.id} ${player.id}`;
    // Who has heard no answer nudges again.
    if (poked.has(deed)) return;
    if (!world.bans.mayChat(me)) throw new Refusal(DENIED);
    poked.add(deed);
    world.talks.write(me, player, 'TEXT', inLanguageOf(player, NUDGE));
    world.tasks.did(me.id, 'talk');
  });
  /** Whether friends have posted since the last visit; the request without parameters marks the visit. */
  const looked = router.remember('looks at friends', new Map<number, number>());
  reads(FRIEND_PAGES.circleUpdateRemind, ({ world, me, method }) => {
    if (method === 'POST') return void looked.set(me.id, world.now());
    const since = looked.get(me.id) ?? 0;
    return world.posts.all.some(
      (post) =>
        post.createTime > since && world.follows.has(me.id, post.createAccountId) && world.posts.isFor(me, post),
    );
  });
}
