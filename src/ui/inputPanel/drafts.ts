import { ke } from '../../framework';
import { LocalStorage } from '../../model';
import type { AttachedSticker } from './Message';

/** An unsent message in a room. */
interface StoredDraft {
  mentionUserId?: number | string | null;
  inputValue?: string;
  photo?: AttachedSticker | null;
}
export interface DraftPlace {
  storageKey: string;
  infoKey: string;
}

const allDrafts = async (key: string) =>
  ke.recordFromJson<Record<string, StoredDraft>>(await LocalStorage.getItem(key).catch(() => null));

export const readDraft = async ({ storageKey, infoKey }: DraftPlace): Promise<StoredDraft> =>
  (await allDrafts(storageKey))[infoKey] ?? {};

export async function keepDraft({ storageKey, infoKey }: DraftPlace, draft: StoredDraft): Promise<void> {
  await LocalStorage.setItem(storageKey, JSON.stringify({ ...(await allDrafts(storageKey)), [infoKey]: draft }));
}

export async function forgetDraft({ storageKey, infoKey }: DraftPlace): Promise<void> {
  const { [infoKey]: _sent, ...others } = await allDrafts(storageKey);
  await LocalStorage.setItem(storageKey, JSON.stringify(others));
}
