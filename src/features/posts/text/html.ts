/** Extracts the plain text and the pictures of formatted posts, for lists. */

/** Comments, and elements whose content no reader sees. */
const UNSEEN = /<!--|<(head|script|style|title)\b/gi;
/**
 * The patterns below never look beyond the next tag, and sources are searched inside of each picture: users write these
 * texts, and one that is long and odd must not keep its readers' phones busy.
 */
const IMAGE = /<img\b[^<>]*>/gi;
const SOURCE = /(\ssrc\s*=\s*)(?:"([^"]*)"|'([^']*)'|([^\s>]+))/i;
/** Block elements start as well as end a line, as the first line may be outside of any. */
const LINE_END = /<br\s*\/?>|<\/?(?:div|p|li|h\d|tr|blockquote)\b[^<>]*>/gi;
const TAG = /<\/?[a-z!][^<>]*>/gi;
const SIGNS: Readonly<Record<string, string>> = { lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ', amp: '&' };
const REFERENCE = /&(?:#(\d{1,6})|#x([0-9a-f]{1,6})|([a-z]+));/gi;

const decode = (text: string): string =>
  text.replace(REFERENCE, (reference, decimal?: string, hex?: string, name?: string) => {
    if (name) return SIGNS[name.toLowerCase()] ?? reference;
    const code = decimal ? Number(decimal) : Number.parseInt(hex ?? '', 16);
    return code <= 0x10ffff ? String.fromCodePoint(code) : reference;
  });

function withoutUnseen(html: string): string {
  const seen: string[] = [];
  const unclosed = new Set<string>();
  let from = 0;
  for (const { 0: start, 1: name, index } of html.matchAll(UNSEEN)) {
    const close = name ? `</${name.toLowerCase()}\\s*>` : '-->';
    if (index < from || unclosed.has(close)) continue;
    const end = new RegExp(close, 'gi');
    end.lastIndex = index + start.length;
    if (end.test(html)) {
      seen.push(html.slice(from, index));
      from = end.lastIndex;
    } else unclosed.add(close);
  }
  return [...seen, html.slice(from)].join('');
}

const sourceOf = (image: string): string | undefined => {
  const [, , double, single, bare] = SOURCE.exec(image) ?? [];
  const source = double ?? single ?? bare;
  return source === undefined ? undefined : decode(source);
};
/** The sources of the pictures, in order. */
export const getImage = (html = ''): string[] =>
  (withoutUnseen(html).match(IMAGE) ?? []).flatMap((image) => sourceOf(image) ?? []);

/** The plain text, with a line for each block. */
export const getText = (html = ''): string =>
  decode(withoutUnseen(html).replace(LINE_END, '\n').replace(TAG, '')).replace(/\n{2,}/g, '\n');

/** Replaces the addresses of the pictures. */
export const withSources = (html: string, addressOf: (source: string) => string): string =>
  html.replace(IMAGE, (image) => {
    const source = sourceOf(image);
    if (source === undefined) return image;
    return image.replace(SOURCE, (_source, start: string) => `${start}"${escapeHtml(addressOf(source))}"`);
  });

export const escapeHtml = (text: string): string =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;');

interface Part {
  text: string;
  /** The tag of a picture; set instead of text. */
  image?: string;
}
/** Splits a formatted text into text and pictures. */
export const partsOf = (html: string): Part[] =>
  html
    .split(/(<img\b[^<>]*>)/i)
    .map((piece) => (/^<img\b/i.test(piece) ? { text: '', image: piece } : { text: getText(piece).trim() }))
    .filter(({ text, image }) => text || image);
