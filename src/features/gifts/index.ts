import { lazy } from 'react';
import { G } from '../../framework';

export { CGiftPanel } from './CGiftPanel';
export { CGiftPanel_preview, CGiftTags } from './extras';
export { giftOf } from './show/gift';
export { PagPlayOrTopBar } from './show/PagPlayOrTopBar';
export { PagPreview } from './show/PagPreview';
export { wearFrame } from './wear';

export function install(): void {
  G.registerModal('pagPre', {
    Comp: lazy(async () => ({ default: (await import('./show/GiftPreview')).GiftPreview })),
  });
}
