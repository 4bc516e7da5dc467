/*
 * Serves profiles, follows, remarks, settings and bans. Most handlers turn an id from the request
 * into an account with find, which refuses unknown users, and then read or change it through
 * world. What a profile shows depends on who reads it: profile compares the account with the
 * reader and leaves out or adds parts. Follow requests share one helper, which changes the
 * relation first and reports it afterwards. Changes to remarks and settings are written straight
 * to the caller's own account.
 */
import { CFG_ID } from '../../src/data/messages';
import { ACCOUNT, ACCOUNT_PAGES, PEOPLE, SUPER_ADMIN, USER_TAGS } from '../../src/data/requests/accounts';
import { CHECKS, COMMON, GUIDE_SEEN } from '../../src/data/requests/community';
import { MATCHES, PEOPLE_TO_MEET } from '../../src/data/requests/matches';
import { ownRecord } from '../community/accountRecords';
import { gradeOf, progressOf } from '../community/levels';
import { TAG_TYPES, tagsOf } from '../community/profiles';
import { playmates } from '../community/whereabouts';
import { isRude } from '../community/words';
import type { Account, World } from '../community/world';
import { type Call, Refusal, type Router } from '../router';

const { SENSITIVE_WORD: RUDE, USER_NOT_EXIST } = CFG_ID.c_msgCode;
const LATEST = '1';
/**
 * The weight of the second direction in followStatus, chosen so that the sum stays unambiguous: 0
 * for neither, 1 if the reader follows the user, 2 if the user follows the reader, 3 for both.
 */
const FOLLOWS_BACK = 2;
/** The roles of a circle's owner and of a helper. */
const OWNER = 2;
const HELPER = 1;
/** The source of a new friendship; any other value means the community. */
const FROM_CHAT = 0;
/** How many strangers are shown in rooms, besides friends. */
const SOME = 6;

/**
 * The id may be a string, a number or missing, hence the unknown type. Number makes NaN of a
 * missing one, and when whoOf returns nobody the request ends with USER_NOT_EXIST. Callers can
 * therefore use the result without testing it.
 */
function find(world: World, id: unknown): Account {
  const [account] = world.whoOf([Number(id)]);
  if (!account) throw new Refusal(USER_NOT_EXIST);
  return account;
}

/** Shows a red dot at the earnings; 1 would mark the whole page as new. */
const EARNED = 2;

/**
 * Gives one of two shapes: a short one if the account has blocked the reader, otherwise the full
 * one, with extra counters when people look at themselves. The test for the latter compares
 * objects, not ids, so both arguments must be the very account objects that world holds.
 */
function profile(world: World, account: Account, reader: Account) {
  const { follows, posts } = world;
  const common = {
    id: account.id,
    vostaId: String(account.id),
    isBlockedUser: world.bans.of(account).isBanUser,
    followStatus:
      Number(follows.has(reader.id, account.id)) + FOLLOWS_BACK * Number(follows.has(account.id, reader.id)),
  };
  const person = world.people([account], reader)[account.id];
  // Returns before any counting, so a blocked reader gets no counts, tags or circles.
  if (world.talks.hasBlocked(account.id, reader.id)) return { ...common, accountInfo: person };
  // As in their lists, without deleted accounts.
  const fansCount = world.whoOf(follows.fansOf(account.id)).length;
  const followCount = world.whoOf(follows.of(account.id)).length;
  // Goes through the posts of the whole community for each profile. The likes are summed over the
  // user's own posts: two posts with 3 and 2 likes give a likeCount of 5.
  const own = posts.all.filter(({ createAccountId }) => createAccountId === account.id);
  const likeCount = own.reduce((sum, { likes }) => sum + likes.size, 0);
  // Spreading false adds no keys, so the private parts are missing from other people's profiles
  // instead of being empty. The level counter is the grade reached minus the grades claimed: grade
  // 5 with 3 claimed shows 2.
  return {
    ...common,
    fansCount,
    followCount,
    ...account.verified,
    userTags: tagsOf(account),
    circleList: world.circles.circles
      .filter(({ ownerId, helperIds }) => ownerId === account.id || helperIds?.has(account.id))
      .map(({ circleId, name, icon, ownerId }) => {
        // Ownership is tested first, so an owner who is also listed among the helpers still
        // appears as the owner.
        const userType = ownerId === account.id ? OWNER : HELPER;
        return { circleId, name, icon, userType };
      }),
    ...(reader === account && account.orgId && { orgId: account.orgId, isPerformers: 1 }),
    dynamicCount: own.length,
    gameUserBehaviorVo: person?.gameUserBehaviorVo,
    ...(reader === account && {
      taskCenterUnclaimedCount: world.tasks.unclaimed(account.id),
      levelCenterUnclaimedCount: gradeOf(account.points) - account.claimedGrades.size,
      mineEarningsCornerMarkers: world.payouts.hasNews(account) ? EARNED : 0,
    }),
    accountInfo: {
      ...person,
      fansCount,
      followCount,
      likeCount,
      hiddenStatus: Number(posts.hides(reader.id, account.id)),
    },
  };
}

