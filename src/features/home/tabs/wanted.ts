import { G } from '../../../framework';
import type { TabRoute } from './table';

/** The server's choice of the tab that opens first. */
const FIRST: Readonly<Record<string, TabRoute>> = {
  1: 'home',
  2: 'Square',
  3: 'party',
  4: 'message',
  5: 'usercenter',
};

export const wantedTab = (): TabRoute => FIRST[String(G.bizInfoCtrl.data.appSwitch)] ?? 'home';
