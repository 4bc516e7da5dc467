import { useMemo } from 'react';
import { G, ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import { createEmitter } from '../../../ui';
import { getTranslateObjAsync, getTranslateResult, hideNames } from '../../../ui/texts/translation';
import { useOnce } from '../../../ui/useOnce';
import { chainOf, type ForwardNote, isLong, mentionsOf, type PostRecord, wordsOf } from '../post';
import { escapeHtml, partsOf } from './html';
import { isOnlyEmoji } from './stickers';

export interface Translated {
  title?: string;
  content?: string;
  /** The formatted version of a long post. */
  html?: string;
  /** The comments of everybody who forwarded it. */
  notes?: readonly ForwardNote[];
}
/** The state that all parts of a visible post share: whether it is translated, and the translation. */
export type Translation = ke.Emitter<{ isTranslate: boolean; translateData: Translated | '' }>;

const PLACE = '动态内容';
const POST = 1;

/** The text in the app's language, or null if it can't be translated. */
function inOwnLanguage(text: string, post: PostRecord): Promise<string | null> {
  if (!text.trim()) return Promise.resolve(null);
  const { hidden, show } = hideNames(text, mentionsOf(post));
  return new Promise((done) =>
    getTranslateResult(hidden, (found) => done(found === null ? null : show(found)), PLACE, {
      commonId: post.id,
      translateType: POST,
    }),
  );
}

async function translated(post: PostRecord): Promise<Translated | undefined> {
  const { title = '', content = '' } = post;
  const notes = chainOf(post);
  if (notes.length) {
    const found = await Promise.all(notes.map((note) => getTranslateObjAsync(note, 'content', PLACE)));
    return found.some(({ translateResult }) => translateResult !== undefined) ? { notes: found } : undefined;
  }
  const parts = isLong(post) ? partsOf(content) : [{ text: content, image: '' }];
  const [newTitle, ...words] = await Promise.all([
    inOwnLanguage(title, post),
    ...parts.map(({ text }) => inOwnLanguage(text, post)),
  ]);
  if (newTitle === null && words.every((found) => found === null)) return undefined;
  // Parts that can't be translated stay in the original language.
  const shown = parts.map(({ text, image }, at) => ({ text: words[at] ?? text, image }));
  const html = shown.map(({ text, image }) => image || `<div>${escapeHtml(text).replaceAll('\n', '<br>')}</div>`);
  return {
    title: newTitle ?? title,
    content: shown.flatMap(({ text }) => text || []).join('\n'),
    html: html.join(''),
  };
}

/** Whether the post is in another language than the app and can be translated. */
export function isForeign(post: PostRecord): boolean {
  if (G.appInfo.isCN || post.lang === G.sdkCfg.appConfigData.rnLang) return false;
  const notes = chainOf(post);
  const words = notes.length ? notes.map(({ content = '' }) => content).join('') : post.title || wordsOf(post);
  return !!words && !isOnlyEmoji(words);
}

/** Shows the post in the app's language, or in the original again. */
export async function translate(state: Translation, post: PostRecord): Promise<void> {
  const { isTranslate, translateData } = state.data;
  state.setData({ isTranslate: !isTranslate });
  if (isTranslate || translateData) return;
  const found = await translated(post);
  if (state.destroyed) return;
  if (found) return void state.setData({ translateData: found });
  state.setData({ isTranslate: false });
  ke.MSG.show(G.LANG.translate_fail);
}

/** The translated texts to show instead of the post's own. */
export function useTranslated(state: Translation | undefined): Translated | undefined {
  useData(state, ['isTranslate', 'translateData']);
  const { isTranslate, translateData } = state?.data ?? {};
  return (isTranslate && translateData) || undefined;
}

/** The translation of a visible post; reset when the text changes. A part of a card uses the `shared` one of the card. */
export function useTranslation(post: PostRecord, isWanted = false, shared?: Translation): Translation {
  const text = `${post.id} ${post.title} ${post.content}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new text needs a new translation.
  const state = useMemo(() => createEmitter({ isTranslate: false, translateData: '' as Translated | '' }), [text]);
  useOnce(() => {
    if (isWanted && !shared && isForeign(post)) void translate(state, post);
  });
  return shared ?? state;
}
