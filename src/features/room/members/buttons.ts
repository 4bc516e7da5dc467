/** Who looks at whom. */
interface Roles {
  isOwner: boolean;
  isManager: boolean;
  /** Of the platform; such a one can't be banned by another. */
  isPlatformAdmin: boolean;
  /** The member is the owner or a manager. */
  isKeeper: boolean;
  isSeated: boolean;
  isSilent: boolean;
}

/** What can be done about a member, by the numbers under which their menu answers. */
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

/** The buttons that somebody gets, in their order. */
export function buttonsFor({ isSilent, isSeated, isKeeper, ...viewer }: Roles): Deed[] {
  const mayKeep = viewer.isOwner || (viewer.isManager && !isKeeper);
  // An owner who is a manager too leaves the other managers their voice.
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
