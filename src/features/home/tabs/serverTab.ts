import { G } from '../../../framework';
import type { TabRoute } from './table';

/** The first tab, as chosen by the server. */
const FIRST: Readonly<Record<string, TabRoute>> = {
  1: 'home',
  2: 'Square',
  3: 'party',
  4: 'message',
  5: 'usercenter',
};

export const serverTab = (): TabRoute => FIRST[String(G.bizInfoCtrl.data.appSwitch)] ?? 'home';
