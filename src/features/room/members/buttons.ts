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

const [REPORT, CLOSE_SEAT, KICK, BLACKLIST] = [0, 1, 2, 3];
const PLATFORM = [4, 5, 6];
const SILENCES = [7, 8, 9];
const SPEAK_AGAIN = 10;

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
