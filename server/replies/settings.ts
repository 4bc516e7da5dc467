import { ACCOUNT_REFUSAL } from '../../src/data/config/accountRefusals';
import { WEEK_MS } from '../../src/data/durations';
import { WALLET_PAGES } from '../../src/data/requests/wallet';
import type { AccountBody, Holder } from '../../src/framework/requests/account';
import { LOCAL_KEYS } from '../../src/host/browser/keys';
import { AGREEMENTS, type Agreement, textOf } from '../agreements';
import { addressOf, areaOf, numberOf } from '../community/numbers';
import { inLanguageOf, type Words } from '../community/words';
import type { Account, World } from '../community/world';
import { type Call, Refusal, type Router } from '../router';
import type { Arrived } from '../rowTypes';
import { checkCode, deviceOf, type Sent, sendCode } from './account';

const TIME_TO_RETURN_MS = WEEK_MS;
const PROOF_LASTS_MS = 600_000;

function checkName(world: World, name = '', own?: Account): void {
  if (name.length < 6 || name.length > 45) throw new Refusal(ACCOUNT_REFUSAL.badNameLength);
  if (!/^\w+$/.test(name) && !/^[\w.+-]+@[\w-]+(\.[\w-]+)+$/.test(name))
    throw new Refusal(ACCOUNT_REFUSAL.forbiddenInName);
  // A name must not equal somebody else's phone number or address, since they log in with it.
  const holder = world.findByLogin(name);
  if (holder && holder !== own) throw new Refusal(ACCOUNT_REFUSAL.nameTaken);
}

/** A code is valid only if it was sent to the account's own number or address. */
function checkOwnCode(call: Sent & { me: Account }, name = '', code = ''): void {
  if (call.world.findByAddress(name) !== call.me) throw new Refusal(ACCOUNT_REFUSAL.wrongCode);
  checkCode(call, name, code);
}

/** A user who has confirmed a code may set one new password, from the same phone; again if the answer was lost. */
class Proofs {
  private readonly given = new Map<string, { until: number; login?: string; password?: string }>();
  private key = (call: Sent, { id }: Account) => `${deviceOf(call)} ${id}`;
  note(call: Sent, account: Account): void {
    const { world, headers } = call;
    this.given.set(this.key(call, account), { until: world.now() + PROOF_LASTS_MS, login: headers.token });
  }
  /** Returns the login with which the user has confirmed the code. */
  take(call: Sent, account: Account, password = ''): string | undefined {
    const proof = this.given.get(this.key(call, account));
    const sealed = call.world.seal(password);
    if (!proof || proof.until <= call.world.now() || (proof.password ?? sealed) !== sealed)
      throw new Refusal(ACCOUNT_REFUSAL.wrongCode);
    proof.password = sealed;
    return proof.login;
  }
}

/** Whoever knew the old password doesn't stay logged in on another phone. */
function setPassword({ world, headers }: Sent, account: Account, password = '', login = headers.token): void {
  account.password = world.seal(password);
  world.logins.endOthers(account, login);
}

