import type { ReactNode } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { ServerUser } from '../../../framework/requests/account';
import { Image, ScrollView, Text, useData } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace, TallActionSheet } from '../../../ui';
import { DANGER } from '../../../ui/colours';
import { AccountRow, type AccountRowProps } from '../../../ui/kit/AccountRow';
import { Group, SettingsPage } from '../../../ui/kit/rows';
import { opens } from '../../../ui/pages/opens';
import type { ScreenProps } from '../../../ui/screen';
import { maskEmail, maskPhoneNumber } from '../../../ui/texts/shorten';
import { useServerUser } from './serverUser';

const RED = 'CUserAccSafe_Item_Content__Red';
const NAME_IS_FREE = 0;
const THIS_PAGE = 2;
const UNBIND = { phone: CFG_ID.c_msgCode.UNBIND_THE_PHONE, email: CFG_ID.c_msgCode.UNBIND_THE_EMAIL } as const;

/** Rules for verified names depend on the place; this page has its own. */
function offersRealName(): boolean {
  const rules = G.bizInfoCtrl.data.authRealNameSwitch_Arr as readonly { mechanismTwo?: number }[] | undefined;
  return !!G.appInfo.isCN && rules?.[THIS_PAGE]?.mechanismTwo === 1;
}

/** The account's recovery options and login data. */
export default function AccountSafety({ navigation }: ScreenProps): ReactNode {
  const { user: userInfo } = useServerUser();
  const { CWithdrawAccBindAlipay: BoundWallet, CWithdrawCertification: RealName } = G;
  const withdraws = ke.SYS.isIOS && G.appInfo.env === 'aud' && G.appInfo.isCN;
  return (
    <SettingsPage title={G.LANG.account_safe} navigation={navigation}>
      <ScrollView contentContainerStyle={{ paddingBottom: getBottomSpace() + du(40) }}>
        <Image source="set_guard" resizeMode="contain" style={GUARD} />
        <NameRows userInfo={userInfo} />
        <PhoneRow userInfo={userInfo} />
        {G.isZirvol && <EmailRow />}
        {withdraws && (
          <Group>
            <BoundWallet />
          </Group>
        )}
        {offersRealName() && (
          <Group>
            <RealName />
          </Group>
        )}
        <Group>
          <ButtonShell style={DELETE} onPress={() => ke.MSG.show({ type: 'AccLogoutIntro' })}>
            <Text style={{ fontSize: du(30), color: DANGER }}>{G.LANG.account_cancellation}</Text>
          </ButtonShell>
        </Group>
      </ScrollView>
    </SettingsPage>
  );
}

interface RowProps {
  userInfo?: ServerUser;
}

/** Users who registered by phone have neither a name nor a password. */
function NameRows({ userInfo }: RowProps): ReactNode {
  useData(G.accCtrl, ['name', 'isPhoneRegister']);
  const { name, isPhoneRegister } = G.accCtrl.data;
  if (isPhoneRegister) return null;
  if (!name) {
    return (
      <Group>
        <AccountRow sign="set_name" title={G.LANG.modify_account} content={G.LANG.not_set} contentStyle={RED} />
      </Group>
    );
  }
  const rename = opens('ChangeAccWay');
  return (
    <Group>
      {userInfo?.accChance === NAME_IS_FREE && (
        <AccountRow sign="set_name" title={G.LANG.modify_account} content={name} onPress={rename} />
      )}
      <AccountRow
        sign="set_password"
        title={G.LANG.get_back_reset_password}
        onPress={opens('ResetPwd', { param: { userInfo } })}
      />
    </Group>
  );
}

function offerChange(question: number, unbind: () => void, change: () => void): void {
  const actions = [
    { title: G.LANG.unbind, onPress: () => void ke.MSG.show(question, unbind) },
    { title: G.LANG.change_bind, onPress: change },
  ];
  TallActionSheet.show({ actions });
}

function PhoneRow({ userInfo }: RowProps): ReactNode {
  useData(G.accCtrl, ['phone']);
  const { phone } = G.accCtrl.data;
  const bind = (isChange: boolean) => opens('CPageUserBindPhone', { param: { isChange } });
  const change = () => offerChange(UNBIND.phone, opens('CPageUserUnbindPhone', { param: { userInfo } }), bind(true));
  return (
    <BindingRow
      sign="set_phone"
      title={G.LANG.bind_phone}
      content={phone && maskPhoneNumber(phone)}
      onPress={phone ? change : bind(false)}
    />
  );
}

function EmailRow(): ReactNode {
  useData(G.accCtrl, ['email']);
  const { email } = G.accCtrl.data;
  const bind = (isChange: boolean) => opens('CPageUserBindEmail', { param: { isChange } });
  const change = () => offerChange(UNBIND.email, opens('CPageUserUnbindEmail'), bind(true));
  return (
    <BindingRow
      sign="set_email"
      title={G.LANG.party_bind_email}
      content={email && maskEmail(email)}
      onPress={email ? change : bind(false)}
    />
  );
}

const BindingRow = ({ content, ...row }: AccountRowProps): ReactNode => (
  <Group>
    <AccountRow {...row} content={content || G.LANG.not_bind} contentStyle={!content && RED} />
  </Group>
);

const GUARD = { alignSelf: 'center', width: du(400), height: du(217) } as const;
const DELETE = {
  alignItems: 'center',
  justifyContent: 'center',
  height: du(104),
} as const;
