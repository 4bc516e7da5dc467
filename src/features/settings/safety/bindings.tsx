import { type ReactNode, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import {
  type AreaCodeProxy,
  CEmailInputGroup,
  CPhoneInputGroup,
  onPress_CVerifyCode_input,
  onPress_CVerifyCode_input_email,
} from '../../../ui';
import { CUserFormPage } from '../forms/CUserFormPage';
import { codeSent } from '../forms/codeSent';
import { Submit, useField } from '../forms/fields';
import { CHANNELS, type Channel } from './channels';

const CHINA = '86';
const CHINA_DIGITS = 11;
const SHOW_RESULT_MS = 1000;

interface Params {
  /** Replaces what is bound so far. */
  isChange?: boolean;
  /** The user is on the way to a new password. */
  isResetPsw?: boolean;
}

const after =
  (by: Channel, { isResetPsw }: Params) =>
  (failure?: unknown): void => {
    if (failure) return;
    if (isResetPsw) G.moduleMgr.push(by.newPasswordPage);
    else ke.setTimeout(() => G.moduleMgr.goBack(), SHOW_RESULT_MS);
  };

export function BindPhone({ route }: ScreenProps<Params>): ReactNode {
  const params = route.params;
  const [areaCode] = useState<AreaCodeProxy>(() => new ke.EmitterProxy());
  useData(areaCode, ['value']);
  const phone = useField();
  const code = useField();
  const area = areaCode.data.value ?? CHINA;
  const isWhole = !!phone.text && (area !== CHINA || phone.text.length === CHINA_DIGITS);
  const bind = () => {
    G.biCommunity.event('authentication_click', { tigger_type: '手机号绑定', click_type: '立即绑定' });
    G._bindByPhone(null, phone.text, code.text, area, !!params.isChange, after(CHANNELS.phone, params), code.refuse);
  };
  return (
    <CUserFormPage title={G.LANG.bind_phone} desc={params.isResetPsw && G.LANG.bind_phone_reminder}>
      <CPhoneInputGroup
        Proxy_areaCode={areaCode}
        Proxy_phone={phone.proxy}
        Proxy_code={code.proxy}
        onPress_verifyCode={() =>
          onPress_CVerifyCode_input(
            area,
            phone.text,
            codeSent(code.proxy, G.LANG.verification_code_sent),
            true,
            phone.refuse,
          )
        }
      />
      <Submit title={G.LANG.bind_now} isReady={isWhole && !!code.text} onPress={bind} />
    </CUserFormPage>
  );
}

export function BindEmail({ route }: ScreenProps<Params>): ReactNode {
  const params = route.params;
  const email = useField();
  const code = useField();
  const sent = codeSent(code.proxy, G.LANG.verification_code_sent_email);
  return (
    <CUserFormPage title={G.LANG.party_bind_email} desc={params.isResetPsw && G.LANG.bind_email_first}>
      <CEmailInputGroup
        Proxy_email={email.proxy}
        Proxy_code={code.proxy}
        onPress_verifyCode={() => onPress_CVerifyCode_input_email(email.text, sent, 'USER_BIND', email.refuse)}
      />
      <Submit
        title={G.LANG.party_bind}
        isReady={!!email.text && !!code.text}
        onPress={() =>
          G._bindByEmail(null, email.text, code.text, !!params.isChange, after(CHANNELS.email, params), code.refuse)
        }
      />
    </CUserFormPage>
  );
}
