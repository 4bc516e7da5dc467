import { PARTNER_GAME } from '../../data/config/partnerGame';
import { G, ke } from '../../framework';
import type { ReportedUser } from '../../model';
import { CommCacheKey } from '../../model/storage/keys';
import { type Arrival, type Destination, destinationOf } from './destination';
import { checkForUpdate } from './updateCheck';

const AFTER_GUIDE_MS = 500;

interface Attribution {
  platformType: string;
}

/** Asks which advertisement the user came from; mini-apps need it. */
function learnAttribution(): void {
  G.sdk?.run('getAttributionDataList', {}, (error, answer) => {
    const { status, list } = (answer ?? {}) as { status?: number; list?: Attribution[] };
    if (ke.isError(error) || !status || !list?.length) return;
    G.attribution = Object.fromEntries(list.map((entry) => [entry.platformType, entry]));
  });
}

function restoreCaches(user: ReportedUser, game: object, config: object): void {
  G.dataInfoCtrl.getNicknameRemark();
  G.restoreLastImIndex?.();
  G.resetIntimacyRelationCacheMap();
  G.resetIntimacyTaskDetailCache();
  G.runningGame?.loadGameList?.();
  learnAttribution();
  G.biCommunity.loginInit(user, { ...game }, { ...config });
}

/**
 * Testers can choose the runtime of mini-apps; otherwise the account's setting applies, or that of the partner game.
 */
async function chooseMiniAppMode(): Promise<void> {
  const { isEgretRuntime, whileUser } = G.accCtrl.data;
  if (!G.sdkCfg.isTest && whileUser !== 1) return;
  const own = isEgretRuntime ?? G.maMgr.getMb(PARTNER_GAME)?.data.egretRuntimeEnabled;
  const chosen = (await G.LocalStorage.getItem('MA_MODE')) ?? (own === 1 ? 'EgretRuntime' : 'H5');
  G.miniAppRuntime = chosen === 'EgretRuntime' ? chosen : 'H5';
}

/** Users who came from the partner game's advertisements see its guides once. */
async function enterFlow(): Promise<void> {
  const util = G.UserAcquisitionUtil;
  util.flowDetail = {};
  if (!util.isGameUserAcquisition() || util.isCommunityUserAcquisition()) return;
  const { FIRST } = G.UserAcquisitionFlowFlag;
  const flag = await util.getUserAcquisitionFlag();
  const type = util.getFlowType();
  if (flag && flag !== FIRST && type !== 'E') return;
  await util.UpdateUserAcquisitionFlag(FIRST);
  util.flowDetail = { type, inFlow: true };
}

async function arrival(): Promise<Arrival> {
  const util = G.UserAcquisitionUtil;
  const { accountId, userTags, createTime, processEDays = 0 } = G.accCtrl.data;
  const isCommunity = util.isCommunityUserAcquisition();
  return {
    isComplete: G.UserUtil.hasCompleteUserInfo(),
    hasTags: !ke.OBJ.isEmpty(userTags),
    hasSeenTagEditor: !!(await G.LocalStorage.getItem(CommCacheKey.TAG_EDITOR_SEEN + accountId)),
    communityFlow: isCommunity ? util.getCommunityFlowType() : undefined,
    gameFlow: !isCommunity && util.isGameUserAcquisition() ? util.getFlowType() : undefined,
    flag: (await util.getUserAcquisitionFlag()) ?? undefined,
    hasSeenGameGuide: !!(await G.LocalStorage.getItem(CommCacheKey.GAME_GUIDE_SEEN)),
    isNewAccount: G.diffDay(Number(createTime)) <= Number(processEDays),
  };
}

/** Until the main tabs are open, nothing else notices that the login has expired. */
function logoutWhenExpired(): void {
  const login = ke.getGMgr();
  stopWatch();
  stopWatch = ke.hear({
    LOGIN_EXPIRE() {
      stopWatch();
      if (ke.getGMgr() === login) G.goLogout();
    },
  });
}
let stopWatch = (): void => {};
/** Called by the main tabs, which watch the login from then on. */
export const endStartWatch = (): void => stopWatch();

const rememberGuide = (): Promise<void> => G.LocalStorage.setItem(CommCacheKey.GAME_GUIDE_SEEN, '1');
const toTabs = (): void => {
  if (!G.lastHome.enter()) G.moduleMgr.reset('MyHome');
};

