import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { AREA, isWholeNumber, withoutTrunkPrefix } from '../../data/locale/phoneNumbers';
import { G, ke } from '../../framework';
import { type Drawer, du, Text, useData, View } from '../../framework/rx';
import type { AreaCodeProxy, TextFieldProxy } from '..';
import { Button } from '../buttons/Button';
import { ButtonShell } from '../buttons/press';
import { GREY_550, GREY_900 } from '../colours';
import { getBottomSpace, getStatusBarHeight } from '../device/insets';
import { PhoneAndCode } from '../inputs/codeGroups';
import { requestPhoneCode } from '../inputs/codeRequests';
import { openDrawer } from '../panels';
import { bindByPhone } from './bind';

interface BindPhoneProps {
  /** Explains why the phone number is needed. */
  content?: string;
}

const countClick = (click_type: string): void =>
  G.biCommunity.event('authentication_click', { tigger_type: '手机号绑定', click_type });

/** Asks for a phone number, for features that require one. */
export function BindPhone({ drawer, content }: BindPhoneProps & { drawer: Drawer }): ReactNode {
  const [areaCode] = useState<AreaCodeProxy>(() => new ke.EmitterProxy());
  const [phone] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  const [code] = useState<TextFieldProxy>(() => new ke.EmitterProxy());
  useData(areaCode, ['value']);
  useData(phone, ['value']);
  useData(code, ['value']);
  const area = areaCode.data.value ?? AREA.china;
  const number = withoutTrunkPrefix(area, phone.data.value ?? '');
  const isReady = isWholeNumber(area, number) && !!code.data.value;

  const onSent = () => {
    code.emit('beginCountDown');
    ke.MSG.show(G.LANG.verification_code_sent);
  };
  const bind = () => {
    Keyboard.dismiss();
    countClick('立即绑定');
    const tell = (note: string) => void code.setData({ note });
    bindByPhone(drawer, number, code.data.value ?? '', area, false, undefined, tell);
  };
  const later = () => {
    countClick('稍后');
    drawer.close();
  };
  return (
    <View style={PANEL}>
      <ButtonShell style={LATER} onPress={later}>
        <Text style={{ fontSize: du(28), color: GREY_550 }}>{G.LANG.later}</Text>
      </ButtonShell>
      <Text role="heading" style={TITLE}>
        {G.LANG.party_phone_number}
      </Text>
      <Text style={TIP}>{content ?? G.LANG.please_complete_the_swap}</Text>
      <PhoneAndCode
        Proxy_areaCode={areaCode}
        Proxy_phone={phone}
        Proxy_code={code}
        onPress_verifyCode={() => requestPhoneCode(area, number, onSent, true, (note) => phone.setData({ note }))}
      />
      <Button
        title={G.LANG.bind_now}
        look="answer"
        disabled={!isReady}
        style={{ width: '100%', height: du(100), marginTop: du(60) }}
        onPress={bind}
      />
    </View>
  );
}
BindPhone.show = (props: BindPhoneProps = {}): Drawer => {
  return openDrawer(BindPhone, props, { isOnce: true, footMargin: getBottomSpace() });
};

const PANEL = {
  // Above the keyboard of a small phone its head would otherwise lie on the phone's clock.
  marginTop: getStatusBarHeight(),
  paddingHorizontal: du(56),
  paddingBottom: du(60) + getBottomSpace(),
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  backgroundColor: '#FFF',
};
const LATER = { alignSelf: 'flex-end', paddingVertical: du(32) } as const;
const TITLE = { fontSize: du(40), fontWeight: '600', color: GREY_900 } as const;
const TIP = { fontSize: du(26), lineHeight: du(38), color: GREY_550, marginTop: du(12), marginBottom: du(28) };
