import { ke } from '../../framework';

/** The address at which a file of the app, or one chosen in a picker, can be read. */
export const addressOf = async (path: string): Promise<string> => {
  if (/^\w+:/.test(path)) return path;
  return path.startsWith('/') ? `file://${path}` : ke.host().files.url(path);
};
export const fileContent = async (path: string): Promise<Blob> => (await fetch(await addressOf(path))).blob();
