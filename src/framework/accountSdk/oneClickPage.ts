/*
 * Keeps the settings of the one-click login page in one shared object and derives requests from
 * it. The app's settings are written into that object in place, so they must be there before a
 * page is built from it. The variant for adding a phone number is a changed copy, and the request
 * builder fills absent texts with empty ones and adds the state of the consent box.
 */
import type { OneClickPage } from '../../host/abilities';

export type { LoginType, OneClickPage } from '../../host/abilities';

export const ONE_CLICK = { FULL: 'full', BOTTOM: 'bottom' } as const;

const DEFAULTS = {
  logBtnText: '本机一键登录',
  privacyOneText: '《用户协议》',
  privacyTwoText: '《隐私政策》',
  themeColor: '#6e83df',
  privacyCheckAlert: '请先同意服务协议',
  privacyState: false,
  thirdLogin: true,
  lastLoginText: '上次登录',
  switchBtnText: '其他号码登录',
};

export const $oneClickLoginCfg: OneClickPage = {
  ...DEFAULTS,
  privacyBefore: '我已阅读并同意',
  align: ONE_CLICK.FULL,
  loginTypes: [],
};

/** What the app sets on the page at start: its texts and the addresses of both agreements. */
export type PageSettings = Partial<Omit<OneClickPage, 'privacyOneUrl' | 'privacyTwoUrl'>> & {
  protocol?: string;
  privacy?: string;
};

export function initOneClickConfig(settings: PageSettings): void {
  // The layout and the login methods are taken out here, so app settings can't replace them; the
  // two agreement addresses are stored under other names.
  const { protocol, privacy, align: _align, loginTypes: _types, ...texts } = settings;
  // Object.assign would copy an undefined value over a default, so such entries are removed first.
  const given = Object.fromEntries(Object.entries(texts).filter(([, text]) => text !== undefined));
  const { sloganText, privacyBefore } = settings;
  // Later sources win: defaults, then the app's texts. The slogan and the consent text have no
  // default here, so naming them clears what an earlier call had set.
  Object.assign($oneClickLoginCfg, DEFAULTS, { sloganText, privacyBefore }, given, {
    privacyOneUrl: protocol,
    privacyTwoUrl: privacy,
  });
}

/** The same page for a logged-in user who should add a phone number; empty texts are ignored. */
export function bindingPage(texts: Partial<OneClickPage> = {}): OneClickPage {
  const page = $oneClickLoginCfg;
  // An empty text falls through like a missing one: with skipText empty in both places, the result
  // is 跳过.
  const text = (name: 'skipText' | 'titleText' | 'describeText' | 'titlePosition', last: string) =>
    texts[name] || page[name] || last;
  // The shared settings stay unchanged. The button's label skips the page's own text, which is
  // worded for login.
  return {
    ...page,
    privacyOneText: '',
    privacyTwoText: '',
    privacyBefore: texts.privacyBefore || page.privacyBefore,
    align: ONE_CLICK.BOTTOM,
    logBtnText: texts.logBtnText || '一键绑定',
    switchBtnText: texts.switchBtnText || page.switchBtnText || '其他手机号',
    privacyCheckAlert: texts.privacyCheckAlert || page.privacyCheckAlert,
    skipText: text('skipText', '跳过'),
    titleText: text('titleText', '手机号绑定'),
    describeText: text('describeText', '应相关政策实名要求，同时为保证你的正常使用，请先完成手机号绑定'),
    titlePosition: text('titlePosition', 'left'),
  };
}

/** The request that opens the page. */
export const pageRequest = (page: OneClickPage, privacyState: boolean): object => ({
  sloganText: '',
  lastLoginType: '',
  skipText: '',
  titleText: '',
  titlePosition: '',
  describeText: '',
  ...page,
  privacyState,
});
