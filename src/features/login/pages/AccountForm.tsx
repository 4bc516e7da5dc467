import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, useData, useListener, View } from '../../../framework/rx';
import { BackButton, Button, ButtonShell, du, HeadImage, TextField } from '../../../ui';
import { CardShell } from '../../../ui/buttons/CardShell';
import { GREY_800, GREY_900 } from '../../../ui/colours';
import { TermsOfEntry } from '../../../ui/texts/Terms';
import { AccountLogin, type KnownLogin } from './AccountLogin';
import { HELP, INPUT, INPUT_TEXT, LoginForm, QUIET_LINK, ROW, SUBMIT } from './look';

interface Part {
  page: AccountLogin;
}

/** The form for name and password, with the accounts known on this phone. Children are shown at the bottom. */
export function AccountForm({ children }: { children?: ReactNode }): ReactNode {
  const [page] = useState(() => new AccountLogin());
  useEffect(() => {
    void page.open();
    return () => page.close();
  }, [page]);
  useData(page.state, ['showHistoryAccount']);
  // The list takes at least the place of what it covers, or the whole form would move.
  const [minHeight, setMinHeight] = useState(0);
  const { isCN } = G.appInfo;
  return (
    <LoginForm
      subtitle={isCN ? G.LANG.welcome_to_vosta : G.LANG.welcome_to_zirvol}
      header={isCN && <BackButton icoColor={GREY_900} />}
      onRest={() => page.state.setData({ showHistoryAccount: false })}
    >
      <Account page={page} />
      {page.state.data.showHistoryAccount ? (
        <View style={{ minHeight }}>
          <Known page={page} />
        </View>
      ) : (
        <View onLayout={({ nativeEvent }) => setMinHeight(nativeEvent.layout.height)}>
          <Entry page={page} />
        </View>
      )}
      <View style={{ flexGrow: 1, minHeight: du(48) }} />
      {children}
    </LoginForm>
  );
}

function Account({ page }: Part): ReactNode {
  useData(page.state, ['account', 'showHistoryAccount', 'historyAccountList']);
  useListener(page.name, ['value'], (value: string | null) => page.typeAccount(value ?? ''));
  const { account, showHistoryAccount, historyAccountList = [] } = page.state.data;
  return (
    <View style={ROW}>
      <TextField
        proxy={page.name}
        value={account}
        placeholder={G.LANG.enter_account}
        autoCapitalize="none"
        autoComplete="username"
        textContentType="username"
        returnKeyType="next"
        onSubmitEditing={() => page.password.emit('focus')}
        disClear
        inputStyle={INPUT_TEXT}
        style={INPUT}
      />
      {!!historyAccountList.length && (
        <ButtonShell aria-label={G.LANG.last_login} aria-expanded={showHistoryAccount} onPress={page.toggleHistory}>
          <Image source={showHistoryAccount ? 'small_triangle_up' : 'small_triangle_down'} style={ARROW} />
        </ButtonShell>
      )}
    </View>
  );
}

function Entry({ page }: Part): ReactNode {
  useData(page.state, ['account', 'password', 'isDeviceLogin']);
  const logIn = () => {
    Keyboard.dismiss();
    page.logIn();
  };
  return (
    <>
      {!page.state.data.isDeviceLogin && <Password page={page} />}
      <ButtonShell hitSlop={du(12)} style={FORGOT} onPress={() => ke.MSG.show({ type: 'Password' })}>
        <Text style={QUIET_LINK}>{G.LANG.forgot_password}</Text>
      </ButtonShell>
      <Button title={G.LANG.log_in} disabled={!page.isReady} style={SUBMIT} onPress={logIn} />
      {!G.appInfo.isCN && <TermsOfEntry />}
      {!G.appInfo.isCN && (
        <ButtonShell style={HELP} onPress={() => G.moduleMgr.navigate('CPageAccountCreat')}>
          <Text style={QUIET_LINK}>{G.LANG.create_account}</Text>
        </ButtonShell>
      )}
    </>
  );
}

function Password({ page }: Part): ReactNode {
  useData(page.state, ['password', 'realPassword']);
  useListener(page.password, ['value'], (value: string | null) => page.typePassword(value ?? ''));
  return (
    <View style={ROW}>
      <TextField
        proxy={page.password}
        value={page.state.data.password}
        placeholder={G.LANG.enter_password}
        autoCapitalize="none"
        autoComplete="current-password"
        textContentType="password"
        returnKeyType="done"
        pwdMode
        disEye={!!page.state.data.realPassword}
        inputStyle={INPUT_TEXT}
        style={INPUT}
        onSubmitEditing={page.logIn}
      />
    </View>
  );
}

function Known({ page }: Part): ReactNode {
  useData(page.state, ['historyAccountList']);
  return (
    <View style={LIST}>
      <ScrollView>
        {page.state.data.historyAccountList?.map((login) => (
          <KnownRow key={`${login.userId}${login.loginType}`} page={page} login={login} />
        ))}
      </ScrollView>
    </View>
  );
}

const KnownRow = ({ page, login }: Part & { login: KnownLogin }): ReactNode => (
  <CardShell aria-label={login.username} style={KNOWN} onPress={() => page.select(login)}>
    <HeadImage data={{ headImage: login.headImg }} size={64} defaultStyle={1} />
    <Text numberOfLines={1} style={{ flex: 1, fontSize: du(30), color: GREY_800 }}>
      {login.username}
      {login.loginType === 'device' && ` (${G.LANG.device_login})`}
    </Text>
    <ButtonShell aria-label={G.LANG.common_btn_del} style={{ padding: du(16) }} onPress={() => page.forget(login)}>
      <Image source="party_shut" style={{ width: du(28), height: du(28) }} />
    </ButtonShell>
  </CardShell>
);

const ARROW = { width: du(32), height: du(32), margin: du(12) };
/** Beside the password field's error message. */
const FORGOT = { alignSelf: 'flex-end', marginTop: du(-22), marginBottom: du(8), paddingHorizontal: du(24) } as const;
const LIST = { maxHeight: du(500), borderRadius: du(36), backgroundColor: '#FFF', overflow: 'hidden' } as const;
const KNOWN = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(105),
  paddingHorizontal: du(28),
} as const;
