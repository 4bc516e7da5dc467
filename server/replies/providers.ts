import { ACCOUNT_REFUSAL } from '../../src/data/config/accountRefusals';
import type { Holder } from '../../src/framework/requests/account';
import { LOCAL_KEYS } from '../../src/host/browser/keys';
import type { Account, World } from '../community/world';
import { type Call, Refusal, type Router } from '../router';
import { deviceOf, hasBeenIn, loginRecord } from './account';

type Credentials = Record<string, unknown>;

const WITH_TOKEN = [
  'google',
  'huawei/v2',
  'line/v2',
  'amazon/v2',
  'facebook/v2',
  'apple/v2',
  'twitter/v2',
  'vk/v2',
  'weChat/v2',
  'qq',
] as const;
const BOUND = ['facebook', 'apple', 'line', 'twitter', 'google', 'weChat', 'vk'] as const;

/** There are no real login providers on this machine; a simulated one accepts any name. */
function provedBy(credentials: Credentials): string {
  const proof = Object.values(credentials).find(
    (value) => typeof value === 'string' && value.startsWith(LOCAL_KEYS.providerProof),
  );
  if (!proof) throw new Refusal(ACCOUNT_REFUSAL.wrongPassword, 'The provider does not know you');
  return String(proof);
}

/** A carrier identifies a user by the phone number of their SIM card. */
const numberBy = (credentials: Credentials): string => provedBy(credentials).slice(LOCAL_KEYS.providerProof.length);

const find = (world: World, proof: string): Account | undefined =>
  world.findWho(({ provenBy }) => !!provenBy?.has(proof));
const enter = (call: Call<Credentials>, proof: string) =>
  loginRecord(call, find(call.world, proof) ?? call.world.createAccount({ provenBy: new Set([proof]) }));

/** Logins by an outside provider or the phone's carrier. */
export function providers(router: Router): void {
  for (const path of WITH_TOKEN) {
    router.open('account', `/account/login/${path}`, (call) => enter(call, provedBy(call.body)));
  }
  router.open('account', '/account/login/device/v2', (call: Call<Credentials>) => {
    const device = deviceOf(call);
    if (!device) throw new Refusal(ACCOUNT_REFUSAL.wrongPassword, 'Which phone is this?');
    return enter(call, `device ${device}`);
  });

  // Everybody's app knows the proof of the simulated carrier, so it opens only accounts that this phone has been in before.
  router.open('account', '/account/login/OneClickLogin', (call) => {
    const { world } = call;
    const phone = numberBy(call.body);
    const known = world.findByPhone(phone);
    if (known && !hasBeenIn(call, known)) throw new Refusal(ACCOUNT_REFUSAL.wrongPassword, 'Please log in with a code');
    return loginRecord(call, known ?? world.createAccount({ phone, isPhoneClaimed: true }));
  });
  router.on('account', '/user/bind/oneClickLogin', (call) => {
    const { world, me, body } = call;
    const phone = numberBy(body);
    const holder = world.findByPhone(phone);
    // Any number can be tried here, so only phones that know the account hear whose it is.
    if (holder && holder !== me)
      throw new Refusal(
        ACCOUNT_REFUSAL.taken,
        '',
        hasBeenIn(call, holder) ? ({ username: holder.username } satisfies Holder) : {},
      );
    if (!holder) Object.assign(me, { phone, countryCode: undefined, isPhoneClaimed: true });
    return {};
  });

  for (const path of BOUND) {
    router.on('account', `/user/bind/${path}`, ({ world, me, body }) => {
      const proof = provedBy(body);
      const holder = find(world, proof);
      if (holder && holder !== me) throw new Refusal(ACCOUNT_REFUSAL.taken, 'It belongs to another account');
      me.provenBy = new Set([...(me.provenBy ?? []), proof]);
      return {};
    });
  }
}
