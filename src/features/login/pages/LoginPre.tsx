import { type ReactNode, useEffect, useRef } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, useHear } from '../../../framework/rx';
import { CommCacheKey } from '../../../model/storage/keys';

const { REQUEST_STORAGE_PERMISSION } = CFG_ID.c_msgCode;
const FIRST_WITH_AGREEMENT = 1_002_001;
/** The environment of a store that doesn't allow the notice about permissions. */
const WITHOUT_NOTICE = 'aud-aos';

const open = (isAgreeAgreement: boolean): void => G.moduleMgr.reset('LoginPhone', { param: { isAgreeAgreement } });

function askPermissions(): void {
  if (G.appInfo.env === WITHOUT_NOTICE) return open(true);
  const agree = () => G.NativeUtil.callNative('protocolAgree');
  ke.MSG.show(REQUEST_STORAGE_PERMISSION, { appname: G.LANG.zirvol }, agree, () => open(true));
}

const remember = (): Promise<void> => G.LocalStorage.setItem(CommCacheKey.AGREE_AGREEMENT, String(ke.DATE.now()));

function askAgreement(): void {
  const agree = () => {
    void remember();
    askPermissions();
  };
  ke.MSG.show({ type: 'UserAgreement' }, agree, () => G.NativeUtil.callNative('protocolReject'));
}

/** Returns whether the user was asked to accept the agreement. */
async function begin(isOpen: () => boolean): Promise<boolean> {
  const hasAnswered = await G.LocalStorage.getItem(CommCacheKey.AGREE_AGREEMENT);
  if (!isOpen()) return false;
  if (hasAnswered) {
    open(false);
    return false;
  }
  const { appVersionNum = 0, nativeAbilityAgreement } = G.appInfo;
  const isAgreed = !ke.SYS.isIOS && appVersionNum >= FIRST_WITH_AGREEMENT && !!nativeAbilityAgreement;
  if (isAgreed) {
    await remember();
    askPermissions();
  } else askAgreement();
  G.NativeUtil.closePage();
  return !isAgreed;
}

/** The first page on Android: the agreement and the phone's permissions come before the login page. */
export default function LoginPre(): ReactNode {
  const isAsked = useRef(false);
  useHear({
    ToLoginPhonePage: () => open(true),
    // The page with the agreement's text has covered the question.
    OPEN_AGREEMENT: () => isAsked.current && askAgreement(),
  });
  useEffect(() => {
    let isMounted = true;
    void begin(() => isMounted).then((asked) => {
      isAsked.current = asked;
    });
    return () => {
      isMounted = false;
    };
  }, []);
  return (
    <Image source={G.appInfo.isCN ? 'splash_cn' : 'splash'} resizeMode="cover" style={{ flex: 1, width: '100%' }} />
  );
}
