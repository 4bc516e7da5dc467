import { G, ke } from '../../framework';
import type { Id } from '../../model/ids';
import { SMALL_STICKERS } from '../media/stickerNames';
import type { Mention } from './mentions';

/** The post or comment that contains the text, for the server's statistics. */
interface Subject {
  commonId?: Id;
  /** 1 for a post, 2 for a comment. */
  translateType?: number;
}

/** Cached translations since the start, by original text. */
const known = new Map<string, string>();
/** The order matters: text that was escaped twice must end up as the plain character. */
const REFERENCES = [
  ['&amp;', '&'],
  ['&lt;', '<'],
  ['&gt;', '>'],
  ['&nbsp;', ' '],
  ['&#39;', "'"],
  ['&quot;', '"'],
] as const;

async function ask(messageContent: string, more: object = {}): Promise<string | undefined> {
  const targetLanguage = G.sdkCfg.appConfigData.rnLang;
  const reply = await G.APIClient.translate({ messageContent, targetLanguage, ...more });
  return reply?.status === 0 ? (reply.data ?? '') : undefined;
}

/** A text prepared for translation, and a function that restores the hidden parts. */
interface Spared {
  hidden: string;
  show: (translated: string) => string;
}

/** Replaces the names of stickers by numbers, as they would be translated too. */
function hideStickers(text: string): Spared {
  const stickers: [index: number, token: string][] = [];
  let count = 0;
  const hidden = text.replace(SMALL_STICKERS, (token) => {
    const index = count++;
    if (!G.StickerManagerSmall.isSticker(token)) return token;
    stickers.push([index, token]);
    return `%#${index}`;
  });
  const show = (translated: string) =>
    stickers.reduce((rest, [index, token]) => rest.replace(new RegExp(`% ?# ?${index}`), () => token), translated);
  return { hidden, show };
}

/** The same for the names of users. */
export function hideNames(text: string, mentions: readonly Mention[]): Spared {
  const names = mentions.map(({ nickname }) => `@${nickname}`);
  return {
    hidden: names.reduce((rest, name, at) => rest.replaceAll(name, `@^#${at}`), text),
    show: (translated) => translated.replace(/@ ?\^ ?# ?(\d)/g, (mark, at: string) => names[Number(at)] ?? mark),
  };
}

/** Returns the text in the app's language, or null; immediately if it is cached. */
export function getTranslateResult(
  text = '',
  done: (translated: string | null) => void,
  translate_position = '',
  subject: Subject = {},
): void {
  const earlier = known.get(text);
  if (earlier !== undefined) return done(earlier);
  const { hidden, show } = hideStickers(text);
  ask(hidden.replaceAll('\n', '<br>'), { ...subject, translate_position })
    .then((reply) => {
      if (reply === undefined) return null;
      const plain = REFERENCES.reduce(
        (rest, [reference, sign]) => rest.replaceAll(reference, sign),
        show(reply).replaceAll('<br>', '\n'),
      );
      known.set(text, plain);
      return plain;
    })
    .catch(ke.regardless(() => null))
    .then(done);
}

async function find(text: string, translate_position?: string): Promise<string | undefined> {
  const earlier = known.get(text);
  if (earlier !== undefined) return earlier;
  try {
    const reply = await ask(text);
    G.biCommunity.event('translate', { target_lang: G.sdkCfg.appConfigData.rnLang, translate_position });
    if (reply !== undefined) known.set(text, reply);
    return reply;
  } catch (error) {
    return ke.quietly(error);
  }
}
/** The text in the app's language; the original if it can't be translated. */
export const getTranslateAsync = async (text: string, position?: string): Promise<string> =>
  (await find(text, position)) ?? text;

/** The same after a press: a failure is shown to the user. */
export async function translateOrTell(text: string, position?: string): Promise<string | undefined> {
  const found = await find(text, position);
  if (found === undefined) ke.MSG.show(G.LANG.translate_fail);
  return found;
}

/** Adds the translation of one of its fields to an object. */
export async function getTranslateObjAsync<Thing extends object>(
  thing: Thing,
  field: keyof Thing,
  position?: string,
): Promise<Thing & { translateResult?: string }> {
  const text = String(thing[field] ?? '');
  await getTranslateAsync(text, position);
  return Object.assign(thing, known.has(text) && { translateResult: known.get(text) });
}
