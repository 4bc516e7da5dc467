import { G } from '../../framework';

/** The first tab, as chosen by the server. */
type MainTab = 'home' | 'Square' | 'party' | 'message' | 'usercenter';
const FIRST: Readonly<Record<string, MainTab>> = {
  1: 'home',
  2: 'Square',
  3: 'party',
  4: 'message',
  5: 'usercenter',
};

export const serverTab = (): MainTab => FIRST[String(G.bizInfoCtrl.data.appSwitch)] ?? 'home';
