import { ACCOUNT_REFUSAL } from '../../../data/config/accountRefusals';
import { CFG_ID } from '../../../data/messages';
import { LOGIN_FACES } from '../../../data/requests/accounts';
import type { ReplyTo } from '../../../data/requests/request';
import { G, ke } from '../../../framework';
import type { PastLogin } from '../../../framework/requests/account';
import { accountHistory, LoginRequest } from '../../../model/account/login';
import { type LoginRecord, listOf, refusalToTell, showFailure } from '../../../model/account/login/send';
import type { AccountReply } from '../../../model/account/server';
import type { TextFieldProxy } from '../../../ui';
import { handOverLogin } from '../login';

export interface KnownLogin extends PastLogin {
  headImg?: string;
}
interface AccountLoginData {
  account: string;
  /** The text in the field; a mask while a remembered password is used. */
  password: string;
  /** The remembered password, in the server's encoding. */
  realPassword?: string;
  showHistoryAccount: boolean;
  historyAccountList: KnownLogin[];
  /** Logs in with the device's own account. */
  isDeviceLogin: boolean;
}

const MASK = '********';
/** The text that was typed before, after or instead of the mask. */
const withoutMask = (text: string): string => text.replace(/^\*+|\*+$/g, '');
const { REMOVE_ACCOUNT } = CFG_ID.c_msgCode;
const NO_SUCH_USER = 101;
const KINDS: readonly unknown[] = ['account', 'device'];

/** A login by name and password, or with an account known on this phone. */
export class AccountLogin {
  readonly state = new ke.Emitter<AccountLoginData>();
  readonly name: TextFieldProxy = new ke.EmitterProxy();
  readonly password: TextFieldProxy = new ke.EmitterProxy();

  constructor() {
    this.state.setData({ historyAccountList: [], ...this.empty });
  }
  private get empty() {
    return { account: '', password: '', realPassword: undefined, isDeviceLogin: false, showHistoryAccount: false };
  }

  async open(): Promise<void> {
    await accountHistory.getList();
    LoginRequest.loginHistory((_error, reply) => {
      if (reply?.status !== 0 || this.state.destroyed) return;
      const known: KnownLogin[] = listOf(reply.data).filter(({ loginType }) => KINDS.includes(loginType));
      const [latest] = known;
      if (!latest) return;
      const { account, password } = this.state.data;
      // Text that the user has entered meanwhile is kept.
      if (!account && !password) this.select(latest);
      this.loadHeads(known);
    });
  }
  close(): void {
    this.state.destroy();
  }

  private loadHeads(known: KnownLogin[]): void {
    const url = ke.NET.joinUrl(`${G.httpScheme}://${ke.PROJ.host}`, LOGIN_FACES.path);
    ke.NET.postJson(url, { unionIds: known.map(({ unionId }) => unionId) }, (_error, reply) => {
      if (this.state.destroyed) return;
      const { status, data } = (reply ?? {}) as {
        status?: number;
        data?: ReplyTo<typeof LOGIN_FACES>;
      };
      const heads = new Map(status === 1 ? listOf(data).map(({ unionId, headImage }) => [unionId, headImage]) : []);
      const historyAccountList = known.map((login) => ({ ...login, headImg: heads.get(login.unionId ?? '') }));
      this.state.setData({ historyAccountList });
    });
  }

  readonly select = ({ username = '', loginType }: KnownLogin) => {
    const isDeviceLogin = loginType === 'device';
    const realPassword = isDeviceLogin ? undefined : accountHistory.passwordOf(username);
    const password = realPassword ? MASK : '';
    this.state.setData({ showHistoryAccount: false, account: username, isDeviceLogin, realPassword, password });
  };

  readonly typeAccount = (account: string) => {
    const { data } = this.state;
    if (account === data.account) return;
    if (data.isDeviceLogin || data.realPassword) this.state.setData(this.empty);
    else this.state.setData({ account, showHistoryAccount: false });
  };

  /** Editing a remembered password replaces it completely. */
  readonly typePassword = (text: string) => {
    const { data } = this.state;
    if (text === data.password) return;
    // With fast typing, the next letter arrives before the field has lost its mask.
    const password = data.realPassword || text.includes(MASK) ? withoutMask(text) : text;
    this.state.setData({ password, realPassword: undefined });
  };

  readonly toggleHistory = () => {
    const { showHistoryAccount, historyAccountList = [] } = this.state.data;
    if (historyAccountList.length) this.state.setData({ showHistoryAccount: !showHistoryAccount });
  };

  readonly forget = (login: KnownLogin) => {
    ke.MSG.show(REMOVE_ACCOUNT, () => {
      const hideLoading = ke.showLoading();
      LoginRequest.delLoginHistory(login.userId ?? '', (error, reply) => {
        hideLoading();
        if (reply?.status !== 0) return showFailure(error, reply);
        if (login.username) accountHistory.forget(login.username);
        const { historyAccountList = [], account, showHistoryAccount } = this.state.data;
        const left = historyAccountList.filter((known) => known !== login);
        if (login.username === account) this.state.setData(this.empty);
        this.state.setData({ historyAccountList: left, showHistoryAccount: !!showHistoryAccount && !!left.length });
      });
    });
  };

  get isReady(): boolean {
    const { account, password, isDeviceLogin } = this.state.data;
    return !!isDeviceLogin || (!!account && !!password);
  }

  readonly logIn = () => {
    if (!this.isReady) return;
    const { account = '', password = '', realPassword, isDeviceLogin } = this.state.data;
    if (isDeviceLogin) return this.logInByDevice();
    const form = realPassword ?? G.B64.encode(password);
    LoginRequest.loginByAccount(account, form, (error, reply) => {
      if (reply?.status !== 0) return this.showRefusal(error, reply);
      G.biCommunity.event('account_login', { login_method: '帐号登录' });
      handOverLogin({ ...reply.data, password: form }, 'account');
    });
  };

  private showRefusal(error: unknown, reply?: AccountReply<LoginRecord>): void {
    const { unknownUser, wrongPassword } = ACCOUNT_REFUSAL;
    if (reply?.status === unknownUser)
      return void this.name.setData({ note: ke.D.get<{ text: string }>('c_msgCode', NO_SUCH_USER)?.text });
    const isWrong = reply?.status === wrongPassword;
    const note = isWrong ? G.LANG.username_password_incorrect : refusalToTell(error, reply);
    if (note) this.password.setData({ note });
  }

  private logInByDevice(): void {
    LoginRequest.loginByDevice((error, reply) => {
      if (reply?.status === 0) {
        G.biCommunity.event('account_login', { login_method: '设备登录' });
        handOverLogin(reply.data ?? {}, 'device');
      } else showFailure(error, reply);
    });
  }
}
