import { postingTo } from '../requests';

/** `errorLog` and `partyIMLog` send the caller's record as it is; the client's operations of those names sign it. */
export const { errorLog, partyIMLog, queryForumLinkParam, giveUserInfo } = postingTo(
  'errorLog',
  'partyIMLog',
  'queryForumLinkParam',
  'giveUserInfo',
);
