/*
 * Logs users in in two steps. The development login and the registration only hand out a ticket
 * with a matching `open_id`; the entry at the gateway exchanges both for a token and sends the
 * account's record and the app's switches along. The other handlers answer requests that follow,
 * up to the exit, which ends the login again.
 */
import { ACCOUNT_REFUSAL } from '../../src/data/config/accountRefusals';
import { DAY_MS } from '../../src/data/durations';
import type { SyncData } from '../../src/data/records';
import { ACCOUNT_PAGES } from '../../src/data/requests/accounts';
import { COMMUNITY_PAGES, DATA_INFO, PLATFORM } from '../../src/data/requests/community';
import { isAbroad } from '../builds';
import { ownProfile, ownRecord } from '../community/accountRecords';
import type { Account, World } from '../community/world';
import { levelsOf } from '../levelPages';
import { BANNED_USER_LOGIN, DENIED, NEED_LOGIN, Refusal, type Router } from '../router';

const toBase64 = (text: string): string => Buffer.from(text).toString('base64');

/**
 * Both values have to come back together at the gateway. The ticket also leads back to the phone,
 * if one was given.
 */
const handOver = (world: World, account: Account, phone?: string) => ({
  token: world.tickets.give(account, phone),
  open_id: `open-${account.id}`,
});

/** The login at the gateway, and everything that the app requests right after it. */
export function login(router: Router): void {
  router.enters.open(PLATFORM.enter, ({ world, body, headers }): SyncData & { $other: { ms: number } } => {
    const { token: ticket, open_id } = body.params ?? {};
    const { account, phone } = world.tickets.use(ticket) ?? {};
    // An unknown ticket yields no account. A known one counts only with its own id: a ticket of
    // account 7 needs `open-7`.
    if (!account || open_id !== `open-${account.id}`) throw new Refusal(NEED_LOGIN);
    // A shut-out account is not refused at this point; it gets a login of a different kind.
    const kind = world.bans.isShutOut(account) ? 'shutOut' : 'community';
    const token = world.logins.start(account, kind, phone);
    // Whoever has no sex yet has not completed the first page either.
    const isFirst = !account.sex && !account.hasEntered;
    // Must come after `isFirst` has been computed, or no login would count as the first.
    account.hasEntered = true;
    const offersTeenagerMode = !isAbroad(account.packageName);
    // Due once more than a full day has passed since the last time. An account that was never told
    // counts from 0, which is long ago, so it is told at its first chance.
    const tellsGuardians =
      offersTeenagerMode && world.isAnnouncing && world.now() - (account.guardiansToldAt ?? 0) > DAY_MS;
    // Stamped only when the notice is really sent; stamping each login would keep postponing it
    // for users who log in daily.
    if (tellsGuardians) account.guardiansToldAt = world.now();
    return {
      token,
      // The phone's own clock may be wrong.
      $other: { ms: world.now() },
      accTot: {
        data: {
          ...ownRecord(account, token),
          economicUrl: `http://${headers.host}${levelsOf(world, account)}`,
          isTaPopup: Number(tellsGuardians),
          isFirstLogin: Number(isFirst),
          // Shown only on phones that came through an advertisement.
          firstPagePlayGuidance: 1,
        },
        isNew: Number(isFirst),
      },
      dataInfoTot: {
        dlyUpateTime: world.tasks.endOfDay,
        commonSwitch: {
          takes_once: 1,
          // The partner game is available only in the build for China.
          disableGame_YYWZ: Number(isAbroad(account.packageName)),
          game_star_open_ranking: Number(!isAbroad(account.packageName)),
        },
        teenagerModeSwitch: Number(offersTeenagerMode),
        mainMenuVibration: account.settings.mainMenuVibration,
        circleGuideShow: account.settings.circleGuideShow,
      },
    };
  });

  // The development login uses only names and passwords.
  router.enters.open(PLATFORM.login, ({ world, address, headers, body: { name = '', pwd = '' } }) => {
    const account = world.findByName(name);
    // The stored password is the sealed base64 form, built in the same way at registration; both
    // places have to change together. Accounts without a password never match.
    const isRight = !!account?.password && account.password === world.seal(toBase64(pwd));
    // Every attempt goes through `check`, right or wrong, and also for names that do not exist.
    // Attempts are grouped by address and account id, or by the typed name if there is no account.
    // The answer is the same for an unknown name and a wrong password.
    if (!world.guesses.check(`${address} ${account?.id ?? name}`, isRight) || !account)
      throw new Refusal(ACCOUNT_REFUSAL.wrongPassword);
    return handOver(world, account, headers.deviceid);
  });
  router.open(PLATFORM.register, ({ world, body: { name = '', pwd = '' } }) => {
    // Empty names or passwords and names already taken get the same refusal.
    if (!name || !pwd || world.findByName(name)) throw new Refusal(DENIED);
    return handOver(world, world.createAccount({ username: name, password: world.seal(toBase64(pwd)) }));
  });

  router.enters.on(ACCOUNT_PAGES.giveUserInfo, ({ me, world, headers }) => {
    // The only request that contains the device id.
    if (world.bans.isShutOut(me, headers.deviceid)) throw new Refusal(BANNED_USER_LOGIN);
    return {
      headImage: ownProfile(me).headImage,
      appSwitch: '1',
      openPosition: 1,
      authRealNameSwitch: world.demands,
      createPartyRoomHasPhoneNum: 0,
      createPartyRoomHasRealName: 0,
      magameCommonSwitch: 0 as const,
    };
  });

  // Both the token and the device id are handed over, since the login belongs to a phone as well
  // as to an account.
  router.on(ACCOUNT_PAGES.exit, ({ world, me, headers }) => {
    world.logins.end(me, headers.token, headers.deviceid);
    return {};
  });

  router.reads.on(DATA_INFO.getNicknameRemark, ({ me }) => ({
    dataInfoTot: { remarkMap: me.remarks },
  }));

  router.reads.open(COMMUNITY_PAGES.queryPackage, () => ({}));
}
