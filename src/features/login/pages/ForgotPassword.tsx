import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Drawer, Text, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du, getBottomSpace } from '../../../ui';

export const onPress_Close = (drawer?: { close(): void }): void => drawer?.close();

/** Help for those who can't log in. */
export function CModalCLoginPhoneForgotPwd({ drawer }: { drawer: Drawer }): ReactNode {
  const recover = () => {
    G.biCommunity.event('loginpage_click', { type: '忘记密码' });
    drawer.close();
    ke.MSG.show({ type: 'Password' });
  };
  return (
    <View style={PANEL}>
      <Entry title={G.LANG.forgot_password} onPress={recover} />
      <View style={SEPARATOR} />
      <Entry title={G.LANG.cancel} onPress={() => onPress_Close(drawer)} />
    </View>
  );
}
CModalCLoginPhoneForgotPwd.show = (): Drawer => {
  const drawer = new Drawer();
  drawer.Comp = CModalCLoginPhoneForgotPwd;
  return drawer.show();
};

const Entry = ({ title, onPress }: { title: string; onPress: () => void }): ReactNode => (
  <CBtnShell style={ENTRY} onPress={onPress}>
    <Text style={ENTRY_TEXT}>{title}</Text>
  </CBtnShell>
);

const PANEL = {
  paddingTop: du(20),
  paddingBottom: du(20) + getBottomSpace(),
  borderTopLeftRadius: du(32),
  borderTopRightRadius: du(32),
  backgroundColor: '#fff',
};
const ENTRY = { height: du(110), alignItems: 'center', justifyContent: 'center' } as const;
const ENTRY_TEXT = { fontSize: du(32), color: '#222' };
const SEPARATOR = { height: du(12), backgroundColor: '#F6F7F9' };
