import { G, ke } from '../../../framework';
import type { TabRoute } from './table';

/** Hosts that shake by themselves when the tab bar is pressed. */
const LAST_SHAKING_IOS = 1_002_006;
const SHAKING_IOS = 9_009_007;
const SHAKE = { ms: 20, mode: 5, shockproofness: 0.5 };

/** The square's own tab in front, by which it is told to refresh. */
export const square = { tab: 'Recommend' };

const say =
  (...events: string[]) =>
  (): void => {
    for (const event of events) ke.emitter.emit(event);
  };

interface TabRule {
  /** Place of the tab, as the parties' animation knows it. */
  position: number;
  /** The tab in front was pressed once more. */
  again?: () => void;
  /** The press does nothing at all. */
  isClosed?: (isAgain: boolean) => boolean;
  focus?: () => void;
  blur?: () => void;
}

const hideCards = say('ON_STARCARD_CLOSE', 'ON_SOULCARD_CLOSE');

export const RULES: Readonly<Record<TabRoute, TabRule>> = {
  home: {
    position: 0,
    again: () => ke.emitter.emit('onFreshMyHome', 1),
    focus: say('ON_STARCARD_VISIABLE'),
    blur: say('ON_STARCARD_CLOSE', 'ON_SOULCARD_CLOSE', 'soulMeetGuideClose'),
  },
  Square: {
    position: 1,
    again: () => square.tab && ke.emit(`${square.tab.toUpperCase()}_REFRESH`),
    focus: say('ON_STARCARD_VISIABLE'),
    blur: hideCards,
  },
  party: {
    position: 2,
    isClosed: (isAgain) => partiesAreClosed(isAgain),
    again: say('bottomTapSelect_Party'),
    focus() {
      ke.emitter.emit('partyTabAniState', true);
      ke.emitter.emit('partyTabAniStateLoopListener', 2);
      ke.emitter.emit('partyTabFirstSelectedListener', {});
    },
  },
  message: {
    position: 3,
    again: say('CChatList_Refresh', 'bottomTapSelect_Message', 'UPDATE_TRAFFICBAR'),
    focus: say('CChatList_Refresh'),
  },
  usercenter: {
    position: 4,
    focus: say('ON_STARCARD_VISIABLE', 'ON_CHECK_SWICH'),
    blur: hideCards,
  },
};

const partiesAreClosed = (isSilent: boolean): boolean => G.checkPartyIsDisabled(isSilent);

function shake(): void {
  if (G.dataInfoCtrl.data.mainMenuVibration !== 1) return;
  const version = Number(G.appInfo.appVersionNum);
  if (ke.SYS.isIOS && (version <= LAST_SHAKING_IOS || version === SHAKING_IOS)) return;
  ke.AC.sdk.run(ke.AC.API.vibrate, SHAKE, () => {});
}

/** Answers whether the tab may come to the front. */
export function pressTab(route: TabRoute, click: string, isAgain: boolean): boolean {
  const { position, again, isClosed } = RULES[route];
  ke.emitter.emit('bottomTapSelect');
  ke.whenPainted(shake);
  if (isClosed?.(isAgain)) return false;
  if (isAgain) again?.();
  ke.whenPainted(() => {
    G.biCommunity.event('main_tab', { click_type: click });
    // The parties' own tab says so when it has come to the front.
    if (route !== 'party') ke.emitter.emit('partyTabAniStateLoopListener', position);
  });
  return true;
}
