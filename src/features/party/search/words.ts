import { G } from '../../../framework';

const MOST_WORDS = 20;
/** Each account on the phone has its own history. */
const keyOf = (): string => `${G.accCtrl.data.accountId}_searchPartyHistory`;

/** Recent searches, latest first. */
export async function readWords(): Promise<string[]> {
  try {
    const words: unknown = JSON.parse((await G.LocalStorage.getItem(keyOf())) ?? '[]');
    return Array.isArray(words) ? words.map(String) : [];
  } catch {
    return [];
  }
}
export async function storeSearchWord(word: string): Promise<string[]> {
  const others = (await readWords()).filter((other) => other !== word);
  const words = [word, ...others].slice(0, MOST_WORDS);
  await G.LocalStorage.setItem(keyOf(), JSON.stringify(words));
  return words;
}
export const clearSearchWords = async (): Promise<void> => G.LocalStorage.removeItem(keyOf());
