import { Image, type ImageURISource } from 'react-native';
import { ke } from '../../../framework';
import { resolvePicture } from '../../../framework/rx';
import { itemPicture } from '../../../ui';
import { artworkOf } from '../artwork';
import { PER_PAGE } from '../GiftPages';
import type { GiftSummary } from '../summary';
import { Giving } from './Giving';

/** Brings the pictures of the page that the gift panel opens with, while nobody waits for them. */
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
