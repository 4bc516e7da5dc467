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
export const MEMBER_ACTION = {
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
export type MemberAction = (typeof MEMBER_ACTION)[keyof typeof MEMBER_ACTION];

/** The actions that the viewer may take, in the order of the buttons. */
export function buttonsFor({ isSilent, isSeated, isKeeper, ...viewer }: Roles): MemberAction[] {
  const mayKeep = viewer.isOwner || (viewer.isManager && !isKeeper);
  // An owner who is also an administrator can't mute other administrators.
  const maySilence = viewer.isManager ? !isKeeper : viewer.isOwner;
  const silence = isSilent
    ? [MEMBER_ACTION.speakAgain]
    : [MEMBER_ACTION.silence5, MEMBER_ACTION.silence10, MEMBER_ACTION.silence30];
  return [
    MEMBER_ACTION.report,
    ...(mayKeep && isSeated ? [MEMBER_ACTION.closeSeat] : []),
    ...(maySilence ? silence : []),
    ...(mayKeep ? [MEMBER_ACTION.kick] : []),
    ...(viewer.isOwner ? [MEMBER_ACTION.blacklist] : []),
    ...(viewer.isPlatformAdmin ? [MEMBER_ACTION.warnRoom, MEMBER_ACTION.banParty, MEMBER_ACTION.banAccount] : []),
  ];
}
