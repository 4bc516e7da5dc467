import { ke } from '../../framework';
import { addressOf, bytesOf } from './localFile';

/** Content types of files whose extension is not the name of an image type. */
const TYPES: Readonly<Record<string, string>> = {
  jpg: 'image/jpeg',
  mp4: 'video/mp4',
  mov: 'video/quicktime',
  aac: 'audio/aac',
  m4a: 'audio/mp4',
  mp3: 'audio/mpeg',
  wav: 'audio/wav',
};

/** A video would be read into memory for this, but the app sends its own copy of it. */
const isThere = (path: string): Promise<boolean> =>
  /^(\w+:|\/)/.test(path)
    ? bytesOf(path).then(
        () => true,
        () => false,
      )
    : ke.host().files.exists(path);

/** iPhones never answer a request whose file is missing, so they look for it first. */
async function findFile(path: string): Promise<string> {
  if (ke.SYS.isIOS && !(await isThere(path))) throw new Error(`${path} is gone`);
  return addressOf(path);
}

/** A local file as the body of a request. Android has no room for a long video as a Blob. */
export const wholeFile = async (path: string): Promise<ke.StoredFile> => new ke.StoredFile(await findFile(path));

/** A local file as a form field: phones stream it from its address. */
export async function formPart(path: string, name: string): Promise<Blob> {
  const extension = name.slice(name.lastIndexOf('.') + 1).toLowerCase();
  const part = { uri: await findFile(path), name, type: TYPES[extension] ?? `image/${extension}` };
  return part as unknown as Blob;
}
