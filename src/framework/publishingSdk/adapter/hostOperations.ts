/*
 * Maps the names of operations and queries to stages that talk to the host and turn its reply into
 * a result or an error. Three builders cover the recurring shapes: `ask` insists on status 1,
 * `tell` reports success at once, and `openPage` first gets an address from the server. The
 * entries written out in full read the reply in their own way, because they accept other statuses
 * or hand a field to the caller. Where a call brings its own error, the builders pass that on and
 * use a general code only without one.
 */
import { type Done, isError, type NativeRequest, type Stage } from '../../core';
import { $clientInfo, account, type Options } from '../state';
import { type Reply, TOOL } from '../TOOL';
import { ERR_CODE } from '../tables';
import { isImageUrl } from './dataUrl';

const { COMMON } = ERR_CODE;
/**
 * Compares as numbers, so the text "1" passes too; a missing status becomes NaN and fails.
 */
const isDone = ({ status }: Reply): boolean => Number(status) === 1;

/** Sends a request to the host; status 1 in the reply means success. */
const ask =
  (request: NativeRequest, data: (options: Options) => Options = () => ({}), msg?: string): Stage =>
  (_name, options, done) =>
    TOOL.nativeRequest(request, data(options), (error, reply) => {
      // The optional message goes only with the general code; an error from the call itself is
      // passed on unchanged.
      if (!isError(error) && isDone(reply)) done();
      else done(isError(error) ? error : { code: COMMON.driverCall, ...(msg && { msg }) });
    });

/** Sends a request to the host without waiting for an answer. */
const tell =
  (request: NativeRequest, data: (options: Options) => Options): Stage =>
  (_name, options, done) => {
    // No callback is given, so the caller's success means only that the request was handed over.
    TOOL.nativeRequest(request, data(options));
    done();
  };

/** Opens a native page whose address the server provides. */
const openPage =
  (iface: string, request: NativeRequest, data: (options: Options) => Options = () => ({})): Stage =>
  (_name, options, done) =>
    TOOL.newSend(iface, data(options), (error, { url }) => {
      // Without an address there is nothing to open. Once there is one, success is reported
      // without waiting for the host to show the page.
      if (isError(error) || !url) return done(isError(error) ? error : { code: COMMON.httpRsp_Param });
      TOOL.nativeRequest(request, { url });
      done();
    });

const whole = (options: Options): Options => options;
const pathOf = ({ path }: Options): Options => ({ path });

/** Operations that are a single request to the host, each with its own test for success. */
export const HOST_RUNS: Readonly<Record<string, Stage>> = {
  getNetworkType: (_name, _options, done) =>
    TOOL.nativeRequest('kesuGetNetworkType', {}, (error, { type }) => {
      // The `type` alone decides; this reply isn't judged by a status.
      if (type) done(undefined, { type });
      else done(isError(error) ? error : { code: COMMON.driverCall });
    }),
  // The account SDK takes over when there is one. Otherwise the status is ignored, and a reply
  // without an error is a success.
  jumpToAppStore: (_name, options, done) => {
    if (account.sdk) account.sdk.run('jumpToAppStore', options, done);
    else TOOL.nativeRequest('kesuJumpToAppStore', options, (error) => done(error));
  },
  setLanguage: ask('kesuSetLang', ({ language }) => ({
    loggedIn: $clientInfo.loggedIn,
    ...(language !== undefined && { language }),
  })),
  // Succeeds at once without asking the host.
  tagEventData: (_name, _options, done) => done(),
  setClipboardData: tell('setClipboardData', ({ data }) => ({ content: data })),
  exitApp: tell('kesuExitApp', whole),
  vibrateLong: ask('kesuVibrateLong'),
  vibrateShort: ask('kesuVibrateShort'),
  agreeAppAgreement: ask('kesuAgreeAppAgreement', ({ agree }) => ({ agree: Number(agree) })),
  // Leaving the option out shows the button, and the host gets 1 or 0 instead of a boolean. Status
  // 0 is an ordinary answer here, and it is also what the caller gets when the reply has none.
  showAppAgreement: (_name, { showAgreeBtn = true }, done) =>
    TOOL.nativeRequest('kesuShowAppAgreement', { showAgreeBtn: showAgreeBtn ? 1 : 0 }, (error, { status = 0 }) =>
      isError(error) ? done(error) : done(undefined, { status }),
    ),
  saveImageToLocal: (name, options, done) => {
    const { base64 } = (options.param ?? {}) as { base64?: string };
    if (!isImageUrl(base64)) return done({ code: COMMON.param });
    // Sends only the part after the comma: `data:image/png;base64,AAAA` becomes `AAAA`. The check
    // above guarantees that there is a comma.
    ask('kesuSaveImgToLocal', () => ({ base64: base64.slice(base64.lastIndexOf(',') + 1) }))(name, options, done);
  },
  enterFanPage: openPage('getFanPageUrl', 'kesuEnterFanPage', ({ mode = 'FB' }) => ({ mode })),
  enterQuestion: openPage('getQuestionUrl', 'kesuEnterQuestion'),
  playGameVideo: (_name, options, done) =>
    TOOL.nativeRequest('kesuPlayGameVideo', pathOf(options), (error, { status }) => {
      // Statuses 1 and 2 are both results, handed on as `errorCode` 0 and 1. Anything else, a
      // missing status included, is a failure.
      const outcome = Number(status);
      if (outcome === 1 || outcome === 2) done(undefined, { errorCode: outcome - 1 });
      else done(isError(error) ? error : { code: COMMON.driverCall });
    }),
  loadGameVideo: ask('kesuLoadGameVideo', pathOf),
  clearResCache: ask('clearResCache'),
  setVolume: ask('setVolume', whole),
  showNotifyAuth: (_name, _options, done) =>
    TOOL.nativeRequest('kesuShowNotifyAuth', {}, (error, { status }) => {
      // Only an error or status 0 fails. Status -1 is handed to the caller, and any other reply,
      // even one without a status, succeeds with no result.
      if (isError(error) || Number(status) === 0) done({ code: COMMON.driverCall });
      else done(undefined, Number(status) === -1 ? { status: -1 } : undefined);
    }),
  openUrl: ask('kesuOpenUrl', whole, '调用NT打开url地址返回错误'),
  logout: ask('kesuLogout', undefined, '调用NT退出登录返回错误'),
  enterUserCenter: ask('kesuEnterUserCenter', undefined, '调用NT进入个人中心返回错误'),
  disposeAccount: ask('kesuDisposeAccount', undefined, '调用注销功能失败'),
};

export const HOST_QUERIES: Readonly<Record<string, Stage>> = {
  accountBound: ask('kesuQueryBound'),
  notifyAuthStatus: ask('kesuQueryAuthStatus'),
  appAgreement: (_name, _options, done) =>
    TOOL.nativeRequest('kesuQueryAppAgreement', {}, (error, { title, status }) => {
      // Needs a title and a status other than 0. The status is handed on only as 1 or -1; with
      // another value the caller gets just the title.
      if (!title || Number(status) === 0) return done(isError(error) ? error : { code: COMMON.driverCall });
      done(undefined, { title, ...([1, -1].includes(Number(status)) && { status }) });
    }),
  fanPageMode: (_name, _options, done: Done) =>
    TOOL.newSend('queryFanPageMode', {}, (error, { fanPageModes }) => {
      if (fanPageModes) done(undefined, { fanPageModes });
      else done(isError(error) ? error : { code: COMMON.httpRsp_Param });
    }),
};