function toProfile(): void {
  G.moduleMgr.reset('CompleteUserInfo');
}

/** Below a game that opens first there is only the login page, so closing the game continues with the next screen. */
function goOnAfterGame(): void {
  const stop = ke.hear({
    show_mini_container({ show, appId }) {
      if (show) return;
      stop();
      // Whoever plays again can close the game like any other.
      setFlow({ hideGameCloseButton: false });
      // The game was not closed by the user if another screen has replaced it, for example after the login has expired.
      if (appId !== undefined) rememberGuide().then(goToNextScreen);
    },
  });
}

/** If the partner game can't open, the user must not be left on an empty screen. */
function playFirst(onPlayed: () => void, withoutGame: () => void): void {
  if (G.enter139Game)
    G.enter139Game({ appId: PARTNER_GAME }, null, (error) => (ke.isError(error) ? withoutGame() : onPlayed()));
  else withoutGame();
}

const GO: Readonly<Record<Destination, () => void>> = {
  myHome: toTabs,
  completeUserInfo: toProfile,
  userTagEdit: () => (G.openTagEditor ? G.openTagEditor({ biSource: '标签引导完善页' }, true) : toTabs()),
  partnerGame() {
    G.NativeUtil.closePage();
    playFirst(() => {
      setFlow({ hideGameCloseButton: true });
      goOnAfterGame();
    }, goWithoutGame);
  },
  guideInPartnerGame() {
    void rememberGuide();
    setFlow({ shouldGuideBeforeMyHome: true });
    playFirst(() => {
      setFlow({ successGuidedBeforeMyHome: true });
      ke.setTimeout(toTabs, AFTER_GUIDE_MS);
    }, goWithoutGame);
  },
};
const goWithoutGame = (): void => (G.accCtrl.data.sex ? toTabs() : toProfile());

const setFlow = (fields: object): void => void Object.assign(G.UserAcquisitionUtil.flowDetail, fields);

/** Stores the results of the guides for the screens that continue them. */
function noteFlow({ gameFlow, flag, hasSeenGameGuide, isComplete, isNewAccount }: Arrival): void {
  if (!gameFlow) return;
  const { FIRST } = G.UserAcquisitionFlowFlag;
  if (hasSeenGameGuide && (gameFlow === 'E' || (flag === FIRST && gameFlow === 'C'))) {
    G.UserAcquisitionUtil.flowDetail = {};
  } else if (gameFlow === 'E' && isComplete && !isNewAccount) void rememberGuide();
  else if (flag === FIRST && (gameFlow === 'D' || (isComplete && !'CE'.includes(gameFlow)))) {
    setFlow({ shouldGuidedInMyHome: true });
  }
}

/** Continues a start that was interrupted by the teenager mode. */
let stopped: (() => void) | undefined;

/** Continues such a start; false if there was none. */
export function resumeStart(): boolean {
  const goOn = stopped;
  stopped = undefined;
  goOn?.();
  return !!goOn;
}

async function goToFirstScreen(login: { userInfo: object; gameInfo: object; appConfig: object }): Promise<void> {
  stopped = undefined;
  G.taPopupStatus = G.accCtrl.data.isTaPopup;
  if (G.accCtrl.data.teenagerModeOpen === 1) {
    stopped = () => void goToFirstScreen(login);
    G.moduleMgr.reset('CTeenagersSelect');
    G.NativeUtil.closePage();
    return;
  }
  G.sqLiteInit?.();
  G.WsManager?.getInstance().init(G.accCtrl.token ?? '', login);
  await goToNextScreen();
}

async function goToNextScreen(): Promise<void> {
  const user = await arrival();
  noteFlow(user);
  GO[destinationOf(user)]();
}

/** Leads from a successful login to the first real screen. */
export function startInit(userInfo: ReportedUser, gameInfo: object = {}, appConfig: object = {}): void {
  // Until the main tabs take over: a login may expire while its first screen is loading.
  logoutWhenExpired();
  restoreCaches(userInfo, gameInfo, appConfig);
  const login = ke.getGMgr();
  checkForUpdate(async () => {
    if (ke.getGMgr() !== login) return;
    await chooseMiniAppMode().catch(() => {});
    await enterFlow().catch((error: unknown) => G.log.warn('The acquisition flow is unknown', error));
    await goToFirstScreen({ userInfo, gameInfo, appConfig });
  });
}