/** Two digits: whether the user follows the reader, and the reader the user. */
const standing = ({ follows }: World, reader: number, other: number): number =>
  Number(follows.has(reader, other)) + 10 * Number(follows.has(other, reader));

/** Profiles, follows and personal settings. */
export function people(router: Router): void {
  const { on, reads } = router.community();

  for (const request of [PEOPLE.details, PEOPLE.summary]) {
    // Without a userId the reader's own profile is meant.
    reads(request, ({ world, me, body }) => ({ userInfoGet: profile(world, find(world, body.userId ?? me.id), me) }));
  }
  reads(ACCOUNT.syscUserInfo, ({ me }) => ({ accTot: { data: ownRecord(me) } }));

  // The common path of the four follow requests, which differ only in where they find the id and
  // in the direction of the change.
  const follow = ({ world, me }: Pick<Call, 'world' | 'me'>, id: unknown, isFollowing: boolean) => {
    const whom = find(world, id);
    world.follow(me, whom, isFollowing);
    // Asks for a greeting only when the new follow makes the relation mutual.
    if (isFollowing && world.follows.has(whom.id, me.id)) world.talks.greet(me, whom);
    // Read after the change, so it shows the new state. The units stand for me following them, the
    // tens for them following me: 1, 10, or 11 for both.
    const followResult = standing(world, me.id, whom.id);
    return { dataInfoTot: { targetAccountId: whom.id }, accTot: { data: { followResult } } };
  };
  on(PEOPLE.follow, (call) => follow(call, call.body.followedUserId, true));
  on(PEOPLE.unfollow, (call) => follow(call, call.body.followedUserId, false));
  // Only the first id of the list is used. If the list is missing or empty, find gets undefined
  // and refuses.
  on(PEOPLE.followByVostaId, (call) => follow(call, call.body.targetVostaIdList?.[0], true));
  on(PEOPLE.unfollowByVostaId, (call) => follow(call, call.body.targetVostaIdList?.[0], false));
  reads(ACCOUNT.getFollowInfoByVostaIds, ({ world, me, body }) => {
    // The ids are not passed through find, so one unknown user doesn't spoil the answer for the
    // others.
    const map = (body.targetVostaIdList ?? []).map((id) => [id, standing(world, me.id, Number(id))] as const);
    return { accTot: { data: { followInfoMap: Object.fromEntries(map) } } };
  });
  reads(PEOPLE_TO_MEET.friends, ({ world, me }) => {
    const friends = world.whoOf(world.talks.friendsOf(me.id));
    // A friend counts as playing as soon as one of the values in whereabouts is set.
    const playing = friends.filter(({ id }) => Object.values(world.whereabouts(id, me)).some(Boolean));
    const namesOnly = Object.fromEntries(friends.map(({ id: accountId }) => [accountId, { accountId }]));
    const others = [...world.accounts.values()].filter((account) => account !== me && !friends.includes(account));
    // Strangers must be in a party and be allowed to meet the reader; the list is cut to SOME only
    // after this, so that the places go to people who qualify.
    const talking = others.filter(({ id }) => world.parties.withUser(id) && world.talks.mayMeet(me.id, id));
    // The order of the spreads matters: a playing friend's full record replaces the bare accountId
    // entered for every friend before it.
    return {
      // Of the others the app only needs to know who they are, so that it asks again once they play.
      userList: { accountInfoMap: { ...namesOnly, ...playmates(world, playing, me) } },
      userList_room: { accountInfoMap: playmates(world, talking.slice(0, SOME), me) },
    };
  });

  on(PEOPLE.setRemark, ({ me, body, world }) => {
    // Keys are stored as strings, and a missing name is stored as an empty one. The change is
    // announced after the new remark is in place, and the reply contains the whole map.
    me.remarks[String(body.accountId)] = String(body.remarkName ?? '');
    world.talks.announceChange(me);
    return { dataInfoTot: { remarkMap: me.remarks } };
  });
  router.reads.on(ACCOUNT_PAGES.configPrivacy, ({ me }) => me.settings);
  on(ACCOUNT.userUpdateConfig, ({ me, body }) => {
    // Values that aren't numbers are skipped silently, so other fields of the body don't end up
    // among the settings. The reply shows what was really kept.
    for (const [name, value] of Object.entries(body)) if (typeof value === 'number') me.settings[name] = value;
    return { accTot: { data: ownRecord(me) } };
  });
  reads(ACCOUNT.setLastVersion, () => ({ dataInfoTot: { versionRedDot: 0, lastVersion: LATEST } }));

  for (const request of [CHECKS.words, CHECKS.partyWords]) {
    reads(request, ({ body }) => {
      if (isRude(body.content)) throw new Refusal(RUDE);
      return {};
    });
  }

  reads(USER_TAGS.receiveList, () => ({
    userTagList: { map: Object.fromEntries(TAG_TYPES.map((type) => [type.id, type])) },
  }));

  reads(SUPER_ADMIN.getSuperAdminInfo, ({ world, body }) => ({
    superAdminInfo: world.bans.of(find(world, body.accountId)),
  }));
  on(SUPER_ADMIN.banParty, ({ world, me, body }) => {
    // The ban comes first and the record is read afterwards, so the reply shows the state after
    // the change. The two requests below keep the same order.
    world.bans.shutOutOfParties(me, body.accountId);
    return { superAdminInfo: world.bans.of(find(world, body.accountId)) };
  });
  on(SUPER_ADMIN.banUser, ({ world, me, body }) => {
    world.bans.shutOut(me, body.accountId);
    return { superAdminInfo: world.bans.of(find(world, body.accountId)) };
  });
  on(SUPER_ADMIN.banPvtChat, ({ world, me, body }) => {
    // The number 0 mutes in chats; any other value, a missing one included, mutes in the
    // community.
    world.bans.mute(me, body.accountId, body.banType === FROM_CHAT ? 'chat' : 'community');
    return { superAdminInfo: world.bans.of(find(world, body.accountId)) };
  });

  on(GUIDE_SEEN, ({ me }) => {
    me.settings.circleGuideShow = 0;
    return { dataInfoTot: { circleGuideShow: 0 } };
  });

  // Accepted without any effect.
  for (const request of [ACCOUNT.setUserPosition, COMMON.messageSwitch, MATCHES.chatPageDataCollection]) {
    on(request, () => ({}));
  }
  router.reads.on(ACCOUNT_PAGES.getUserInfo, ({ world, me, body }) => {
    // Looks for userId, then accountId, then falls back to the reader.
    const account = find(world, body.userId ?? body.accountId ?? me.id);
    const userInfo = world.infoFor(me, account);
    // The order decides which record is seen: profile also returns an accountInfo, and the one
    // from infoFor replaces it. Both names refer to the same record.
    return { ...profile(world, account, me), ...progressOf(account.points), accountInfo: userInfo, userInfo };
  });
}
