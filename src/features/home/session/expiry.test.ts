import { afterEach, expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { fillG } from '../../../framework/testing';

vi.mock('react-native', () => ({ AppState: { addEventListener: () => ({ remove: () => {} }) }, Platform: {} }));
vi.mock('../../../framework/rx', () => ({ Tray: class {} }));
vi.mock('../../../ui', () => ({}));
vi.mock('../page/guides', () => ({}));
const { appStores } = await import('../../../model/shared/appStores');
const { MainSession } = await import('./MainSession');

afterEach(() => void vi.restoreAllMocks());

it('opens the login page once when the login expires, also in the teenager mode, which has closed the tabs', () => {
  const logOut = vi.spyOn(appStores.user.actions, 'logOut').mockImplementation(() => {});
  fillG({
    endStartWatch: () => {},
    accCtrl: new ke.Emitter() as never,
    modal: { close: () => {} } as never,
    NativeUtil: { callNative: () => {} } as never,
    APIClient: { updatePushUnread: async () => {} } as never,
    LocalStorage: { setItem: async () => {} } as never,
  });
  appStores.user.actions.setUserData({});
  const session = new MainSession();
  session.listen();
  session.end();
  for (let times = 0; times < 2; times++) ke.send('LOGIN_EXPIRE');
  expect(logOut).toHaveBeenCalledTimes(1);
});
