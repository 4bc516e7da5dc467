import { ke } from '../../framework';

/** The address at which a file of the app, or one chosen in a picker, can be read. */
export const addressOf = async (path: string): Promise<string> => {
  if (/^\w+:/.test(path)) return path;
  return path.startsWith('/') ? `file://${path}` : ke.host().files.url(path);
};
export const fileContent = async (path: string): Promise<Blob> => (await fetch(await addressOf(path))).blob();
/** The size of a local file. Phones keep what they have read until it is closed. */
export async function bytesOf(path: string): Promise<number> {
  const content: Blob & { close?(): void } = await fileContent(path);
  const { size } = content;
  content.close?.();
  return size;
}
