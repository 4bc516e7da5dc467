import { useEffect, useState } from 'react';
import { G } from '../../../framework';
import { isLong, type PostRecord } from '../post';
import { getTranslateResult } from '../translation';
import { escapeHtml } from './html';
import { partsOf } from './htmlParts';

interface Translated {
  title?: string;
  content?: string;
  /** Of a formatted text. */
  html?: string;
}
interface Translation {
  /** The post speaks another language than the app. */
  isOffered: boolean;
  shown?: Translated;
  toggle: () => void;
}

const PLACE = '动态内容';
const POST = 1;

const translate = (text: string, commonId: PostRecord['id']): Promise<string | null> =>
  new Promise((done) =>
    text.trim() ? getTranslateResult(text, done, PLACE, { commonId, translateType: POST }) : done(text),
  );

async function translated(post: PostRecord): Promise<Translated | undefined> {
  const { id, title = '', content = '' } = post;
  if (!isLong(post)) {
    const [newTitle, words] = await Promise.all([translate(title, id), translate(content, id)]);
    return newTitle === null || words === null ? undefined : { title: newTitle, content: words };
  }
  const [newTitle, ...parts] = await Promise.all([
    translate(title, id),
    ...partsOf(content).map(async ({ text, image }) => {
      if (image) return image;
      const words = await translate(text, id);
      return words === null ? null : `<div>${escapeHtml(words).replaceAll('\n', '<br>')}</div>`;
    }),
  ]);
  if (newTitle === null || parts.includes(null)) return undefined;
  return { title: newTitle, html: parts.join('') };
}

/** A post in the language of the app, for as long as the reader wants it so. */
export function useTranslation(post: PostRecord, isWanted = false): Translation {
  const [isShown, show] = useState(false);
  const [known, know] = useState<{ of: string; result: Translated }>();
  const of = `${post.id} ${post.title} ${post.content}`;
  const result = known?.of === of ? known.result : undefined;
  const { isCN } = G.appInfo;
  const isOffered =
    !isCN && post.lang !== G.sdkCfg.appConfigData.rnLang && !post.isForward && !!(post.title || post.content);
  const toggle = (): void => {
    show(!isShown);
    if (isShown || result) return;
    void translated(post).then((found) => {
      if (found) know({ of, result: found });
      else {
        show(false);
        G.Tools.KeMsg(G.LANG.net_weak_retry);
      }
    });
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: asked for once, as the page opens
  useEffect(() => {
    if (isWanted && isOffered) toggle();
  }, []);
  return { isOffered, shown: isShown ? result : undefined, toggle };
}
