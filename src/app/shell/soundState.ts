/** What else is heard now. */
export const appMediaStateInfo = { isMusicPlaying: false, isVideoPlaying: false, isInVoiceSignPage: false };
/** Gift effects stay silent while something plays. */
export const partyHasEffect = (): boolean => !appMediaStateInfo.isMusicPlaying && !appMediaStateInfo.isVideoPlaying;
