import type { Router } from '../router';
import { isAbroad } from './builds';

/** What the platform is told or asked on the way, and has nothing to say to. */
const NOTED = `clientLogReport queryInitParams queryLoginParams userStatusSave getPushMsgRedPoint querySetCustServiceRed
  heartbeat clientSendBI playVideo`.split(/\s+/);

/** Under which channel, game and version the publishing platform knows the app, and who counts what its users do. */
export const PUBLISHED_AS = 'ksclid=459&ksgid=121&ksclver=1&biReportAppId=121';

/** Languages that the app calls by another code than the phone does. */
const APP_LANGUAGES: Readonly<Record<string, string>> = {
  'zh-hant': 'cht',
  fr: 'fra',
  es: 'spa',
  id: 'idn',
  ko: 'kor',
};

interface Phone {
  language?: string;
  packageName?: string;
  simCountryCode?: string;
  networkCountryCode?: string;
}
/** Whose money the shop takes there; abroad nobody pays in yuan. */
function areaOf({ packageName, simCountryCode, networkCountryCode }: Phone): string {
  const country = simCountryCode || networkCountryCode || 'CN';
  return isAbroad(packageName) && country !== 'CN' ? `&area=${encodeURIComponent(country.toLowerCase())}` : '';
}

/** What the app asks before anybody is logged in: its configuration and which ways in there are. */
export function start(router: Router): void {
  router.open('sdk', '/client/info', () => ({ data: { clientIp: '127.0.0.1' } }));
  router.open('account', '/user/config/query/json', () => ({}));
  router.open<Phone>('sdk', '/pack/queryAppConfig', ({ headers, world, body }) => {
    const pages = `http://${headers.host}/pages`;
    return {
      code: 0,
      url: `http://${headers.host}/game?${PUBLISHED_AS}${areaOf(body)}`,
      data: {
        agreementConfig: {
          htmlConfig: { protocol: `${pages}/agreement`, privacy: `${pages}/privacy` },
          jsonConfig: { agreementUrl: `${pages}/agreement.json` },
        },
        agreementUrl: `${pages}/agreement.json`,
        rnLang: world.language ?? APP_LANGUAGES[body.language ?? ''] ?? body.language ?? 'en',
        customerLang: 'en',
        nativeAbility: [],
        appToken: 'local-app',
      },
    };
  });
  router.open('account', '/user/config/query/package/json', () => ({
    supportLoginTypes: [{ type: 99, icon: 'login_kesu', name: 'account' }],
  }));
  router.open('account', '/user/config/query/ext/configType', () => ({ payTypes: [1, 2] }));
  router.open('sdk', '/game/queryInitEventCode', () => ({ data: {} }));
  for (const path of NOTED) router.open('sdk', `/game/${path}`, () => ({}));
}
