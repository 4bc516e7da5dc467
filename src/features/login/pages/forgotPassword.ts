import { G, ke } from '../../../framework';
import type { Drawer } from '../../../framework/rx';
import { TallActionSheet } from '../../../ui';

function recover(): void {
  G.biCommunity.event('loginpage_click', { type: '忘记密码' });
  ke.MSG.show({ type: 'Password' });
}

export const closeDrawer = (drawer?: Drawer): void => drawer?.close();

/** Help for users who can't log in. */
export const passwordHelp = {
  show: (): Drawer => TallActionSheet.show({ actions: [{ title: G.LANG.forgot_password, onPress: recover }] }),
};
