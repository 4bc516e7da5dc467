import { G, ke } from '../../../framework';
import type { Drawer, Panel, Tray } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { showActions } from '../panels/ActionSheet';
import { isOwner, isPartyManager } from '../roles';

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
/** Who looks at whom. */
export interface Roles {
  isOwner: boolean;
  isManager: boolean;
  /** Of the platform; such a one can't be banned by another. */
  isPlatformAdmin: boolean;
  /** The member is the owner or a manager. */
  isKeeper: boolean;
  isSeated: boolean;
  isSilent: boolean;
}

const [REPORT, CLOSE_SEAT, KICK, BLACKLIST] = [0, 1, 2, 3];
const PLATFORM = [4, 5, 6];
const SILENCES = [7, 8, 9];
const SPEAK_AGAIN = 10;
const MINUTES = [5, 10, 30];

/** The buttons that somebody gets, by their numbers and in their order. */
export function buttonsFor({ isSilent, isSeated, isKeeper, ...viewer }: Roles): number[] {
  const mayKeep = viewer.isOwner || (viewer.isManager && !isKeeper);
  // An owner who is a manager too leaves the other managers their voice.
  const maySilence = viewer.isManager ? !isKeeper : viewer.isOwner;
  const silence = isSilent ? [SPEAK_AGAIN] : SILENCES;
  return [
    REPORT,
    ...(mayKeep && isSeated ? [CLOSE_SEAT] : []),
    ...(maySilence ? silence : []),
    ...(mayKeep ? [KICK] : []),
    ...(viewer.isOwner ? [BLACKLIST] : []),
    ...(viewer.isPlatformAdmin ? PLATFORM : []),
  ];
}

function titles({ isBanParty, partyTime, isBanUser }: Bans): string[] {
  const { LANG } = G;
  return [
    ...[LANG.report, LANG.close_mic, LANG.kick_out_the_party, LANG.party_blacklist_join, LANG.warning_party2],
    isBanParty === 1 && Number(partyTime) > 0 ? LANG.party_ban2 : LANG.party_ban1,
    isBanUser === 1 ? LANG.account_device_ban2 : LANG.account_device_ban1,
    ...MINUTES.map((time) => ke.STR.placeholder(LANG.mute_time, { time })),
    LANG.unmute,
  ];
}

/** What can be done about a member of the room. */
export const CPartyDra_Manager = {
  show({ accountInfoCtrl: { accountId }, roomDetailCtrl: room, userAdminData, isbanded, ...props }: Props): Drawer {
    const names = titles(userAdminData);
    const buttons = buttonsFor({
      ...{ isOwner: isOwner(room), isManager: isPartyManager(room) },
      isPlatformAdmin: G.accCtrl.data.isUserAdmin === 1 && userAdminData.isSuperAdmin !== 1,
      isKeeper: isOwner(room, accountId) || isPartyManager(room, accountId),
      isSeated: !!room.getSeatInfoCtr(accountId),
      isSilent: !!isbanded,
    });
    const actions = buttons.map((index) => ({ title: names[index] ?? '', onPress: () => props.onBtnPress(index) }));
    return showActions(actions, props.tray);
  },
};
