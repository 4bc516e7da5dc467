import { ke } from '../../framework';

/** Downloads to the file cache; the resulting path can be used by views. */
export const downloadResource = (remoteUrl: string): Promise<string | undefined> =>
  new Promise((resolve, reject) =>
    ke.CACHE.FILE.cache({ remoteUrl }, (error, file) => (ke.isError(error) ? reject(error) : resolve(file?.filePath))),
  );
