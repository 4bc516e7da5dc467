import { loadChunk } from '../../host/loadChunk';

/** The app's codes of the languages, by those of the detector. */
const APP_CODES: Readonly<Record<string, string>> = {
  cmn: 'zh',
  spa: 'spa',
  eng: 'en',
  rus: 'ru',
  por: 'pt',
  ind: 'idn',
  fra: 'fra',
  deu: 'de',
  kor: 'kor',
  tha: 'th',
};
const SHORTEST = 2;

/** The most likely language of a text; undefined if the text is too short. */
export async function recognizeLang(text: string): Promise<string | undefined> {
  // The detector's data is large, so it is loaded only when needed.
  const { franc } = await loadChunk(() => import('franc-min'));
  return APP_CODES[franc(text, { only: Object.keys(APP_CODES), minLength: SHORTEST })];
}
