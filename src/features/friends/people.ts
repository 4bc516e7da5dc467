import type { Id } from '../../model/ids';

/** Somebody whom the user may follow. */
export interface Person {
  id?: Id;
  accountId: Id;
  nickname?: string;
  highLightName?: string;
  signature?: string;
  headImage?: string;
  /** Even while the user does not follow them, odd once they do. */
  followStatus?: number;
}

/** The people with the follow of one of them turned round. */
export const withChanged = (people: readonly Person[], id: Id): Person[] =>
  people.map((person) => {
    const { accountId, followStatus = 0 } = person;
    if (String(accountId) !== String(id)) return person;
    return { ...person, followStatus: followStatus % 2 ? followStatus - 1 : followStatus + 1 };
  });
