import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { partiesAreClosed } from '../../../model/rooms/partiesClosed';
import type { TabRoute } from './table';

const SHAKE = { ms: 20, mode: 5, shockproofness: 0.5 };

interface TabRule {
  /** Called when the selected tab is pressed again. */
  again?: () => void;
  /** Whether the press is ignored. */
  isClosed?: (isAgain: boolean) => boolean;
  focus?: () => void;
  blur?: () => void;
}

const allowStar = (): void => ke.send('ON_STARCARD_VISIABLE');
function hideCards(): void {
  ke.send('ON_STARCARD_CLOSE');
  ke.send('ON_SOULCARD_CLOSE');
}

export const RULES: Readonly<Record<TabRoute, TabRule>> = {
  home: {
    again: () => ke.send('onFreshMyHome'),
    focus: allowStar,
    blur: hideCards,
  },
  Square: {
    again: () => ke.send('SQUARE_REFRESH'),
    focus: allowStar,
    blur: hideCards,
  },
  party: {
    isClosed: partiesAreClosed,
    again: () => ke.send('bottomTapSelect_Party'),
  },
  message: {
    again() {
      ke.send('CChatList_Refresh');
      ke.send('UPDATE_TRAFFICBAR');
    },
    focus: () => ke.send('CChatList_Refresh'),
  },
  usercenter: {
    focus() {
      allowStar();
      ke.send('ON_CHECK_SWICH');
    },
    blur: hideCards,
  },
};

function shake(): void {
  if (!isSame(G.dataInfoCtrl.data.mainMenuVibration, 1) || !G.VerCompatibilityUtil.checkVibrationEnable()) return;
  ke.AC.sdk.run(ke.AC.API.vibrate, SHAKE, () => {});
}

/** Handles a press on a tab; returns whether the tab may open. */
export function pressTab(route: TabRoute, click: string, isAgain: boolean): boolean {
  const { again, isClosed } = RULES[route];
  ke.send('bottomTapSelect');
  ke.whenPainted(shake);
  if (isClosed?.(isAgain)) return false;
  if (isAgain) again?.();
  ke.whenPainted(() => G.biCommunity.event('main_tab', { click_type: click }));
  return true;
}
