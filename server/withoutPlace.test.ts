import { crc32 } from 'node:zlib';
import { expect, it } from 'vitest';
import { withoutPlace } from './withoutPlace';

const bytes = (text: string): Buffer => Buffer.from(text, 'latin1');
const long = (value: number): string => String.fromCharCode(0, 0, value >> 8, value & 255);
/** A camera's notes: the picture lies on its side, and was taken at home. */
const NOTES = 'MM\0*\0\0\0\x08\0\x01\x01\x12\0\x03\0\0\0\x01\0\x06\0\0\0\0\0\0GPS: home';
const SHORT = 'II*\0\x08\0\0\0\x01\0\x12\x01\x03\0\x01\0\0\0\x06\0\0\0\0\0\0\0';

const segment = (mark: number, content: string): string =>
  `\xff${String.fromCharCode(mark)}${long(content.length + 2).slice(2)}${content}`;
const jpeg = (notes: string, more = ''): string =>
  `\xff\xd8${segment(0xe1, `Exif\0\0${notes}`)}${more}${segment(0xda, '')}pixels\xff\0\xff\xd0pixels\xff\xd9`;
const chunk = (name: string, content: string): string => {
  const sum = Buffer.alloc(4);
  sum.writeUInt32BE(crc32(bytes(name + content)));
  return `${long(content.length)}${name}${content}${sum.toString('latin1')}`;
};
const png = (notes: string, more = ''): string =>
  `\x89PNG\r\n\x1a\n${chunk('IHDR', 'size')}${chunk('eXIf', notes)}${more}${chunk('IDAT', 'pixels')}${chunk('IEND', '')}`;
const box = (name: string, content: string): string => `${long(content.length + 8)}${name}${content}`;
const film = (name: string, words: string): string =>
  `${box('ftyp', 'isom')}${box('moov', box('trak', 'when') + box(name, words))}${box('mdat', 'pictures')}`;

it.each([
  ['a photograph', jpeg(NOTES, segment(0xfe, 'home')) + jpeg(NOTES), jpeg(SHORT)],
  ['a drawing', png(NOTES, chunk('iTXt', 'GPS: home')), png(SHORT)],
  ['a film', film('udta', 'home'), film('free', '\0\0\0\0')],
])('keeps nothing of what a camera notes in %s but its orientation', (_kind, taken, kept) => {
  expect(withoutPlace(bytes(taken)).toString('latin1')).toBe(kept);
  expect(withoutPlace(bytes(kept)).toString('latin1')).toBe(kept);
});
