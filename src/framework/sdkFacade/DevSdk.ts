/*
 * Stands in for the publishing platform during development. Calls go through two `Api` objects,
 * one for actions and one for queries, whose '*' handlers pass names on to a simulator; init,
 * login and logout have handlers of their own. Login opens a form from `devViewMgr`, sends its
 * input to the gateway and reports back once a request has succeeded. The facade supplies the
 * storage and the network, and `PROJ` decides which features exist.
 */
import { Api, type ApiOptions, DATE, type Done, Emitter, isError, PROJ, SYS } from '../core';
import { UIMgr } from '../publishingSdk';
import { DevSimulator } from './DevSimulator';
import type { Platform, Sdk } from './Sdk';

const ALWAYS_ON = ['init', 'login'];
const TEXTS = { msg_loginFailed: '账号登录失败！' };

declare global {
  /** Replaces texts by name during development. */
  var __DEV_SDK_TXT: Partial<typeof TEXTS> | undefined;
}

type Login = Record<string, unknown> & { token?: string };
type LoginDone = (error?: unknown, result?: Login) => void;

/** Login forms for development without the platform; register "login", "register" and "msg" here. */
export const devViewMgr = new UIMgr();
export const runSimulator = new DevSimulator('RUN');
export const querySimulator = new DevSimulator('QUERY');

const isBlank = (text: string): boolean => !text.trim();
const tell = (msg: string): void => {
  devViewMgr.tryOpenUI('msg', { msg });
};

/** Replaces the publishing platform: users log in with name and password, and everything else is simulated. */
export class DevSdk implements Platform {
  readonly emitter = new Emitter();
  private readonly runs = new Api();
  private readonly queries = new Api();
  private knowsAutoAccount = false;

  constructor(private readonly facade: Sdk) {
    for (const api of [this.runs, this.queries]) {
      api.registerHas('*', (name) => this.has(name) && this.isOpened(name));
    }
    this.runs.register('*', (name, _options, done) => runSimulator.answer(name, done));
    this.queries.register('*', (name, _options, done) => querySimulator.answer(name, done));
    this.runs.register('init', (_name, _options, done) => done());
    this.runs.register('login', (_name, _options, done) => this.logIn(done));
    this.runs.register('logout', (_name, _options, done) => this.logOut(done));
  }

  /**
   * A name missing from the settings counts as present; an entry such as false turns it off,
   * except for init and login, which ignore the settings.
   */
  has(name: string): boolean {
    return ALWAYS_ON.includes(name) || !!(PROJ.sdk_has?.[name] ?? true);
  }
  isOpened(name: string): boolean {
    return ALWAYS_ON.includes(name) || !!(PROJ.sdk_opened?.[name] ?? true);
  }
  run(name: string, options?: ApiOptions, done?: Done): void {
    this.runs.run(name, options, done);
  }
  query(name: string, options?: ApiOptions, done?: Done): void {
    this.queries.run(name, options, done);
  }

  getInitData(): Record<string, unknown> {
    const { sdk_env: env, sdk_gameArea: gameArea } = PROJ;
    return { gameid: 'rerovure', channelid: '99999', currency: 'CNY', env, gameArea };
  }
  getAppInfo(): Record<string, unknown> {
    const standard = { appVersion: '1.1.1', appVersionCode: 1001001, appVersionNum: 1001001, sysLang: 'zh' };
    return PROJ.sdk_appInfo ?? standard;
  }
  getAccountInfo(): undefined {}
  getTodayMin(): number {
    return DATE.now();
  }

  private get nameKey(): string {
    return `${this.facade.sdkId}_accName`;
  }

  /** Shows the form until the user has logged in or registered. */
  private logIn(done: LoginDone): void {
    const { autoacc } = PROJ;
    if (autoacc && !this.knowsAutoAccount) {
      // Set before the request, because both outcomes call `logIn` again: the second pass has to
      // skip this branch and reach the form, and the storage prefix must not grow twice.
      this.knowsAutoAccount = true;
      const goOn = (): void => this.logIn(done);
      const keep = (): void => {
        // Each automatic account has its own storage.
        for (const storage of [this.facade.storage, this.facade.gsStorage]) storage.pre += `autoacc=${autoacc}`;
        goOn();
      };
      // If the request fails, the form still opens, with the storage prefix unchanged.
      this.facade.gwNetMgr?.requestWithErr('gw.sdk.autoacc', { name: autoacc }, keep, goOn);
      return;
    }
    // On an error the form stays open and `done` isn't called, so the user can try again; success
    // closes whichever form is showing before the result is handed on.
    const finish =
      (failure: string): LoginDone =>
      (error, result) => {
        if (isError(error)) return tell(failure);
        view?.close?.();
        done(undefined, result);
      };
    // Replaces the open form and keeps the new one in `view`, where `finish` finds it to close it.
    const show = (name: 'login' | 'register') => {
      view?.close?.();
      view = devViewMgr.tryOpenUI(name, form);
    };
    const form = {
      login: (name: string, pwd: string) => this.doLogin(name, pwd, finish('Login Failed')),
      register: (name: string, pwd: string, again: string) =>
        this.doRegister(name, pwd, again, finish('Register Failed')),
      showLogin: () => show('login'),
      showRegister: () => show('register'),
    };
    // The functions above read `view` when they run, so a form must not call them while it is
    // still being opened: the variable doesn't exist until then.
    let view = devViewMgr.tryOpenUI('login', form);
    // Without a form nobody could ever finish the login, so the caller is told at once.
    if (!view) done('Nothing shows a login form');
  }

  doLogin(name: string, pwd: string, done: LoginDone): void {
    const enter = (reply: Login): void => {
      // A reply without a token counts as a failure, before the name is stored. The global text,
      // if set, replaces the built-in one.
      if (!reply.token) return done({ ...TEXTS, ...globalThis.__DEV_SDK_TXT }.msg_loginFailed);
      this.facade.storage.setItem(this.nameKey, name);
      // Fields from the address win over those in the reply: { a: 1, b: 2 } with { b: 3 } gives {
      // a: 1, b: 3 }. If both are empty, the next line adds no inviter.
      const inviter = { ...(reply.inviter as object | undefined), ...PROJ.srcUrlParam?.inviter };
      done(undefined, { ...reply, commonLogin: 1, ...(Object.keys(inviter).length && { inviter }) });
    };
    this.facade.gwNetMgr?.requestWithErr<Login>('gw.sdk.login', { name, pwd }, enter, done);
  }
  doRegister(name: string, pwd: string, again: string, done: LoginDone): void {
    // Bad input ends here with a message; `done` isn't called, so the form stays open for a
    // correction.
    if (isBlank(name)) return tell('acc is empty');
    if (isBlank(pwd) || pwd !== again) return tell('password is invalid');
    const { sdkId, gwNetMgr } = this.facade;
    gwNetMgr?.requestWithErr<Login>('gw.sdk.register', { sdkId, name, pwd }, (reply) => done(undefined, reply), done);
  }

  /**
   * Reloads once the stored name is removed; if that fails, `done` gets the error and the game
   * keeps running.
   */
  private logOut(done: Done): void {
    this.facade.storage.removeItem(this.nameKey, (error) => {
      if (isError(error)) done(error);
      else SYS.api.run('reloadGame', {}, done);
    });
  }
}
