import { type ReactNode, useState } from 'react';
import { AREA, isWholeNumber, withoutTrunkPrefix } from '../../../data/locale/phoneNumbers';
import { G, ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import { type AreaCodeProxy, PhoneAndCode, requestPhoneCode } from '../../../ui';
import { codeSent } from './codeSent';
import { type Field, IN_CARD, useField } from './fields';

interface PhoneEntry {
  /** The country code, without "+". */
  area: string;
  phone: Field;
  /** The number that follows the country code. */
  number: string;
  code: Field;
  /** Whether the number seems to have all its digits. */
  isWhole: boolean;
  inputs: ReactNode;
}

/** Fields for a phone number and the code sent to it; with `isToBind` the number must not belong to an account yet. */
export function usePhoneEntry({ isToBind }: { isToBind: boolean }): PhoneEntry {
  const [areaCode] = useState<AreaCodeProxy>(() => new ke.EmitterProxy());
  useData(areaCode, ['value']);
  const phone = useField();
  const code = useField();
  const area = areaCode.data.value ?? AREA.china;
  const number = withoutTrunkPrefix(area, phone.text);
  const sent = codeSent(code.proxy, G.LANG.verification_code_sent);
  const inputs = (
    <PhoneAndCode
      Proxy_areaCode={areaCode}
      Proxy_phone={phone.proxy}
      Proxy_code={code.proxy}
      CVerifyCodestyle={IN_CARD}
      onPress_verifyCode={() => requestPhoneCode(area, number, sent, isToBind, phone.refuse)}
    />
  );
  return { area, phone, number, code, isWhole: isWholeNumber(area, number), inputs };
}
