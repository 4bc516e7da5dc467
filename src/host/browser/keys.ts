/** Ids and keys of the community on this machine; its server knows the same ones. */
export const LOCAL_KEYS = {
  gameId: '121',
  channelId: '459',
  appId: '5d1f0c3a9b7e4f6288a0c4e2d6b81f39',
  appIdAnalytics: '0b6e2f8d4c1a47f3951e7d3c8a2b6f40',
  imPayloadKey: 'local-community-im-key-1',
  accountSignKey: 'local-account-sign-key',
  businessEmail: 'hello@vimbo.example',
  /** Where newer versions are; a phone's deployment names the stores' own pages. */
  ...Object.fromEntries(
    ['appStorePage', 'appStoreReview', 'playPage', 'meizuPage', 'baiduPage', 'qh360Page']
      .concat(['chinaDownload', 'overseasDownload', 'chinaMarket', 'overseasMarket'])
      .map((name) => [name, `https://vimbo.example/${name}`]),
  ),
  /** Stands in for the code of a password reset whose user has proved themselves a moment ago. */
  provedCode: '-1',
  /** Where guardians write who have lost the teenager password. */
  serviceEmail: 'care@vimbo.example',
  /** With this begins the word of the one login provider that the local server believes. */
  providerProof: 'local-provider:',
  payReferer: 'https://vimbo.example',
};
