/** The languages that the app knows, by the code of the detector. */
const LANGUAGES: Readonly<Record<string, string>> = {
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

/** The language that a text is most likely written in, or nothing for a text that tells too little. */
export async function recognizeLang(text: string): Promise<string | undefined> {
  // Its statistics are large; whoever never asks doesn't load them.
  const { franc } = await import('franc-min');
  return LANGUAGES[franc(text, { only: Object.keys(LANGUAGES), minLength: SHORTEST })];
}
