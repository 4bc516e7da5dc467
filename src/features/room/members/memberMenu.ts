import { G, ke } from '../../../framework';
import type { Drawer, Panel, Tray } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner, isPartyManager } from '../../../model/rooms/roles';
import { showActions } from '../panels/ActionSheet';
import { buttonsFor, MEMBER_ACTION, type MemberAction } from './buttons';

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
  onBtnPress: (action: MemberAction) => void;
  tray?: Tray<Panel>;
}

function titles({ isBanParty, partyTime, isBanUser }: Bans): Readonly<Record<MemberAction, string>> {
  const { LANG } = G;
  const silence = (time: number): string => ke.STR.placeholder(LANG.mute_time, { time });
  const hasNoParties = isBanParty === 1 && Number(partyTime) > 0;
  return {
    [MEMBER_ACTION.report]: LANG.report,
    [MEMBER_ACTION.closeSeat]: LANG.close_mic,
    [MEMBER_ACTION.kick]: LANG.kick_out_the_party,
    [MEMBER_ACTION.blacklist]: LANG.party_blacklist_join,
    [MEMBER_ACTION.warnRoom]: LANG.warning_party2,
    [MEMBER_ACTION.banParty]: hasNoParties ? LANG.party_ban2 : LANG.party_ban1,
    [MEMBER_ACTION.banAccount]: isBanUser === 1 ? LANG.account_device_ban2 : LANG.account_device_ban1,
    [MEMBER_ACTION.silence5]: silence(5),
    [MEMBER_ACTION.silence10]: silence(10),
    [MEMBER_ACTION.silence30]: silence(30),
    [MEMBER_ACTION.speakAgain]: LANG.unmute,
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
    const actions = buttons.map((action) => ({ title: names[action], onPress: () => props.onBtnPress(action) }));
    return showActions(actions, props.tray);
  },
};
