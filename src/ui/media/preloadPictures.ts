import { Image, type ImageURISource } from 'react-native';
import { ke } from '../../framework';
import { resolvePicture } from '../../framework/rx';

/** Loads pictures while the phone is idle: they also show if the connection is lost before they are needed. */
export function preloadPictures(pictures: () => Iterable<Parameters<typeof resolvePicture>[0]>): void {
  ke.whenIdle(() => {
    for (const picture of new Set(pictures())) {
      const { uri } = (resolvePicture(picture).source ?? {}) as ImageURISource;
      if (uri) Image.prefetch(uri).catch(() => {});
    }
  });
}
