/** Ids and keys of the local community; its server uses the same. */
export const LOCAL_KEYS = {
  gameId: '121',
  channelId: '459',
  appId: '5d1f0c3a9b7e4f6288a0c4e2d6b81f39',
  appIdAnalytics: '0b6e2f8d4c1a47f3951e7d3c8a2b6f40',
  imPayloadKey: 'local-community-im-key-1',
  accountSignKey: 'local-account-sign-key',
  businessEmail: 'hello@zirvol.example',
  /** Replaces the verification code in a password reset when the user has just been verified. */
  provedCode: '-1',
  /** The address for guardians who have lost the password of the teenager mode. */
  serviceEmail: 'care@zirvol.example',
  /** The prefix of credentials from the only login provider that the local server accepts. */
  providerProof: 'local-provider:',
  payReferer: 'https://zirvol.example',
};
