import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { ScrollView, Text, useData, View } from '../../../framework/rx';
import { CBtnShell, CPageHaeder_001, transformSize as du, getBottomSpace } from '../../../ui';
import { CDraActionSheet } from './CDraActionSheet';
import { CUserAccSafeItem, type UserAccSafeItemProps } from './CUserAccSafeItem';
import type { ServerUser } from './serverUser';

const RED = 'CUserAccSafe_Item_Content__Red';
const NAME_IS_FREE = 0;
const THIS_PAGE = 2;
const UNBIND = { phone: 4165, email: 4170 } as const;

const open = (route: string, param?: object) => () => G.moduleMgr.push(route, { param: { ...param } });

/** Real-name rules come by place; this page has one of them. */
function offersRealName(): boolean {
  const rules = G.bizInfoCtrl.data.authRealNameSwitch_Arr as readonly { mechanismTwo?: number }[] | undefined;
  return !!G.appInfo.isCN && rules?.[THIS_PAGE]?.mechanismTwo === 1;
}

/** How the account can be had back, and changed. */
export default function AccountSafety(): ReactNode {
  const [userInfo, setUserInfo] = useState<ServerUser>();
  useEffect(() => {
    let isOpen = true;
    void G.gameApi_user.getUserInfo().then(({ data }) => isOpen && setUserInfo(data));
    return () => {
      isOpen = false;
    };
  }, []);
  const { CWithdrawAccBindAlipay: BoundWallet, CWithdrawCertification: RealName } = G;
  const withdraws = ke.SYS.isIOS && G.appInfo.env === 'aud' && G.appInfo.isCN;
  return (
    <View style={{ flex: 1, backgroundColor: '#F5F7F9' }}>
      <View style={{ backgroundColor: '#fff' }}>
        <CPageHaeder_001 navTitle={G.LANG.account_safe} />
      </View>
      <ScrollView contentContainerStyle={{ paddingBottom: getBottomSpace() + du(40) }}>
        <NameRows userInfo={userInfo} />
        <PhoneRow userInfo={userInfo} />
        {G.isZirvol && <EmailRow userInfo={userInfo} />}
        {withdraws && BoundWallet && <Section>{<BoundWallet />}</Section>}
        {offersRealName() && RealName && <Section>{<RealName />}</Section>}
        <CBtnShell style={DELETE} onPress={() => ke.MSG.show({ type: 'AccLogoutIntro' })}>
          <Text style={{ fontSize: du(30), color: '#6e6e86' }}>{G.LANG.account_cancellation}</Text>
        </CBtnShell>
      </ScrollView>
    </View>
  );
}

interface RowProps {
  userInfo?: ServerUser;
}

/** Who came by phone has neither name nor password. */
function NameRows({ userInfo }: RowProps): ReactNode {
  useData(G.accCtrl, ['name', 'isPhoneRegister']);
  const { name, isPhoneRegister } = G.accCtrl.data;
  if (isPhoneRegister) return null;
  if (!name) {
    return (
      <Section>
        <CUserAccSafeItem title={G.LANG.modify_account} content={G.LANG.not_set} contentStyle={RED} />
      </Section>
    );
  }
  if (!userInfo) return null;
  return (
    <Section>
      {userInfo.accChance === NAME_IS_FREE && (
        <>
          <CUserAccSafeItem title={G.LANG.modify_account} content={name} onPress={open('ChangeAccWay', { userInfo })} />
          <Divider />
        </>
      )}
      <CUserAccSafeItem title={G.LANG.get_back_reset_password} onPress={open('ResetPwd', { userInfo })} />
    </Section>
  );
}

function offerChange(question: number, unbind: () => void, change: () => void): void {
  const actions = [
    { title: G.LANG.unbind, onPress: () => void ke.MSG.show(question, unbind) },
    { title: G.LANG.change_bind, onPress: change },
  ];
  CDraActionSheet.show({ actionGroups: [actions, [{ title: G.LANG.cancel }]] });
}

function PhoneRow({ userInfo }: RowProps): ReactNode {
  useData(G.accCtrl, ['phone']);
  const { phone } = G.accCtrl.data;
  const bind = (param: object) => open('CPageUserBindPhone', { userInfo, ...param });
  const change = () => offerChange(UNBIND.phone, open('CPageUserUnbindPhone', { userInfo }), bind({ isChange: true }));
  return (
    <BindingRow
      title={G.LANG.bind_phone}
      content={phone && G.maskPhoneNumber(phone)}
      onPress={phone ? change : bind({ type: 'phone' })}
    />
  );
}

function EmailRow({ userInfo }: RowProps): ReactNode {
  useData(G.accCtrl, ['email']);
  const { email } = G.accCtrl.data;
  const bind = (param: object) => open('CPageUserBindEmail', { userInfo, ...param });
  const change = () => offerChange(UNBIND.email, open('CPageUserUnbindEmail'), bind({ isChange: true }));
  return (
    <BindingRow
      title={G.LANG.party_bind_email}
      content={email && G.maskEmail(email)}
      onPress={email ? change : bind({ type: 'email' })}
    />
  );
}

const BindingRow = ({ content, ...row }: UserAccSafeItemProps): ReactNode => (
  <Section>
    <CUserAccSafeItem {...row} content={content || G.LANG.not_bind} contentStyle={!content && RED} />
  </Section>
);

const Section = ({ children }: { children: ReactNode }): ReactNode => (
  <View style={{ marginTop: du(16), backgroundColor: '#fff' }}>{children}</View>
);
const Divider = (): ReactNode => <View style={{ height: 0.5, marginLeft: du(32), backgroundColor: '#E9EAF0' }} />;
const DELETE = {
  alignItems: 'center',
  justifyContent: 'center',
  height: du(104),
  marginTop: du(16),
  backgroundColor: '#fff',
} as const;
