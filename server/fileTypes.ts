/** File types that the app may display; all others are served as plain bytes. */
const TYPES: Readonly<Record<string, string>> = {
  png: 'image/png',
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  gif: 'image/gif',
  webp: 'image/webp',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  webm: 'video/webm',
  mp3: 'audio/mpeg',
  aac: 'audio/aac',
  m4a: 'audio/mp4',
  wav: 'audio/wav',
};
export const PICTURE_EXTENSIONS = Object.keys(TYPES).filter((extension) => TYPES[extension]?.startsWith('image/'));

/** The extension of a file that the app may display. */
export function extensionOf(name: string): string | undefined {
  const extension = name.slice(name.lastIndexOf('.') + 1).toLowerCase();
  return Object.hasOwn(TYPES, extension) ? extension : undefined;
}
/** Never what a sender claims: a browser would run a web page with the app's own rights. */
export const fileTypeOf = (name: string): string => TYPES[extensionOf(name) ?? ''] ?? 'application/octet-stream';
/** Older apps have stored MPEG-4 recordings as ".aac", which iPhones take at its word. */
export const storedTypeOf = (name: string, data: Buffer): string =>
  name.endsWith('.aac') && data.toString('latin1', 4, 8) === 'ftyp' ? 'audio/mp4' : fileTypeOf(name);
