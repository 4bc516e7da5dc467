import { AREA, areaIn, isWholeNumber, nationalDigits, withoutTrunkPrefix } from '../../../data/locale/phoneNumbers';
import { G, ke } from '../../../framework';
import type { LoginType } from '../../../framework/requests/account';
import { LOGIN_TYPE, LoginRequest } from '../../../model/account/login';
import type { ProviderDone, ProviderReply } from '../../../model/account/login/providers';
import { isTold, listOf, refusalToTell } from '../../../model/account/login/send';
import { CommCacheKey } from '../../../model/storage/keys';
import type { TextFieldProxy } from '../../../ui';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { handOverLogin } from '../login';
import { loginWithToken } from '../session/loginWithToken';
import { askToReconnect } from '../session/notConnected';

interface LoginPageData {
  loginTypeList: LoginType[];
  /** The country code, without "+". */
  areaCode: string;
  /** The number of the last login on this phone. */
  phoneNumber: string;
  isAgreeAgreement: boolean;
  isShowAgreementTips: boolean;
  disShowOneKey: boolean;
  /** The stored login is being checked, so the form may not be needed. */
  isChecking: boolean;
}

const AFTER_PAGE_MS = 50;
/** The first error code of the carrier's login. */
const CARRIER_CODES = 60_000;

interface Provider {
  adapter: string;
  logIn: (done: ProviderDone) => void;
  /** The name of the login method in the statistics. */
  method: string;
  kind: string;
  isClickCounted?: boolean;
}
const PROVIDERS: Readonly<Record<number, Provider>> = {
  [LOGIN_TYPE.WECHAT]: {
    adapter: 'wx',
    logIn: LoginRequest.loginByWeChat,
    method: '微信',
    kind: 'WeChat',
    isClickCounted: true,
  },
  [LOGIN_TYPE.QQ]: { adapter: 'qq', logIn: LoginRequest.loginByQQ, method: 'QQ', kind: 'QQ', isClickCounted: true },
  [LOGIN_TYPE.APPLE]: {
    adapter: 'apple',
    logIn: LoginRequest.loginByApple,
    method: 'apple',
    kind: 'Apple',
    isClickCounted: true,
  },
  [LOGIN_TYPE.FACEBOOK]: { adapter: 'fb', logIn: LoginRequest.facebookLogin, method: 'fb', kind: 'Facebook' },
  [LOGIN_TYPE.TWITTER]: { adapter: 'twitter', logIn: LoginRequest.twitterLogin, method: 'twitter', kind: 'Twitter' },
  [LOGIN_TYPE.VK]: { adapter: 'vk', logIn: LoginRequest.vkLogin, method: 'vk', kind: 'VK' },
};

const countClick = (type: string): void => G.biCommunity.event('loginpage_click', { type });
const countLogin = (login_method: string): void => G.biCommunity.event('account_login', { login_method });
const hasAdapter = (name: string): boolean => ke.AB.mgr.getPlugin('login').isAdapterHas(name, 'login');
const without = (list: readonly LoginType[], ...types: LOGIN_TYPE[]) =>
  list.filter(({ type }) => !types.includes(type));
const isNamed = (name: string | undefined, other: string | undefined): boolean =>
  !!name && name.toLowerCase() === other?.toLowerCase();

/** The country code of the phone's current network, if there is one. */
function areaCodeHere(): string {
  const here = G.appInfo.networkCountryCode;
  const found = here ? G.countryCode.getCL().findLast(({ code }) => isNamed(code, here)) : undefined;
  return found?.areaCode?.replaceAll('+', '') ?? (G.appInfo.isCN ? AREA.china : AREA.america);
}

/** The logic of the login page. It identifies the user; the session starts elsewhere. */
export class PhoneLogin {
  readonly state = new ke.Emitter<LoginPageData>();
  readonly phone: TextFieldProxy = new ke.EmitterProxy();
  readonly code: TextFieldProxy = new ke.EmitterProxy();
  private readonly endings: (() => void)[] = [];

  /** A stored login may have been refused, or missing. */
  constructor(private readonly isRefused = false) {
    this.state.setData({
      loginTypeList: [],
      areaCode: areaCodeHere(),
      phoneNumber: '',
      isAgreeAgreement: false,
      isShowAgreementTips: false,
      disShowOneKey: false,
      isChecking: !isRefused,
    });
  }

