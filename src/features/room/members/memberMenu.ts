import { G, ke } from '../../../framework';
import type { Drawer, Panel, Tray } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { showActions } from '../panels/ActionSheet';
import { isOwner, isPartyManager } from '../roles';
import { buttonsFor } from './buttons';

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
  /** The member may not speak at the moment. */
  isbanded?: boolean;
  onBtnPress: (index: number) => void;
  tray?: Tray<Panel>;
}
const MINUTES = [5, 10, 30];

function titles({ isBanParty, partyTime, isBanUser }: Bans): string[] {
  const { LANG } = G;
  return [
    LANG.report,
    LANG.close_mic,
    LANG.kick_out_the_party,
    LANG.party_blacklist_join,
    LANG.warning_party2,
    isBanParty === 1 && Number(partyTime) > 0 ? LANG.party_ban2 : LANG.party_ban1,
    isBanUser === 1 ? LANG.account_device_ban2 : LANG.account_device_ban1,
    ...MINUTES.map((time) => ke.STR.placeholder(LANG.mute_time, { time })),
    LANG.unmute,
  ];
}

/** What can be done about a member of the room. */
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
    const actions = buttons.map((index) => ({ title: names[index] ?? '', onPress: () => props.onBtnPress(index) }));
    return showActions(actions, props.tray);
  },
};
