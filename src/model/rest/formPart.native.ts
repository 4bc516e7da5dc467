import { addressOf } from './localFile';

const OTHER_NAMES: Readonly<Record<string, string>> = { jpg: 'jpeg', mp4: 'mpeg' };

/** A local file as the field of a form: phones stream it from its address. */
export async function formPart(path: string, name: string): Promise<Blob> {
  const extension = name.slice(name.lastIndexOf('.') + 1).toLowerCase();
  const part = { uri: await addressOf(path), name, type: `image/${OTHER_NAMES[extension] ?? extension}` };
  return part as unknown as Blob;
}
