import { ke } from '../../framework';
import { LocalStorage } from '../../model';
import type { Id } from '../../model/ids';
import type { AttachedSticker } from './Message';

export interface Written {
  inputValue: string;
  photo: AttachedSticker | null;
  mentionUserId?: number | string | null;
}
type Stored = Record<string, Written>;
export interface DraftPlace {
  storageKey: string;
  infoKey: string;
}

export const draftPlace = (roomId: Id, userId: Id): DraftPlace => ({
  storageKey: 'PARTY_COMMENT_INFO',
  infoKey: `${roomId}-${userId}`,
});

/** Changes are stored one after another, as each depends on what the last one has left. */
let storing: Promise<unknown> = Promise.resolve();

/** What the user has written in a party but not sent; it outlives the app. */
export class Draft extends ke.Emitter<Written> {
  static override __className = 'G.Draft';
  place!: DraftPlace;
  private found?: Promise<unknown>;

  /** Resolves once the draft of the last start is known. What was written since is newer. */
  read(): Promise<unknown> {
    const { storageKey, infoKey } = this.place;
    this.found ??= storing.then(async () => {
      const stored = ke.recordFromJson<Stored>(await LocalStorage.getItem(storageKey))[infoKey];
      if (stored && this.data.inputValue === undefined) this.setData(stored);
    });
    return this.found;
  }
  keep(written: Written): void {
    this.setData(written);
    const { storageKey, infoKey } = this.place;
    const isEmpty = !written.inputValue && !written.photo;
    storing = storing.then(async () => {
      const { [infoKey]: _last, ...others } = ke.recordFromJson<Stored>(await LocalStorage.getItem(storageKey));
      // The drafts of earlier parties would pile up.
      await LocalStorage.setItem(storageKey, JSON.stringify(isEmpty ? others : { [infoKey]: written }));
    });
  }
  forget(): void {
    this.keep({ inputValue: '', photo: null, mentionUserId: null });
  }
  /** A message couldn't be sent after its field had closed. It stands before what was written since, also in an open field. */
  giveBack(written: Written): void {
    const { inputValue = '', photo, mentionUserId } = this.data;
    this.keep({
      inputValue: joined(written.inputValue, inputValue),
      photo: photo ?? written.photo,
      mentionUserId: mentionUserId ?? written.mentionUserId,
    });
    this.emit('GIVEN_BACK', written);
  }
}
export const joined = (...texts: readonly string[]): string => texts.filter(Boolean).join(' ');

const drafts = new Map<string, Draft>();
/** The draft at this place, which the closed field and the open one share. */
export function draftAt(place: DraftPlace): Draft {
  const key = `${place.storageKey} ${place.infoKey}`;
  const draft = drafts.get(key) ?? new Draft();
  draft.place = place;
  drafts.set(key, draft);
  return draft;
}

/** Deletes what the user has written in any party. */
export function forgetDrafts(userId: Id): Promise<unknown> {
  const { storageKey, infoKey: ending } = draftPlace('', userId);
  for (const key of drafts.keys()) if (key.endsWith(ending)) drafts.delete(key);
  storing = storing.then(async () => {
    const stored = ke.recordFromJson<Stored>(await LocalStorage.getItem(storageKey));
    const others = Object.entries(stored).filter(([key]) => !key.endsWith(ending));
    await LocalStorage.setItem(storageKey, JSON.stringify(Object.fromEntries(others)));
  });
  return storing;
}
