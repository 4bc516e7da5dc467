import { lazy } from 'react';
import { G, ke } from '../../framework';

const BANNERS = 5;
/** The page is worth opening without its banners, too. */
const PATIENCE_MS = 2000;

function refreshBanners(next: () => void, closeLoading: () => void): void {
  closeLoading();
  const open = (): void => next();
  G.adInfoMgr.getList({ type: BANNERS }, open, open);
  ke.setTimeout(open, PATIENCE_MS);
}

export function install(): void {
  G.moduleMgr.register('Recharge', {
    load: () => import('./recharge/Recharge'),
    routeOptions: { gestureEnabled: false },
    onBefore: refreshBanners,
    sample: () => ({}),
  });
  G.moduleMgr.register('Backpacker', { load: () => import('./bag/Backpacker'), sample: () => ({}) });
  G.registerModal('recharge', {
    Comp: lazy(async () => ({ default: (await import('./recharge/QuickRechargeModal')).QuickRechargeModal })),
  });
  G.registerModal('exchange', {
    Comp: lazy(async () => ({ default: (await import('./exchange/ExchangeConfirmModal')).ExchangeConfirmModal })),
  });
}
