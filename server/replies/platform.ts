import { Refusal, type Router } from '../router';
import { PUBLISHED_AS } from './start';

const PROOF_LASTS_MS = 600_000;

/** The publishing platform, which starts the app and leads users into the community. */
export function platform(router: Router): void {
  router.reads.open('sdk', '/pack/queryGameInfo', ({ headers }) => ({
    url: encodeURIComponent(`http://${headers.host}/game?${PUBLISHED_AS}`),
    data: { appId: 'vimbo-app', gameId: 121, env: 'prod', gameVersion: '1.0.0' },
  }));

  /** Checks the login and passes it on to the community as a one-time ticket. */
  router.enters.open('sdk', '/game/login', ({ world, body, headers }) => {
    const { content = '', openId = content, timestamp = 0, signature, appInfo, notifyUrl } = body;
    const found = world.accounts.get(Number(openId.replace('open-', '')));
    const isFresh = world.now() - Number(timestamp) < PROOF_LASTS_MS;
    const phone = world.provedPhone(openId, timestamp, signature);
    if (!found || !isFresh || !world.logins.accepts(found, Number(timestamp)) || phone === undefined)
      throw new Refusal(1, 'Please log in again');
    found.packageName = /"_package_name":"([\w.]+)"/.exec(String(appInfo))?.[1];
    const [, area] = /[?&]area=(\w+)/.exec(String(notifyUrl)) ?? [];
    const query = new URLSearchParams({
      ...Object.fromEntries(new URLSearchParams(PUBLISHED_AS)),
      ...(area && { area }),
      limitPay: '1',
      share: '1',
      record: '1',
      evaluate: '1',
      // Allows pages to use speech recognition, on phones that support it.
      nativeAbSwitch: '1',
      voiceTranslation: '1',
      // Lets them show films for a reward.
      video: '1',
      token: world.tickets.give(found, phone),
      open_id: openId,
    });
    return { url: `http://${headers.host}/game?${query}` };
  });
}
