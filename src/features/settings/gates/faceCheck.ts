import { G, ke } from '../../../framework';

const ASK_FOR_CAMERA = 4087;
const NOT_ASKED_YET = 0;
const GIVEN_UP = -10_001;
const PASSED = 1;
const FAILED = 2;
/** What the service found, by its reason. */
const REASONS = ['', '', 4113, 4114, 4115, 4116, 4117, 4117, 4118, 4119, 4119] as const;

interface Outcome {
  status?: number;
  recognitionStatus?: number;
  reason?: number;
}

export const countAnswer = (click_type: string, more: object = {}): void =>
  G.biCommunity.event('authentication_click', { tigger_type: '身份证实名', click_type, ...more });

const codeOf = (error: unknown): unknown => (error as { code?: unknown } | undefined)?.code;
const sayUnknown = (code: unknown): void => void ke.MSG.show(`${G.LANG.realname_unknown_exception}(${code})`);

function take({ status, recognitionStatus, reason = -1 }: Outcome): void {
  const { realName, credentialsNumber } = G.accCtrl.data;
  if (recognitionStatus === PASSED && Number(status) === 1) {
    const param = { isSuccess: true, isOpenParty: false, credentialsNumber, realName };
    const show = () => G.moduleMgr.push('CPageWithdrawVerifiedResult', { param: { param } });
    G.accCtrl.setUserRealName({ credentialsNumber, realName }, show);
  } else if (recognitionStatus === FAILED) {
    const text = REASONS[reason];
    if (text === undefined) sayUnknown(reason);
    else ke.MSG.show(text);
  }
}

function compareFace(): void {
  countAnswer('同意');
  G.accCtrl.incrementUserRealNameTimesToday(() => {
    const { realName: certName, credentialsNumber: certNo } = G.accCtrl.data;
    ke.deduzaz.run('recognition', { certName, certNo }, (error: unknown, outcome?: unknown) => {
      if (!ke.isError(error)) take((outcome ?? {}) as Outcome);
      else if (Number(codeOf(error)) !== GIVEN_UP) sayUnknown(codeOf(error));
    });
  });
}

/** The camera first, then the face. */
export function checkFace(): void {
  const camera = { name: 'camera' };
  ke.AC.sdk.run('checkPermission', camera, (error) => {
    if (!ke.isError(error)) return compareFace();
    if (codeOf(error) !== NOT_ASKED_YET) {
      return void ke.MSG.show(ASK_FOR_CAMERA, () => G.NativeUtil.callNative('toSetting'));
    }
    ke.AC.sdk.run('requestPermission', camera, (refused) => {
      if (!ke.isError(refused)) compareFace();
    });
  });
}

/** Whether this phone can compare faces at all. */
export const canCheckFaces = (): boolean =>
  ke.AB.mgr.getPlugin(ke.AB.PLUGIN.face_recognition).isAdapterEnabled('wangyi', 'recognition');
