/** Extracts the plain text and the pictures of formatted posts, for lists. */
const UNSEEN = /<!--[\s\S]*?-->|<(head|script|style|title)\b[\s\S]*?<\/\1\s*>/gi;
const IMAGE = /<img\b[^>]*?\ssrc\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s>]+))[^>]*>/gi;
/** Block elements start as well as end a line, as the first line may be outside of any. */
const LINE_END = /<br\s*\/?>|<\/?(?:div|p|li|h\d|tr|blockquote)\b[^>]*>/gi;
const TAG = /<\/?[a-z!][^>]*>/gi;
const SIGNS: Readonly<Record<string, string>> = { lt: '<', gt: '>', quot: '"', apos: "'", nbsp: ' ', amp: '&' };
const REFERENCE = /&(?:#(\d{1,6})|#x([0-9a-f]{1,6})|([a-z]+));/gi;

const decode = (text: string): string =>
  text.replace(REFERENCE, (reference, decimal?: string, hex?: string, name?: string) => {
    if (name) return SIGNS[name.toLowerCase()] ?? reference;
    const code = decimal ? Number(decimal) : Number.parseInt(hex ?? '', 16);
    return code <= 0x10ffff ? String.fromCodePoint(code) : reference;
  });

/** The sources of the pictures, in order. */
export const getImage = (html = ''): string[] =>
  [...html.replace(UNSEEN, '').matchAll(IMAGE)].map(([, double, single, bare]) =>
    decode(double ?? single ?? bare ?? ''),
  );

/** The plain text, with a line for each block. */
export const getText = (html = ''): string =>
  decode(html.replace(UNSEEN, '').replace(LINE_END, '\n').replace(TAG, '')).replace(/\n{2,}/g, '\n');

/** Replaces the addresses of the pictures. */
export const withSources = (html: string, addressOf: (source: string) => string): string =>
  html.replace(IMAGE, (image, double?: string, single?: string, bare?: string) => {
    const source = double ?? single ?? bare ?? '';
    const address = addressOf(decode(source)).replaceAll('&', '&amp;').replaceAll('"', '&quot;');
    return image.replace(
      /(\ssrc\s*=\s*)(?:"[^"]*"|'[^']*'|[^\s>]+)/i,
      (_source, start: string) => `${start}"${address}"`,
    );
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
    .split(/(<img\b[^>]*>)/i)
    .map((piece) => (/^<img\b/i.test(piece) ? { text: '', image: piece } : { text: getText(piece).trim() }))
    .filter(({ text, image }) => text || image);
