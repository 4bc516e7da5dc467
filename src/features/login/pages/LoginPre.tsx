import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { Image } from '../../../framework/rx';

const ASK_PERMISSIONS = 4063;
const FIRST_WITH_AGREEMENT = 1_002_001;
/** The deployment of a store that allows no notice of permissions. */
const WITHOUT_NOTICE = 'aud-aos';

const open = (isAgreeAgreement: boolean): void => G.moduleMgr.reset('LoginPhone', { param: { isAgreeAgreement } });

function askPermissions(): void {
  if (G.appInfo.env === WITHOUT_NOTICE) return open(true);
  const agree = () => G.NativeUtil.callNative('protocolAgree');
  ke.MSG.show(ASK_PERMISSIONS, { appname: G.LANG.zirvol }, agree, () => open(true));
}

const remember = (): Promise<void> => G.LocalStorage.setItem(G.CommCacheKey.AGREE_AGREEMENT, String(Date.now()));

function askAgreement(): void {
  const agree = () => {
    void remember();
    askPermissions();
  };
  ke.MSG.show({ type: 'UserAgreement' }, agree, () => G.NativeUtil.callNative('protocolReject'));
}

async function begin(isOpen: () => boolean): Promise<void> {
  const hasAnswered = await G.LocalStorage.getItem(G.CommCacheKey.AGREE_AGREEMENT);
  if (!isOpen()) return;
  if (hasAnswered) return open(false);
  const { appVersionNum = 0, nativeAbilityAgreement } = G.appInfo;
  if (!ke.SYS.isIOS && appVersionNum >= FIRST_WITH_AGREEMENT && nativeAbilityAgreement) {
    await remember();
    askPermissions();
  } else {
    ke.keOn('OPEN_AGREEMENT', askAgreement);
    askAgreement();
  }
  G.NativeUtil.closePage();
}

/** The way in on Android: the agreement and the phone's permissions come before the login page. */
export default function LoginPre(): ReactNode {
  useEffect(() => {
    let isMounted = true;
    const onPermission = () => open(true);
    ke.keOn('ToLoginPhonePage', onPermission);
    void begin(() => isMounted);
    return () => {
      isMounted = false;
      ke.keOff('ToLoginPhonePage', onPermission);
      ke.keOff('OPEN_AGREEMENT', askAgreement);
    };
  }, []);
  return (
    <Image source={G.appInfo.isCN ? 'splash_cn' : 'splash'} resizeMode="cover" style={{ flex: 1, width: '100%' }} />
  );
}
