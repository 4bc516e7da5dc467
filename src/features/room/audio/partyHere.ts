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
  /** The code of that party after a restart of the app, until the user is back there or elsewhere. */
  lastRun: undefined as string | undefined,

  note(code?: Id, userId?: Id): void {
    partyHere.lastRun = undefined;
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
    partyHere.lastRun = isSame(user, userId) ? code : undefined;
    return partyHere.lastRun;
  },
};
