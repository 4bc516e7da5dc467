import { ke } from '../../framework';

/** Into the file cache; its path is an address that views take. */
export const bringResource = (remoteUrl: string): Promise<string | undefined> =>
  new Promise((resolve, reject) =>
    ke.CACHE.FILE.cache({ remoteUrl }, (error, file) => (ke.isError(error) ? reject(error) : resolve(file?.filePath))),
  );