  async open(): Promise<void> {
    G.NativeUtil.callNative('kesuShowNotifyAuth');
    this.endings.push(ke.hear({ NETWORK_CHANGE: (isConnected) => isConnected && this.loadLoginTypes() }));
    const hasAnswered = await G.LocalStorage.getItem(CommCacheKey.AGREE_AGREEMENT);
    if (this.state.destroyed) return;
    if (!hasAnswered) {
      this.endings.push(ke.hear({ OPEN_AGREEMENT: this.askAgreement }));
      // The page appears before it asks.
      ke.setTimeout(() => !this.state.destroyed && this.askAgreement(), AFTER_PAGE_MS);
    }
    const showForm = () => this.showForm(!!hasAnswered);
    if (this.isRefused) showForm();
    else void loginWithToken(showForm);
  }
  close(): void {
    for (const end of this.endings.splice(0)) end();
    this.state.destroy();
  }

  private readonly askAgreement = () => {
    const remember = () => void G.LocalStorage.setItem(CommCacheKey.AGREE_AGREEMENT, String(ke.DATE.now()));
    const accept = () => {
      remember();
      this.state.setData({ isAgreeAgreement: true });
      this.tryOneKeyLogin();
    };
    ke.MSG.show({ type: 'UserAgreement' }, accept, remember);
  };

  private showForm(mayAskCarrier: boolean): void {
    if (this.state.destroyed) return;
    // When the app is launched with its own settings, a loading indicator waits for this page.
    ke.loading.reset();
    this.state.setData({ isChecking: false });
    if (mayAskCarrier) {
      LoginRequest.loginTypeList((_error, reply) => {
        if (listOf(reply?.data?.supportLoginTypes).some(({ type }) => type === LOGIN_TYPE.QUICK)) this.tryOneKeyLogin();
      });
    }
    this.loadLoginTypes();
    G.NativeUtil.closePage();
  }

  private loadLoginTypes(): void {
    LoginRequest.loginTypeList((_error, reply) => {
      // On a bad line the known ones stay.
      if (!reply && this.state.data.loginTypeList?.length) return;
      const offered = listOf(reply?.data?.supportLoginTypes);
      const { ACCOUNT, PHONE, QUICK } = LOGIN_TYPE;
      const isOffered = offered.some(({ type }) => type === ACCOUNT);
      const byName: LoginType = { type: ACCOUNT, icon: 'login_kesu' };
      const types = G.appInfo.isCN ? [...offered, ...(isOffered ? [] : [byName])] : without(offered, ACCOUNT, PHONE);
      LoginRequest.loginHistory((_failure, history) => {
        if (this.state.destroyed) return;
        const past = history?.status === 0 ? listOf(history.data) : [];
        const [latest] = past;
        if (!latest) return this.state.setData({ loginTypeList: types });
        const recent = types.find(({ name }) => isNamed(name, latest.loginType));
        const marked = types.map((type) => (type === recent ? { ...type, isRecentlyLogin: true } : type));
        const hidden = this.state.data.disShowOneKey ? [PHONE, QUICK] : [PHONE];
        const byPhone = past.find(({ loginType = '', phone }) => phone && ['phone', 'oneClick'].includes(loginType));
        const { phoneNumber, areaCode } = this.state.data;
        // A number that the user has entered meanwhile is kept.
        const number = this.phone.data.value
          ? { phoneNumber }
          : { phoneNumber: byPhone?.phone ?? '', areaCode: byPhone?.countryCode ?? areaCode };
        this.state.setData({ loginTypeList: without(marked, ...hidden), ...number });
      });
    });
  }

  private tryOneKeyLogin(): void {
    // The user may have logged in by another method meanwhile.
    if (this.state.destroyed) return;
    if (hasAdapter('oneclick')) return this.oneKeyLogin(false);
    const loginTypeList = without(this.state.data.loginTypeList ?? [], LOGIN_TYPE.QUICK);
    this.state.setData({ disShowOneKey: true, loginTypeList });
  }

