import { useEffect, useMemo } from 'react';
import { G, type ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import { createEmitter } from '../../../ui';
import { isLong, type PostRecord, wordsOf } from '../post';
import { escapeHtml } from './html';
import { partsOf } from './htmlParts';
import { isOnlyEmoji } from './stickers';
import { getTranslateResult } from './translation';

export interface Translated {
  title?: string;
  content?: string;
  /** Of a formatted text. */
  html?: string;
}
/** What the parts of one shown post share: whether it speaks the reader's language, and what it says then. */
export type Translation = ke.Emitter<{ isTranslate: boolean; translateData: Translated | '' }>;

const PLACE = '动态内容';
const POST = 1;

const inOwnLanguage = (text: string, commonId: PostRecord['id']): Promise<string | null> =>
  new Promise((done) =>
    text.trim() ? getTranslateResult(text, done, PLACE, { commonId, translateType: POST }) : done(text),
  );

async function translated(post: PostRecord): Promise<Translated | undefined> {
  const { id, title = '', content = '' } = post;
  if (!isLong(post)) {
    const [newTitle, words] = await Promise.all([inOwnLanguage(title, id), inOwnLanguage(content, id)]);
    return newTitle === null || words === null ? undefined : { title: newTitle, content: words };
  }
  const [newTitle, ...parts] = await Promise.all([
    inOwnLanguage(title, id),
    ...partsOf(content).map(async ({ text, image }) => {
      if (image) return image;
      const words = await inOwnLanguage(text, id);
      return words === null ? null : `<div>${escapeHtml(words).replaceAll('\n', '<br>')}</div>`;
    }),
  ]);
  if (newTitle === null || parts.includes(null)) return undefined;
  return { title: newTitle, html: parts.join('') };
}

/** Whether the post speaks another language than the app, and a translator could help. */
export const isForeign = (post: PostRecord): boolean =>
  !G.appInfo.isCN &&
  post.lang !== G.sdkCfg.appConfigData.rnLang &&
  !post.isForward &&
  !!(post.title || post.content) &&
  !isOnlyEmoji(post.title || wordsOf(post));

/** Shows the post in the language of the app, or as it was written again. */
export async function translate(state: Translation, post: PostRecord): Promise<void> {
  const { isTranslate, translateData } = state.data;
  state.setData({ isTranslate: !isTranslate });
  if (isTranslate || translateData) return;
  const found = await translated(post);
  if (state.destroyed) return;
  if (found) return void state.setData({ translateData: found });
  state.setData({ isTranslate: false });
  G.Tools.KeMsg(G.LANG.net_weak_retry);
}

/** What to show in place of the post's own words. */
export function useTranslated(state: Translation | undefined): Translated | undefined {
  useData(state, ['isTranslate', 'translateData']);
  const { isTranslate, translateData } = state?.data ?? {};
  return (isTranslate && translateData) || undefined;
}

/** The translation of one shown post; another text begins with none. */
export function useTranslation(post: PostRecord, isWanted = false): Translation {
  const text = `${post.id} ${post.title} ${post.content}`;
  // biome-ignore lint/correctness/useExhaustiveDependencies: another text makes it another translation
  const state = useMemo(() => createEmitter({ isTranslate: false, translateData: '' as Translated | '' }), [text]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked for once, as the page opens
  useEffect(() => {
    if (isWanted && isForeign(post)) void translate(state, post);
  }, []);
  return state;
}
