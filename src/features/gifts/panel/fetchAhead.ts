import { Image, type ImageURISource } from 'react-native';
import { ke } from '../../../framework';
import { resolvePicture } from '../../../framework/rx';
import { itemPicture } from '../../../ui';
import { artworkOf } from '../artwork';
import { PER_PAGE } from '../GiftPages';
import type { GiftSummary } from '../summary';
import { Giving } from './Giving';

/** Preloads the pictures of the gift panel's first page while the phone is idle. */
export function fetchAhead(ownerSys: string): void {
  ke.whenIdle(() => {
    const giving = new Giving();
    giving.place = { ownerSys };
    const shown = giving.itemsOf('gift').slice(0, PER_PAGE);
    giving.destroy();
    const pictures = shown.flatMap(({ data, tipPay }) => [
      artworkOf(data as GiftSummary, 'png'),
      itemPicture(tipPay?.id),
    ]);
    for (const picture of new Set(pictures)) {
      const { uri } = (resolvePicture(picture).source ?? {}) as ImageURISource;
      if (uri) Image.prefetch(uri).catch(() => {});
    }
  });
}
