/*
 * Connects the SDK's operations to the phone: it registers native stages for login, analytics,
 * payment, sharing, video and voice, and handles the host's events. Init runs boot first, then
 * looks for stored launch parameters, and asks the host for the game's address only if there are
 * none. That choice sets pullUpLoginMode, which login reads later. One Attribution object is
 * shared by analytics, payment, sharing and video. Logout requests from the host pass through the
 * driver's hooks before the host gets its answer.
 */
import { CHAIN, type Done, isError, type NativeRequest, type Stage, SYS } from '../../core';
import { getOption } from '../options';
import { $clientInfo, $doSdkEvent, forgetUser, type Options } from '../state';
import { type Reply, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { bindAccount4SingleGame } from './accountSwitch';
import { completeBI, postBI } from './analytics';
import { Attribution } from './attribution';
import { BaseAdapter } from './BaseAdapter';
import { HOST_QUERIES, HOST_RUNS } from './hostOperations';
import { recognition, thirdPartyAccVerify } from './identity';
import { login, loginByKesuAccount, tryLogin } from './login';
import { MILESTONES } from './milestones';
import { gameAreas, ping, probe } from './network';
import { payment } from './payment';
import { RewardedVideo } from './RewardedVideo';
import { evaluate } from './review';
import { share } from './share';
import { showMessage, translate } from './texts';
import { VoiceTranslation } from './VoiceTranslation';

const { COMMON, INIT } = ERR_CODE;

interface HostEvent extends Options {
  event?: string;
  uk?: string;
}

/** Runs the SDK's operations on the phone. */
export class PhoneAdapter extends BaseAdapter {
  static override __className = 'deduzaz.Adapter_official';
  /** Set by every init: the app was launched with parameters of its own, so the SDK opens the login pages. */
  pullUpLoginMode!: boolean;
  attribution!: Attribution;
  /** What the attribution service reports about this phone; sent with each login. */
  hotCloudData?: unknown;
  private voice!: VoiceTranslation;

  override ctor_b(): void {
    // Must come first: the base method registers the wildcard stages and empties _internalUseList,
    // which would wipe the names set below.
    super.ctor_b();
    // mayUse accepts these without looking at the server's switches or the host's function list,
    // unless the driver has its own answer for them.
    this._internalUseList = ['nativeLoadVideo', 'playNewVideo', 'playOldVideo', 'ping'];
    this.pullUpLoginMode = false;
    this.attribution = new Attribution();
    this.voice = new VoiceTranslation();
    SYS.native.on('kesuOnEvent', (event: HostEvent) => this.onHostEvent(event));
    this.registerLogin();
    this.registerAnalytics();
    this.registerAbilities();
  }

  /**
   * Adds the operations as native stages, next to the default stages that the base class
   * registered.
   */
  private register(operations: Readonly<Record<string, Stage>>): void {
    for (const [name, native] of Object.entries(operations)) this.api_run.register(name, { native });
  }

  private registerLogin(): void {
    const { api_run, api_query } = this;
    api_run.register('init', {
      // Boot has to finish before init asks the host for anything; an error passed to next comes
      // from a failed start-up step.
      before: (_name, _options, next) => this.boot(next),
      native: (_name, _options, done) => this.init(done),
    });
    // Login gets functions rather than values, because init sets pullUpLoginMode and hotCloudData
    // is filled in after this registration.
    const kinds = {
      login: login({ isPulledUp: () => this.pullUpLoginMode, attribution: () => this.hotCloudData }),
      tryLogin,
      loginByKesuAccount,
    };
    this.register({ ...kinds, ...MILESTONES, bindAccount4SingleGame });
    for (const name of Object.keys(kinds)) {
      api_run.registerFilter(name, {
        failure: (_name, _options, error, result, next) => {
          // The caller hears of the failure first; the host is told afterwards, and its answer
          // isn't awaited.
          next(error, result);
          TOOL.nativeRequest('loginFail', { msg: '渠道登录失败!' });
        },
      });
    }
    this.register({
      ...HOST_RUNS,
      // A successful binding is followed by an accountBound query, and the operation finishes only
      // when that does. Its result is dropped; only a failure is passed on.
      bindAccount: (_name, _options, done) =>
        TOOL.nativeRequest('kesuBind', {}, (error) =>
          isError(error) ? done(error) : this.query('accountBound', {}, (failure) => done(failure)),
        ),
    });
    for (const [name, native] of Object.entries(HOST_QUERIES)) api_query.register(name, { native });
  }

  private registerAnalytics(): void {
    const { attribution } = this;
    this.api_run.register('sendBI', {
      default: (_name, options, done) => {
        const event = String(options.event);
        // Either a reason in words or false, so the value serves both as the test and as the
        // message.
        const isFiltered = $clientInfo.biFilterEvent.includes(event) && `BI过滤事件,${event}不上报`;
        // A missing biReportAppId takes precedence over the event filter.
        const obstacle = getOption('biReportAppId') ? isFiltered : '未配置biReportAppId';
        if (!obstacle) postBI(options);
        // Attribution receives the event even when an obstacle kept it from being posted.
        attribution.forward(completeBI(options));
        // An obstacle is reported as a result with a code, not as an error, so skipped analytics
        // don't make the operation fail.
        done(undefined, obstacle ? { code: COMMON.fail, msg: obstacle } : undefined);
      },
    });
    this.register({
      tagEvent: (_name, { eventName = '' }, done) => {
        attribution.forward(String(eventName));
        TOOL.nativeRequest('kesuFBReport', { key: 'guideComplete' });
        // Finishes at once; the host's answer to the report is not awaited.
        done();
      },
      setRoleLevel: (_name, { level }, done) => {
        // Level 10 is reported as 'LVL10'.
        attribution.adjust(`LVL${level}`);
        done();
      },
    });
  }

  private registerAbilities(): void {
    const { attribution, voice, api_query } = this;
    // One object serves both loadVideo and playVideo, since playing depends on the state that
    // loading left behind.
    const video = new RewardedVideo(attribution);
    const areas = gameAreas();
    // Reads the platform when something is shared, not at registration. The same stage serves all
    // three sharing names.
    const sharing = share(() => attribution.platform);
    this.register({
      pay: payment(attribution, () => this._hasFunctionParameters('canKesuPayCall')),
      share: sharing,
      triggerSharing: sharing,
      invite: sharing,
      showMessage: showMessage(() => this._hasFunctionParameters('registerRN')),
      translate,
      probe,
      ping,
      recognition,
      thirdPartyAccVerify,
      setGameArea: areas.choose,
      loadVideo: (_name, _options, done) => video.load(done),
      playVideo: (_name, options, done) => video.play(options, done),
      startVoiceTranslating: (_name, options, done) => voice.start(options, done),
      stopVoiceTranslating: (_name, _options, done) => voice.stop(done),
    });
    this.api_run.register('evaluate', evaluate);
    api_query.register('gameAreas', { native: areas.query });
  }

  /** Some hosts have a start-up step of their own, which must run first. */
  private boot(next: Done): void {
    // Happens on every init, also for hosts without a boot step, so recording numbers start again
    // at 1.
    this.voice.reset();
    if (!this._hasFunctionParameters('boot')) return next();
    // Continues only on status 1. Any other answer ends the sequence with the host's error or, if
    // it gave none, with the code of this step.
    const step = (request: NativeRequest, data: Options, code: number, then: () => void): void =>
      TOOL.nativeRequest(request, data, (error, { status }) => {
        if (!isError(error) && Number(status) === 1) then();
        else next(isError(error) ? error : { code });
      });
    const start = () => step('kesuBoot', {}, INIT.boot, next);
    // The mode has to be set before the host boots; without an env the host starts in the mode it
    // already has.
    if ($clientInfo.env) step('kesuSetMode', { mode: $clientInfo.env }, INIT.set_Mode, start);
    else start();
  }

  private init(done: Done): void {
    $clientInfo.gameType = 'mobilegame';
    TOOL.requestNativeAbility('storage', 'default', 'getItem', { key: 'initParams' }, (error, reply) => {
      // A storage failure counts as no stored parameters, so init then goes on to ask the host.
      const stored = isError(error) ? undefined : storedParams(reply);
      // Assigned on each init, also to false, so a launch with parameters doesn't affect a later
      // init without them.
      this.pullUpLoginMode = !!stored;
      if (stored) return done(undefined, stored);
      TOOL.nativeRequest('init', {}, (failure, { url, deepLinkData }) => {
        // Kept even if the init request itself fails or brings no address.
        if (deepLinkData) $clientInfo.deepLinkData = deepLinkData as Options;
        if (!isError(failure) && url) done(undefined, { url });
        else done(isError(failure) ? failure : { code: COMMON.driverCall, msg: '原生请求失败' });
      });
    });
  }

  private onHostEvent({ event = '', uk, isConnected, networkType }: HostEvent): void {
    switch (event) {
      case 'netChanged':
        return $doSdkEvent(event, { isConnected, networkType });
      case 'readyLogout': {
        // A snapshot, so hooks added or removed while the chain runs don't alter it.
        const hooks = [...this.sdk.logoutList.values()];
        // The host is answered after failure as well, with err added, since it asked whether it
        // can log out. The uk from its event goes back with the answer.
        CHAIN.begin(hooks, (hook, next) => hook(next)).end((error) =>
          TOOL.nativeRequest('kesuCanLogout', { uk, ...(isError(error) && { err: error }) }),
        );
        return;
      }
      case 'logout':
      case 'disposeAccount':
        // The user is forgotten before listeners hear of the event, so they don't act for an
        // account that has just ended.
        forgetUser();
        return $doSdkEvent(event);
      case 'btnBack':
        return $doSdkEvent(event);
    }
  }
}

/** The parameters that the app was launched with, if they contain the game's address. */
function storedParams({ value, data }: Reply & { value?: string }): { url: string; userParams?: Options } | undefined {
  // Accepts three shapes: the text in value, the text in data.value, or data being the text
  // itself.
  const text = value ?? (typeof data === 'object' ? data?.value : data);
  const stored = TOOL.jsonParse(text as string | undefined) as { url?: string; userParams?: Options } | null;
  // Parameters without an address are discarded whole, userParams included, and init takes the
  // ordinary path.
  return stored?.url ? { ...stored, url: stored.url } : undefined;
}
