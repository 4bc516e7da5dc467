import { Image } from 'react-native';
import { ke } from '../../framework';

const PICTURE = /\.(png|jpe?g|webp|gif)$/i;

/**
 * Loads pictures into the phone's image cache, from where views get them by the same address. Other files go into the
 * app's file cache.
 */
export async function downloadResource(remoteUrl: string): Promise<string | undefined> {
  if (PICTURE.test(remoteUrl)) {
    await Image.prefetch(remoteUrl);
    return remoteUrl;
  }
  return new Promise((resolve, reject) =>
    ke.CACHE.FILE.cache({ remoteUrl }, (error, file) => (ke.isError(error) ? reject(error) : resolve(file?.filePath))),
  );
}
