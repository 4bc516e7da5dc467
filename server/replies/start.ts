import { appCode } from '../../src/data/locale/languageCodes';
import { COMMUNITY_PAGES } from '../../src/data/requests/community';
import { isAbroad } from '../builds';
import type { Router } from '../router';

/** Requests to the platform that need no real answer. */
const NOTED = [
  'clientLogReport',
  'queryInitParams',
  'queryLoginParams',
  'userStatusSave',
  'getPushMsgRedPoint',
  'querySetCustServiceRed',
  'heartbeat',
  'clientSendBI',
  'playVideo',
  'resetSession1',
] as const;

/** The app's channel, game and version on the publishing platform, and the id of the analytics service. */
export const PUBLISHED_AS = 'ksclid=459&ksgid=121&ksclver=1&biReportAppId=121';

interface Phone {
  language?: string;
  packageName?: string;
  simCountryCode?: string;
  networkCountryCode?: string;
}
/** The area decides the currency of the shop; yuan is for China only. */
function areaOf({ packageName, simCountryCode, networkCountryCode }: Phone): string {
  const country = simCountryCode || networkCountryCode || 'CN';
  return isAbroad(packageName) && country !== 'CN' ? `&area=${encodeURIComponent(country.toLowerCase())}` : '';
}

/** What the app loads before the login: its configuration and the login methods. */
export function start(router: Router): void {
  router.reads.open('sdk', '/client/info', () => ({ data: { clientIp: '127.0.0.1' } }));
  router.reads.open('account', '/user/config/query/json', () => ({}));
  router.reads.open(COMMUNITY_PAGES.queryCommonConfig, () => JSON.stringify({ praisePopup: '1' }));
  router.reads.open('sdk', '/pack/queryAppConfig', ({ headers, world, body }) => {
    const rnLang = world.language ?? appCode(body.language ?? 'en');
    const page = (name: string) => `http://${headers.host}/pages/${name}?lang=${rnLang}`;
    return {
      code: 0,
      url: `http://${headers.host}/game?${PUBLISHED_AS}${areaOf(body)}`,
      data: {
        agreementConfig: {
          htmlConfig: { protocol: page('agreement'), privacy: page('privacy') },
          jsonConfig: { agreementUrl: page('agreement.json') },
        },
        agreementUrl: page('agreement.json'),
        rnLang,
        customerLang: 'en',
        nativeAbility: [],
        appToken: 'local-app',
      },
    };
  });
  router.reads.open('account', '/user/config/query/package/json', () => ({
    supportLoginTypes: [{ type: 99, icon: 'login_kesu', name: 'account' }],
  }));
  router.reads.open('account', '/user/config/query/ext/configType', () => ({ payTypes: [1, 2] }));
  router.reads.open('sdk', '/game/queryInitEventCode', () => ({ data: { videoPoint: { default: 'film' } } }));
  for (const path of NOTED) router.reads.open('sdk', `/game/${path}`, () => ({}));
}
