/** What comes before the path of a stored file; apps may add the host under which they know this server. */
const HERE = /^https?:\/\/[^/]+\/files\//i;
/** The path of a file here, or one of the app's own stickers. */
const PATH = /^(?:localGif:)?(?![\\/]{2})[^&:\\?#]*(?:[?#]|$)/;
const PICTURE = /<img\b[^<>]*>/gi;
const SOURCE = /\ssrc\s*=\s*(?:"([^"]*)"|'([^']*)'|([^\s>]+))/i;

/**
 * The path of a stored file; undefined if the address leads elsewhere. Phones load pictures without asking, which would
 * tell another server who reads what, when and from where.
 */
export function ownFile(address: string): string | undefined {
  const path = address.trim().replace(HERE, '');
  return PATH.test(path) ? path : undefined;
}
/** The same for several addresses, joined by commas. */
export function ownFiles(addresses: string): string | undefined {
  const paths = addresses.split(',').map(ownFile);
  return paths.includes(undefined) ? undefined : paths.join();
}

/** Removes pictures from elsewhere from a formatted text. */
export const withOwnPictures = (html: string): string =>
  html.replace(PICTURE, (picture) => {
    const [, double, single, bare] = SOURCE.exec(picture) ?? [];
    return ownFile(double ?? single ?? bare ?? '') === undefined ? '' : picture;
  });

/** Fields of cards that people read; everything else that begins like an address is one. */
const WORDS = ['content', 'description', 'message', 'name', 'nickname', 'text', 'title', 'Answer', 'Quesstion'];
const ADDRESS = /^\s*(?:https?:|[\\/]{2})/i;

/** A card that somebody shares, without addresses that lead elsewhere. */
export function withOwnFiles(card: unknown, field = ''): unknown {
  if (typeof card === 'string') {
    if (WORDS.includes(field)) return withOwnPictures(card);
    return ADDRESS.test(card) ? (ownFiles(card) ?? '') : card;
  }
  if (Array.isArray(card)) return card.map((item) => withOwnFiles(item, field));
  if (typeof card !== 'object' || !card) return card;
  return Object.fromEntries(Object.entries(card).map(([name, value]) => [name, withOwnFiles(value, name)]));
}
