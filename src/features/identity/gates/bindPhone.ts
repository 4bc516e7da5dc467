import { worded } from '../../../data';
import { ACCOUNT_REFUSAL } from '../../../data/config/accountRefusals';
import { G, ke } from '../../../framework';
import { LoginRequest } from '../../../model/account/login';
import { tellChanged } from '../../../model/account/own';
import { BindPhone } from '../../../ui/binding/BindPhone';

const { taken: TAKEN, movable: MOVABLE } = ACCOUNT_REFUSAL;
const DRAWER_DELAY_MS = 500;

/** Binds the number that the carrier has confirmed. */
function bindAtOnce(accessToken: string, isChange?: boolean): void {
  LoginRequest.oneKeyBind(G.accCtrl.token ?? '', accessToken, answered, isChange);

  function answered(
    error: unknown,
    reply?: { status?: number; data?: { username?: string; accessToken?: string } },
  ): void {
    if (!reply) {
      if (error) ke.MSG.show(G.LANG.bind_failed);
      return;
    }
    const { status, data = {} } = reply;
    if (status === 0) {
      G.biCommunity.event('finish_authentication', { finish_way: '一键绑定' });
      tellChanged(G.LANG.party_bind_success);
    } else if (status === TAKEN || status === MOVABLE) {
      const onChangeBind = () => bindAtOnce(data.accessToken ?? accessToken, true);
      ke.MSG.show(
        { type: 'BindGameAccount' },
        { username: data.username, ...(status === MOVABLE && { onChangeBind }) },
      );
    }
  }
}

/** Binds the number of the phone's SIM card; if the carrier can't confirm it, the user enters one. */
export function bindPhone(onUnavailable: () => void = () => {}): void {
  const { bind_after_consent: privacyCheckAlert, other_number_bound: switchBtnText, later: skipText } = G.LANG;
  const oneClickCfg = {
    privacyCheckAlert,
    switchBtnText,
    skipText,
    logBtnText: worded('一键绑定'),
    titleText: worded('手机号绑定'),
    describeText: worded('应相关政策实名要求，同时为保证你的正常使用，请先完成手机号绑定'),
  };
  ke.AC.sdk.run('bindPhone', { oneClickCfg }, (_error, result) => {
    const { status, data } = (result ?? {}) as { status?: number; data?: { accessToken?: string } };
    if (Number(status) === 1 && data?.accessToken) return bindAtOnce(data.accessToken);
    onUnavailable();
    ke.setTimeout(() => BindPhone.show(), DRAWER_DELAY_MS);
  });
}
