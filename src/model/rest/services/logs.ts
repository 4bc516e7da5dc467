import { postingTo } from '../requests';

/**
 * `errorLog` and `partyIMLog` send the caller's record unchanged; the operations of the same names in `APIClient` sign
 * it.
 */
export const { errorLog, partyIMLog, queryForumLinkParam, giveUserInfo } = postingTo(
  'errorLog',
  'partyIMLog',
  'queryForumLinkParam',
  'giveUserInfo',
);
