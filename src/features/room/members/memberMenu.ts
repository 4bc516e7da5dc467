import { G, ke } from '../../../framework';
import type { Drawer, Panel, Tray } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { showActions } from '../panels/ActionSheet';
import { isOwner, isPartyManager } from '../roles';
import { buttonsFor, DEED, type Deed } from './buttons';

interface Bans {
  isSuperAdmin?: number;
  isBanParty?: number;
  partyTime?: unknown;
  isBanUser?: number;
}
interface Props {
  accountInfoCtrl: AccountInfoCtrl;
  roomDetailCtrl: RoomDetailCtrl;
  userAdminData: Bans;
  /** Whether the member is muted. */
  isbanded?: boolean;
  onBtnPress: (deed: Deed) => void;
  tray?: Tray<Panel>;
}

function titles({ isBanParty, partyTime, isBanUser }: Bans): Readonly<Record<Deed, string>> {
  const { LANG } = G;
  const silence = (time: number): string => ke.STR.placeholder(LANG.mute_time, { time });
  const hasNoParties = isBanParty === 1 && Number(partyTime) > 0;
  return {
    [DEED.report]: LANG.report,
    [DEED.closeSeat]: LANG.close_mic,
    [DEED.kick]: LANG.kick_out_the_party,
    [DEED.blacklist]: LANG.party_blacklist_join,
    [DEED.warnRoom]: LANG.warning_party2,
    [DEED.banParty]: hasNoParties ? LANG.party_ban2 : LANG.party_ban1,
    [DEED.banAccount]: isBanUser === 1 ? LANG.account_device_ban2 : LANG.account_device_ban1,
    [DEED.silence5]: silence(5),
    [DEED.silence10]: silence(10),
    [DEED.silence30]: silence(30),
    [DEED.speakAgain]: LANG.unmute,
  };
}

/** The menu with the actions for a member. */
export const memberMenu = {
  show({ accountInfoCtrl: { accountId }, roomDetailCtrl: room, userAdminData, isbanded, ...props }: Props): Drawer {
    const names = titles(userAdminData);
    const buttons = buttonsFor({
      isOwner: isOwner(room),
      isManager: isPartyManager(room),
      isPlatformAdmin: G.accCtrl.data.isUserAdmin === 1 && userAdminData.isSuperAdmin !== 1,
      isKeeper: isOwner(room, accountId) || isPartyManager(room, accountId),
      isSeated: !!room.getSeatInfoCtr(accountId),
      isSilent: !!isbanded,
    });
    const actions = buttons.map((deed) => ({ title: names[deed], onPress: () => props.onBtnPress(deed) }));
    return showActions(actions, props.tray);
  },
};
