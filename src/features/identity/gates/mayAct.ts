import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { SCENE } from '../../../data/config/scenes';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { IDENTITY, identityState } from '../../../model/account/identity';
import { UserAcquisitionUtil } from '../../../model/account/UserAcquisitionUtil';
import { modal } from '../../../ui/panels/modal';
import { countAnswer, countPrompt } from '../events';
import { canCheckFaces, verifyFace } from '../face/faceCheck';
import { RealNamePrompt } from '../RealNamePrompt';
import { bindPhone } from './bindPhone';
import { demandOf, isAdultOn, judge, type SceneRule, SwitchValue, type Verdict } from './rules';

const MODAL_DELAY_MS = 300;
const PROMPT_DELAY_MS = 600;
const BLOCK_DELAY_MS = 100;
const SAY = {
  tooYoung: CFG_ID.c_msgCode.NO_ADULT,
  explainNames: CFG_ID.c_msgCode.CERTIFICATION_PROMPT,
  explainFaces: CFG_ID.c_msgCode.CERTIFICATION_PROMPT_1,
  unsupported: CFG_ID.c_msgCode.VERSION_FEATURE_NOT_SUPPORT,
} as const;
/** For actions in these places, the dialog behind stays open. */
const KEEPS_MODAL = ['捎句话', '分享帖子给好友', '开启派对', '公屏评论', '评论', '扩列卡'];

const later = (run: () => void, delay: number): void => void ke.setTimeout(run, delay);
const closeModalLater = (): void => later(() => ke.send('MODAL_CLOSE'), MODAL_DELAY_MS);

export const CheckIsAdult = (): boolean => isAdultOn(ke.DATE.today(), G.accCtrl.data.credentialsNumber);

/** The installed app is too old for the feature. */
export function versionFeatureNotSupport(): void {
  const content = ke.D.get<{ text?: string }>('c_msgCode', SAY.unsupported)?.text;
  modal.show('appUpdate', { type: 1, content, highestVersion: G.appInfo.appVersion });
}

const openVerification = (param: object): void =>
  G.moduleMgr.push('CPagCWithdrawVerified', { param: { isOpenParty: false, ...param } });

/** Games have their own rule; some can be played without a verified name. */
function mayPlay(trigger: string, goOn: () => void): boolean {
  closeModalLater();
  if (identityState()) return true;
  const { flowDetail } = UserAcquisitionUtil;
  if (flowDetail?.inFlow && flowDetail.skipped) {
    flowDetail.skipped = false;
    return true;
  }
  const rule = G.magameCommonSwitch[PARTNER_GAME]?.realNameType ?? SwitchValue.OFF;
  if (rule === SwitchValue.OFF) return true;

  const is_force = rule === SwitchValue.ON;
  countPrompt(trigger, undefined, { is_force });
  const verify = () => {
    countAnswer('去认证', { is_force });
    openVerification({ isGame: true });
  };
  const refuse = () => {
    countAnswer('取消', { is_force });
    if (is_force) return later(() => ke.send('EnterGameBlocked'), BLOCK_DELAY_MS);
    if (flowDetail?.inFlow) flowDetail.stucked = false;
    goOn();
  };
  ke.MSG.show({ type: 'GameAuthentication' }, verify, refuse);
  return false;
}

function askForName(scene: number): void {
  if (scene === SCENE.openParty) {
    RealNamePrompt.show({ content: G.LANG.party_verified, party: true });
    return;
  }
  const refuse = () => countAnswer('取消');
  const owesFace = identityState() === IDENTITY.owesFace;
  const agree = () => {
    countAnswer('去认证');
    // It would cover the next page.
    modal.close();
    if (owesFace) verifyFace({ move: 'push' });
    else openVerification({});
  };
  ke.MSG.show(owesFace ? SAY.explainFaces : SAY.explainNames, agree, refuse);
}

/**
 * Checks whether the user may take an action. If not, opens the page for the missing data; `goOn` runs if the user may
 * continue without it after all.
 */
export function CheckRealNameAuthentication(given: number, trigger: string, goOn: () => void = () => {}): boolean {
  const scene = given >= 0 ? given : SCENE.speak;
  const keepsModal =
    scene === SCENE.game || (scene === SCENE.recharge && !ke.SYS.isIOS) || KEEPS_MODAL.includes(trigger);
  if (!keepsModal) {
    later(() => {
      modal.close();
      ke.send('MODAL_CLOSE');
    }, MODAL_DELAY_MS);
  }
  if (scene === SCENE.game) return mayPlay(trigger, goOn);

  const rules = G.bizInfoCtrl.data.authRealNameSwitch_Arr as readonly SceneRule[] | undefined;
  const demand = demandOf(scene, G.partyCommonSwitch, rules);
  if (demand.identity && !canCheckFaces()) {
    // Delayed, as closing the dialog behind would close this one too.
    later(versionFeatureNotSupport, PROMPT_DELAY_MS);
    return false;
  }
  const state = identityState();
  const verdict = judge(scene, demand, {
    phone: String(G.accCtrl.data.phone ?? ''),
    isVerified: state !== IDENTITY.unknown,
    owesFaceCheck: state === IDENTITY.owesFace,
    isAdult: CheckIsAdult(),
  });
  lead(verdict, scene, trigger, goOn);
  return verdict === 'pass';
}

/** Opens the page for the missing data. */
function lead(verdict: Verdict, scene: number, trigger: string, goOn: () => void): void {
  if (verdict === 'pass') return;
  if (verdict === 'bindPhone') {
    return later(() => {
      countPrompt(trigger, '手机号绑定');
      bindPhone(goOn);
    }, PROMPT_DELAY_MS);
  }
  closeModalLater();
  if (verdict === 'tooYoung') return void ke.MSG.show(SAY.tooYoung);
  countPrompt(trigger);
  askForName(scene);
}
