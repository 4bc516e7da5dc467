/**
 * Why the account server refuses a request, by its own codes. The same numbers mean something else in the messages of the
 * community (`src/data/messages`).
 */
export const ACCOUNT_REFUSAL = {
  badSign: 2,
  /** The code that was sent before is still valid. */
  codeAlreadySent: 7,
  phoneNotBound: 700,
  tooManyMessages: 702,
  wrongCode: 704,
  phoneTaken: 705,
  codeNotSent: 706,
  /** The phone number or address belongs to another account, which keeps it (`taken`) or could release it (`movable`). */
  taken: 708,
  wrongPictureAnswer: 710,
  movable: 712,
  lastLoginMethod: 713,
  nameTaken: 3003,
  tooManyOnDevice: 3004,
  forbiddenInPassword: 3006,
  forbiddenInName: 3007,
  registersTooOften: 3009,
  badNameLength: 3010,
  tooManyFromAddress: 3012,
  /** Or the proof that another provider has given. */
  wrongPassword: 4002,
  unknownUser: 4006,
  codeOnItsWay: 4008,
  wrongOldPassword: 4010,
  accountDeleted: 4011,
  /** The account is about to be deleted, and can be restored until then. */
  accountLeaving: 4012,
  emailNotBound: 12_000,
  tooManyCodes: 12_002,
} as const;
