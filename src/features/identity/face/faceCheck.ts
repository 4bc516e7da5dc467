import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { type Card, ownCard } from '../../../model/account/identity';
import { openAppSettings } from '../../../ui/device/permissions';
import { countAnswer } from '../events';
import { FaceCheckConsent } from './FaceCheckConsent';

const { CAMERA_PERMISSION_APPLICATION } = CFG_ID.c_msgCode;
const NOT_ASKED_YET = 0;
/** The phone's dialog was closed without an answer. */
const UNDECIDED = -1;
const GIVEN_UP = -10_001;
const PASSED = 1;
const FAILED = 2;
const NO_REASON = -1;
const { REALNAME_AUTHENTICATION_FAILED } = CFG_ID.c_msgCode;
/** The message for each result of the service. */
const REASONS: Readonly<Record<number, number>> = {
  2: CFG_ID.c_msgCode.FACE_RECONGITION_MISMATCH,
  3: CFG_ID.c_msgCode.ID_CARDS_MISMATCH,
  4: CFG_ID.c_msgCode.FACE_RECONGITION_ERROR,
  5: CFG_ID.c_msgCode.FACE_RECONGITION_TIME_OUT,
  6: CFG_ID.c_msgCode.ID_CARDS_ERROR,
  7: CFG_ID.c_msgCode.ID_CARDS_ERROR,
  8: CFG_ID.c_msgCode.FACE_RECONGITION_TO_BIG,
  9: REALNAME_AUTHENTICATION_FAILED,
  10: REALNAME_AUTHENTICATION_FAILED,
};

interface FaceCheck {
  /** By default, the card that is stored in the account. */
  card?: Card;
  /** The user wants to create a party, which requires an adult. */
  isOpenParty?: boolean;
  /** How to open the page with the result. */
  move: 'push' | 'replace';
}
interface Outcome {
  status?: number | string;
  recognitionStatus?: number;
  reason?: number;
}

const codeOf = (error: unknown): unknown => (error as { code?: unknown } | undefined)?.code;
const showUnknownError = (code: unknown): void => void ke.MSG.show(`${G.LANG.realname_unknown_exception}(${code})`);

export const showResult = (move: FaceCheck['move'], card: Card, isOpenParty = false): void =>
  G.moduleMgr[move]('CPageWithdrawVerifiedResult', { param: { isOpenParty, ...card } });

/** Whether this phone supports face checks. */
export const canCheckFaces = (): boolean =>
  ke.AB.mgr.getPlugin(ke.AB.PLUGIN.face_recognition).isAdapterEnabled('wangyi', 'recognition');

/** Compares the user's face with the card; if they match, the card is stored in the account. */
function compareFace({ card = ownCard(), isOpenParty, move }: FaceCheck): void {
  const { realName: certName, credentialsNumber: certNo } = card;
  const hideLoading = ke.showLoadingOutside();
  ke.deduzaz.run('recognition', { certName, certNo }, (error: unknown, outcome?: unknown) => {
    hideLoading();
    if (ke.isError(error)) {
      if (Number(codeOf(error)) !== GIVEN_UP) showUnknownError(codeOf(error));
      return;
    }
    const { status, recognitionStatus, reason = NO_REASON } = (outcome ?? {}) as Outcome;
    if (recognitionStatus === PASSED && Number(status) === 1) {
      ke.waitFor(
        (ok, fail) => G.accCtrl.setUserRealName(card, ok, fail),
        () => showResult(move, card, isOpenParty),
      );
    } else if (recognitionStatus === FAILED) {
      if (Number(reason) === NO_REASON) showUnknownError(NO_REASON);
      else ke.MSG.show(REASONS[reason] ?? REALNAME_AUTHENTICATION_FAILED);
    }
  });
}

/** The server allows only a few checks per day. */
function countAttempt(goOn: () => void): void {
  countAnswer('同意');
  ke.waitFor((ok, fail) => G.accCtrl.incrementUserRealNameTimesToday(ok, fail), goOn);
}

function withCamera(goOn: () => void): void {
  const camera = { name: 'camera' };
  const sayRefused = (): void => void ke.MSG.show(CAMERA_PERMISSION_APPLICATION, openAppSettings);
  ke.AC.sdk.run('checkPermission', camera, (error) => {
    if (!ke.isError(error)) return goOn();
    if (codeOf(error) !== NOT_ASKED_YET) return sayRefused();
    ke.AC.sdk.run('requestPermission', camera, (refused, answer) => {
      // After a restart Android no longer tells whether the user was asked, and may refuse without a question.
      if (ke.isError(refused)) return ke.SYS.isIOS ? undefined : sayRefused();
      if ((answer as { status?: number } | undefined)?.status !== UNDECIDED) goOn();
    });
  });
}

/** The complete check: consent, camera, comparison, and the page with the result. */
export function verifyFace(check: FaceCheck): void {
  FaceCheckConsent.show({ onBtnPress: () => withCamera(() => countAttempt(() => compareFace(check))) });
}

/** For a withdrawal, with the card that is stored in the account. */
export const checkUserRealName = (): void => countAttempt(() => compareFace({ move: 'replace' }));
export const compareWithCard = (isOpenParty: boolean, realName: string, credentialsNumber: string): void =>
  compareFace({ card: { realName, credentialsNumber }, isOpenParty, move: 'replace' });
