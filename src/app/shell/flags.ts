/** Flags and shared state of the running app. Features read and write them through `G`. */
export const testMode: boolean = false;
/** The way in for users whom the native side hands over with their settings. */
export const CUseNewLogin: boolean = false;
/** A development build on a simulator. */
export const __DEV__: boolean = false;
/** Scheme of the app's own requests. */
export const CHttp: 'http' | 'https' = 'https';
export const globalSysVersion: string = '';
/** The overseas brand. */
export const isZirvol: boolean = false;

export const appMediaStateInfo = {
  isMusicPlaying: false,
  isVideoPlaying: false,
  isInVoiceSignPage: false,
  isInVideoSignPage: false,
};
/** Gift effects stay silent while something plays. */
export const partyHasEffect = (): boolean => !appMediaStateInfo.isMusicPlaying && !appMediaStateInfo.isVideoPlaying;

/** An app-level picker or share pane is open; share panes wait for it. */
export const IsShowModal: boolean = false;
/** A party, recharge, share or gift panel is open; other popups wait for it. */
export const PartyModalShow: boolean = false;
/** The post voice that plays now. */
export const globalCurrentPostVoice: unknown = null;

/** Where the card of a party's game was dragged to; -1 before it was placed. */
export const partyPlayWayCardPosition = { X: -1, Y: -1 };
export const partyPlayWayCardMiniPosition = { X: 0, Y: -1 };
export const isDestoryPlayWayCard: boolean = false;
export const isDestoryPlayWayCardMini: boolean = false;
