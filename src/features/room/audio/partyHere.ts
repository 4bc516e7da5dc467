import { G } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { CommCacheKey } from '../../../model/storage/keys';
import { tabWithParty } from './tabWithParty';

const { PARTY_HERE } = CommCacheKey;

/**
 * The party whose voices this device has, stored for the next start of the app: only this device then returns to it, as
 * the user's other ones would take the voices away.
 */
export const partyHere = {
  note(code?: Id, userId?: Id): void {
    tabWithParty.take();
    void G.LocalStorage.setItem(PARTY_HERE, `${userId}/${code}`);
  },
  forget(): void {
    if (tabWithParty.leave()) void G.LocalStorage.removeItem(PARTY_HERE);
  },
  /** The code of that party, if this user was in it and no other tab has it. */
  async codeFor(userId?: Id): Promise<string | undefined> {
    if (await tabWithParty.isOther()) return undefined;
    const [user, code] = (await G.LocalStorage.getItem(PARTY_HERE))?.split('/') ?? [];
    return isSame(user, userId) ? code : undefined;
  },
};