/** Changes to accounts, and their recovery. */
export function settings(router: Router): void {
  const proofs = new Proofs();

  router.reads.on('account', '/user/info/get', ({ me }) => ({
    accChance: me.isRenamed ? 1 : 0,
    ...(me.phone && { areaCode: areaOf(me), phoneNum: numberOf(me) }),
  }));
  router.on('account', '/user/account/set', (call) => {
    const { world, me, body } = call;
    const { username = '', password } = body;
    checkName(world, username, me);
    const isNewPassword = !!password && !!me.password && me.password !== world.seal(password);
    // The same data are no change; after a lost answer they come again. Whoever has forgotten both gets new ones without
    // the old password, so that is possible only once.
    if (me.username !== username || isNewPassword) {
      if (me.isRenamed) throw new Refusal(ACCOUNT_REFUSAL.forbiddenInName, 'The account can be changed only once');
      me.username = username;
      me.isRenamed = true;
    }
    if (password) setPassword(call, me, password);
    return {};
  });
  router.on('account', '/user/password/update', (call) => {
    const { world, me, body } = call;
    const [old, next] = [world.seal(body.oldPassword), world.seal(body.newPassword)];
    // A repeated request finds the new password already set.
    const isKnown = me.password === old || me.password === next;
    if (!world.guesses.check(`password of ${me.id}`, isKnown)) throw new Refusal(ACCOUNT_REFUSAL.wrongOldPassword);
    setPassword(call, me, body.newPassword);
    return {};
  });

  router.reads.open('account', '/user/reset/sense', ({ world, body: { phone = '', countryCode } }) => {
    if (!world.findByPhone(phone, countryCode))
      throw new Refusal(phone.includes('@') ? ACCOUNT_REFUSAL.emailNotBound : ACCOUNT_REFUSAL.phoneNotBound);
    return {};
  });
  for (const path of ['/user/email/send', '/user/email/send/v2'] as const) {
    router.open('account', path, (call) => {
      const { email = '' } = call.body;
      // Phones get codes only after a captcha.
      if (!email.includes('@')) throw new Refusal(ACCOUNT_REFUSAL.emailNotBound);
      sendCode(call, email);
      return {};
    });
  }
  router.on('account', '/user/code/verify', (call) => {
    checkOwnCode(call, call.body.name, call.body.code);
    proofs.note(call, call.me);
    return {};
  });

  /** The number or address that another account could release for this one, with the code that was used. */
  const offered = new WeakMap<Account, string>();
  const bind = (field: 'phone' | 'email') => (call: Call<Arrived<AccountBody<'/user/bind/phone'>>>) => {
    const { world, me, body } = call;
    const { name = body.email ?? '', countryCode } = body;
    const address = addressOf(name, countryCode);
    const holder = world.findByAddress(address);
    const isTaken = !!holder && holder !== me;
    const offer = `${address} ${body.code}`;
    const isAgreed = !!body.isChange && offered.get(me) === offer;
    // The other account has a password as well and can release the number; the same code then confirms the move.
    const isOffered = isTaken && !!holder.password && !isAgreed;
    checkCode(call, address, body.code);
    offered.set(me, isOffered ? offer : '');
    if (isTaken && !isAgreed) {
      throw new Refusal(isOffered ? ACCOUNT_REFUSAL.movable : ACCOUNT_REFUSAL.taken, '', {
        username: holder.username,
      } satisfies Holder);
    }
    if (isTaken) holder[field] = undefined;
    me[field] = name;
    if (field === 'phone') Object.assign(me, { countryCode, isPhoneClaimed: undefined });
    proofs.note(call, me);
    return {};
  };
  router.on('account', '/user/bind/phone', bind('phone'));
  router.on('account', '/user/bind/email', bind('email'));
  router.on('account', '/user/bind/unbind', (call) => {
    const { me, body } = call;
    const [gone, other] = body.type === 'EMAIL' ? (['email', 'phone'] as const) : (['phone', 'email'] as const);
    if (!me[gone]) return {};
    // Without any other login method the user would never get back to the account.
    if (!me.password && !me.provenBy?.size && !me[other]) throw new Refusal(ACCOUNT_REFUSAL.lastLoginMethod);
    checkOwnCode(call, body.name, body.code);
    me[gone] = undefined;
    return {};
  });

  for (const path of ['/user/phone/set/password', '/user/email/set/password'] as const) {
    router.open('account', path, (call) => {
      const { world, body } = call;
      const name = body.phone ?? body.email ?? '';
      const account = world.findByAddress(name);
      if (!account) throw new Refusal(body.email ? ACCOUNT_REFUSAL.emailNotBound : ACCOUNT_REFUSAL.phoneNotBound);
      const isProved = body.code === LOCAL_KEYS.provedCode;
      if (!isProved) checkCode(call, name, body.code);
      setPassword(call, account, body.password, isProved ? proofs.take(call, account, body.password) : undefined);
      return body.email ? account.username : { username: account.username };
    });
  }
  router.open('account', '/account/register/username/v2', ({ world, body }) => {
    const { name = '', value } = body;
    const password = world.seal(value);
    // Whoever missed the answer registers again.
    if (world.findByLogin(name, (account) => account.password === password)) return {};
    checkName(world, name);
    world.createAccount({ username: name, password });
    return {};
  });

  router.reads.on('account', '/account/logout/select/bind/game', () => [{ showName: 'Zirvol' }]);
  router.on('account', '/account/logout/account', (call) => {
    const { world, me, headers } = call;
    // This phone explains it by itself.
    world.logins.endOthers(me, headers.token);
    world.parties.leave(me.id);
    world.logins.endAll(me);
    me.leavesAt = world.now() + TIME_TO_RETURN_MS;
    return {};
  });

  router.reads.on(WALLET_PAGES.getRechargeAgreement, ({ me, query }) => {
    const agreements: Readonly<Record<string, Words<Agreement>>> = AGREEMENTS;
    const agreement = inLanguageOf(me, agreements[query.get('type') ?? ''] ?? AGREEMENTS.protocol);
    return { content: `<h2>${agreement.title}</h2>${textOf(agreement)}` };
  });
}
