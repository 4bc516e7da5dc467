import { Parser } from 'htmlparser2';
import { escaped } from '../escaped';

/**
 * What comes before the path of a stored file. Apps may add the host under which they know this server; dividers of long
 * posts are among the app's own pictures, which the file server has too.
 */
const HERE = /^https?:\/\/[^/\\?#]+\/(?:files\/|(?=resource\/))/i;
/** One of the app's own stickers. */
const STICKER = /^localGif:\w+$/;
/** Letters, digits and dashes between slashes; a step up would lead to another server of this machine. */
const PATH = /^\/?(?!\.{1,2}(?:\/|$))[\w.-]+(?:\/(?!\.{1,2}(?:\/|$))[\w.-]+)*$/;
/** How a picture is scaled. */
const QUERY = /[?#].*$/s;

/**
 * The path of a stored file; undefined if the address leads elsewhere. Phones load pictures without asking, which would
 * tell another server who reads what, when and from where.
 */
export function ownFile(address: string): string | undefined {
  const path = address.trim().replace(HERE, '').replace(QUERY, '');
  return !path || PATH.test(path) || STICKER.test(path) ? path : undefined;
}
/** The same for several addresses, joined by commas. */
export function ownFiles(addresses: string): string | undefined {
  const paths = addresses.split(',').map(ownFile);
  return paths.includes(undefined) ? undefined : paths.join();
}

/** What the editor of long posts gives a picture. */
const OF_PICTURES = ['class', 'style', 'width', 'height', 'alt'];
function ownPicture(given: Readonly<Record<string, string>>): string {
  const src = ownFile(given.src ?? '');
  const attributes = { ...Object.fromEntries(OF_PICTURES.map((name) => [name, given[name]])), src };
  const written = Object.entries(attributes).flatMap(([name, value]) => (value ? `${name}="${escaped(value)}"` : []));
  // Without a source it isn't shown. Nothing at all would let the text around it become a new picture.
  return src ? `<img ${written.join(' ')}>` : '<img>';
}

/** Removes the sources of pictures from elsewhere from a formatted text. */
export function withOwnPictures(html: string): string {
  const parts: string[] = [];
  let from = 0;
  const parser = new Parser({
    onopentag(name, attributes) {
      if (name !== 'img') return;
      parts.push(html.slice(from, parser.startIndex), ownPicture(attributes));
      from = parser.endIndex + 1;
    },
  });
  parser.end(html);
  return [...parts, html.slice(from)].join('');
}

/** Fields of cards that people read; everything else that begins like an address is one. */
const WORDS = ['content', 'description', 'message', 'name', 'nickname', 'text', 'title', 'Answer', 'Quesstion'];
const ADDRESS = /^\s*(?:https?:|[\\/]{2})/i;

/** A card that somebody shares, without addresses that lead elsewhere. */
export function withOwnFiles(card: unknown, field = ''): unknown {
  if (typeof card === 'string') {
    return !WORDS.includes(field) && ADDRESS.test(card) ? (ownFiles(card) ?? '') : card;
  }
  if (Array.isArray(card)) return card.map((item) => withOwnFiles(item, field));
  if (typeof card !== 'object' || !card) return card;
  return Object.fromEntries(Object.entries(card).map(([name, value]) => [name, withOwnFiles(value, name)]));
}
