import { LOCAL_KEYS } from '../../../src/host/browser/keys';
import type { Offered } from '../application/abilities';
import type { Foreground } from '../Foreground';

type Provider = 'wx' | 'qq' | 'apple' | 'fb' | 'twitter' | 'vk';
/** What the user does in the provider's app: the last three are codes that this app gets. */
export type Consent = 'yes' | 'never' | 'cancel' | 'denied' | 'not_install';

const THINK_MS = 300;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** The apps of login providers, with the accounts that this phone's user has there. */
export class Providers {
  /** The user's name at all of them. */
  name = 'anna';
  consent: Consent = 'yes';
  constructor(
    private readonly names: readonly Provider[],
    private readonly foreground: Foreground,
  ) {}

  get ability(): Offered['login'] {
    return Object.fromEntries(
      this.names.map((name) => [name, { login: () => this.logIn(name), userAgreed() {}, logout() {} }]),
    );
  }

  private async logIn(provider: Provider): Promise<{ data: Record<string, unknown> }> {
    const { consent } = this;
    if (consent !== 'not_install') {
      this.foreground.leave();
      await pause(THINK_MS);
      this.foreground.comeBack();
    }
    if (consent === 'never') await new Promise(() => {});
    if (consent !== 'yes') throw Object.assign(new Error(consent), { code: consent });
    return { data: this.credentials()[provider] };
  }
  private credentials(): Record<Provider, Record<string, unknown>> {
    const { name } = this;
    const accessToken = `${LOCAL_KEYS.providerProof}${name}`;
    return {
      wx: { nameValuePairs: { accessToken, nickname: name, openId: name, unionId: name, wechatId: 'app' } },
      qq: { nameValuePairs: { accessToken, nickname: name, openId: name, qqId: 'app' } },
      apple: { identityToken: accessToken, userId: name },
      fb: { accessToken, userId: name, facebookId: 'app' },
      twitter: {
        authToken: accessToken,
        authTokenSecret: 'secret',
        userId: name,
        twitterId: 'app',
        twitterSecret: 'app',
      },
      vk: { accessToken, userId: name, VKId: 'app' },
    };
  }
}

/** Those that an application for that country brings. */
export function providersOf(isIOS: boolean, isChina: boolean): Provider[] {
  const abroad: Provider[] = ['fb', 'twitter', 'vk'];
  return [...(isChina ? (['wx', 'qq'] as const) : abroad), ...(isIOS ? (['apple'] as const) : [])];
}
