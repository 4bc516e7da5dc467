import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { Kind, Written } from './request';
import { storePhotos, withPictures } from './storedPictures';

const placeOf = (kind: Kind, author: Id = G.accCtrl.data.accountId ?? ''): string => `post_draft_${kind}_${author}`;

/** One draft for each type of post; the next post of that type starts with it. */
export const drafts = {
  async read(kind: Kind): Promise<Partial<Written> | undefined> {
    const stored = await G.LocalStorage.getItem(placeOf(kind));
    const draft = ke.fromJson<Partial<Written>>(stored);
    if (!draft || typeof draft !== 'object' || !Object.keys(draft).length) return undefined;
    // It could neither be played nor sent.
    if (draft.voice && !(await ke.host().files.exists(draft.voice.path))) draft.voice = null;
    return withPictures(draft);
  },
  /** Resolves with whether the phone has stored it; otherwise the user has been told. */
  save: (written: Written, author?: Id): Promise<boolean> =>
    G.LocalStorage.keep(placeOf(written.kind, author), JSON.stringify(storePhotos(written))),
  /** While a text is being sent: a phone without space sends it all the same. */
  saveSent: (written: Written, author?: Id): Promise<unknown> =>
    G.LocalStorage.setItem(placeOf(written.kind, author), JSON.stringify(written)),
  forget: (kind: Kind): Promise<unknown> => G.LocalStorage.removeItem(placeOf(kind)),
  /** Not if the author has written something else since then. */
  async forgetIfSame({ kind, title, content }: Written): Promise<void> {
    const draft = await drafts.read(kind);
    if (draft?.title === title && draft.content === content) await drafts.forget(kind);
  },
};
