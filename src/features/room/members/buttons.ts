/** The roles of the viewer and of the member. */
interface Roles {
  isOwner: boolean;
  isManager: boolean;
  /** Administrators of the platform can't be banned by each other. */
  isPlatformAdmin: boolean;
  /** The member is the owner or an administrator of the room. */
  isKeeper: boolean;
  isSeated: boolean;
  isSilent: boolean;
}

/** The actions for a member, by the numbers that their menu returns. */
export const DEED = {
  report: 0,
  closeSeat: 1,
  kick: 2,
  blacklist: 3,
  warnRoom: 4,
  banParty: 5,
  banAccount: 6,
  silence5: 7,
  silence10: 8,
  silence30: 9,
  speakAgain: 10,
} as const;
export type Deed = (typeof DEED)[keyof typeof DEED];

/** The actions that the viewer may take, in the order of the buttons. */
export function buttonsFor({ isSilent, isSeated, isKeeper, ...viewer }: Roles): Deed[] {
  const mayKeep = viewer.isOwner || (viewer.isManager && !isKeeper);
  // An owner who is also an administrator can't mute other administrators.
  const maySilence = viewer.isManager ? !isKeeper : viewer.isOwner;
  const silence = isSilent ? [DEED.speakAgain] : [DEED.silence5, DEED.silence10, DEED.silence30];
  return [
    DEED.report,
    ...(mayKeep && isSeated ? [DEED.closeSeat] : []),
    ...(maySilence ? silence : []),
    ...(mayKeep ? [DEED.kick] : []),
    ...(viewer.isOwner ? [DEED.blacklist] : []),
    ...(viewer.isPlatformAdmin ? [DEED.warnRoom, DEED.banParty, DEED.banAccount] : []),
  ];
}
