import { itemPicture } from '../../../ui';
import { preloadPictures } from '../../../ui/media/preloadPictures';
import { artworkOf } from '../artwork';
import { PER_PAGE } from '../GiftPages';
import type { GiftSummary } from '../summary';
import { Giving } from './Giving';

/** Preloads the pictures of the gift panel's first page. */
export const fetchAhead = (ownerSys: string): void =>
  preloadPictures(() => {
    const giving = new Giving();
    giving.place = { ownerSys };
    const shown = giving.itemsOf('gift').slice(0, PER_PAGE);
    giving.destroy();
    return shown.flatMap(({ data, tipPay }) => [artworkOf(data as GiftSummary, 'png'), itemPicture(tipPay?.id)]);
  });
