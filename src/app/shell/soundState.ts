/** Which other sounds are playing. */
export const appMediaStateInfo = { isMusicPlaying: false, isVideoPlaying: false, isInVoiceSignPage: false };
/** Gift effects are silent while something else plays. */
export const partyHasEffect = (): boolean => !appMediaStateInfo.isMusicPlaying && !appMediaStateInfo.isVideoPlaying;
