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

async function allDrafts(key: string): Promise<Record<string, StoredDraft>> {
  try {
    return JSON.parse((await LocalStorage.getItem(key)) ?? '{}') as Record<string, StoredDraft>;
  } catch {
    return {};
  }
}

export const readDraft = async ({ storageKey, infoKey }: DraftPlace): Promise<StoredDraft> =>
  (await allDrafts(storageKey))[infoKey] ?? {};

export async function forgetDraft({ storageKey, infoKey }: DraftPlace): Promise<void> {
  const { [infoKey]: _sent, ...others } = await allDrafts(storageKey);
  await LocalStorage.setItem(storageKey, JSON.stringify(others));
}
