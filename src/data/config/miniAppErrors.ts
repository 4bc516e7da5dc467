/**
 * Gives pages numeric error codes that can be looked up by name or by number, and builds the
 * failures that carry them. Codes must stay unique, since of two names with one number the reverse
 * lookup would keep only the later.
 */
const CODES = {
  COMMON: 1,
  REQUEST_FAIL: 2,
  SHARE_FAIL: 1001,
  NOT_HAVE_CIRCLE: 1002,
  OPEN_URL_FAIL: 1003,
  NOT_MIKE: 1004,
  NO_ABILITY: 1007,
  STARTLOCALAUDIO_FAIL: 1008,
  SET3DSPATIALRECEIVINGRANGE_FAIL: 1009,
  ENABLE3DSPATIALAUDIOEFFECT_FAIL: 10010,
  UPDATESELF3DSPATIALPOSITION_FAIL: 10011,
  UPDATEREMOTE3DSPATIALPOSITION_FAIL: 10012,
  loadVideo: 9001,
  loading: 9002,
  no_LoadVideo_func: 9003,
  loaded: 9004,
  playVideo: 9005,
  no_Video: 9006,
  video_not_watched: 9007,
  no_loadVideo: 9008,
  NoChannelSelected: 61000,
  FailedOperation: 61001,
  InternalError: 61002,
  InvalidParameter: 61003,
  InvalidParameterValue: 61004,
  CommonErr: 61005,
} as const;

type Name = keyof typeof CODES;
/**
 * Includes `undefined` because a page may ask for a number without a name.
 */
type Names = Readonly<Record<number, Name | undefined>>;
/** The error codes for pages, with the names by number and the numbers by name. */
export const CMINIAPP_ERROR: typeof CODES & Names = {
  ...CODES,
  ...(Object.fromEntries(Object.entries(CODES).map(([name, code]) => [code, name])) as Names),
};

/**
 * `failure('NOT_MIKE', msg)` gives code 1004 with the message unchanged.
 */
export const failure = (name: Name, msg: string): { code: number; msg: string } => ({ code: CODES[name], msg });