  private oneKeyLogin(tellsErrors: boolean): void {
    LoginRequest.loginByOneKey(tellsErrors, !!this.state.data.isAgreeAgreement, (error, reply) => {
      const { code } = (error ?? {}) as { code?: unknown };
      if (!tellsErrors && Number(code) > CARRIER_CODES) this.state.setData({ disShowOneKey: true });
      else if (reply?.status === 0) this.leaveCarrierPage(reply);
    });
  }
  private leaveCarrierPage({ loginType = '', privacyState, data }: ProviderReply): void {
    // Without the carrier's page, its checkbox was never touched.
    if (privacyState !== undefined) this.state.setData({ isAgreeAgreement: privacyState });
    if (loginType === 'account') return this.openAccountLogin();
    if (!data) return countClick('其他号码登录');
    countLogin('一键登录');
    handOverLogin(data, loginType);
  }

  private openAccountLogin(): void {
    countClick('柯素帐号');
    G.moduleMgr.navigate('CLoginAccount');
  }

  readonly chooseArea = (areaCode: string): void => {
    this.state.setData({ areaCode });
    // The number may be right in that country.
    this.phone.setData({ note: '' });
  };
  readonly clean = (number: string): string => {
    const areaCode = areaIn(number, G.countryCode.getCL());
    if (areaCode) this.state.setData({ areaCode });
    return nationalDigits(this.state.data.areaCode, number);
  };
  private get area(): string {
    return this.state.data.areaCode ?? AREA.china;
  }
  /** Without the country code. */
  private get number(): string {
    return withoutTrunkPrefix(this.area, this.phone.data.value ?? '');
  }
  private get isNumberWhole(): boolean {
    return isWholeNumber(this.area, this.number);
  }
  get isReady(): boolean {
    return this.isNumberWhole && !!this.code.data.value;
  }

  readonly sendCode = () => {
    const { area: areaCode, number: phone } = this;
    if (!phone) return void this.phone.setData({ note: G.LANG.enter_phone_number });
    if (!this.isNumberWhole) return void this.phone.setData({ note: G.LANG.input_phone_number });
    const onSendSuccess = () => {
      this.code.emit('beginCountDown');
      this.code.emit('focus');
      ke.MSG.show(G.LANG.verification_code_sent);
    };
    const hideLoading = ke.showLoading();
    LoginRequest.sendCodeGraph(phone, undefined, areaCode, (_error, reply) => {
      hideLoading();
      const { imageBase64: graphImg, sign: graphSign } = reply?.data?.data ?? {};
      if (reply?.data) ke.MSG.show({ type: 'CodeGraph' }, { phone, graphImg, graphSign, areaCode, onSendSuccess });
      else ke.MSG.show(reply?.msg);
    });
  };

  /** Users can log in only after accepting the agreements. */
  private hasAgreed(): boolean {
    if (!this.state.data.isAgreeAgreement) this.state.setData({ isShowAgreementTips: true });
    return !!this.state.data.isAgreeAgreement;
  }

  readonly logIn = () => {
    if (!this.isReady || !this.hasAgreed()) return;
    const { value: code } = this.code.data;
    LoginRequest.loginByPhone(this.area, code ?? '', this.number, (error, reply) => {
      if (reply?.status === 0) {
        countLogin('手机号');
        // The code is used up, but the next start goes on with this login.
        return handOverLogin(reply.data ?? {}, 'phone', (failure) => isTold(failure) && askToReconnect());
      }
      const note = refusalToTell(error, reply);
      if (note) this.code.setData({ note });
    });
  };

  readonly chooseType = ({ type }: LoginType) => {
    // This page is the login by phone.
    if (type === LOGIN_TYPE.PHONE) return void this.phone.emit('focus');
    if (G.appInfo.isCN && !this.hasAgreed()) return;
    if (type === LOGIN_TYPE.ACCOUNT) return this.openAccountLogin();
    if (type === LOGIN_TYPE.QUICK) {
      if (canLogInBy('oneclick')) this.oneKeyLogin(true);
      return;
    }
    const provider = PROVIDERS[type];
    if (!provider) return;
    const { adapter, logIn, method, kind, isClickCounted } = provider;
    if (isClickCounted) countClick(method.toLowerCase());
    if (!canLogInBy(adapter)) return;
    logIn((_error, reply) => {
      if (reply?.status !== 0) return;
      countLogin(method);
      handOverLogin(reply.data ?? {}, kind);
    });
  };
}

/** Offers an update if the app is too old for a login method. */
function canLogInBy(adapter: string): boolean {
  if (hasAdapter(adapter)) return true;
  offerUpdate('thirdLogin');
  return false;
}
