import { G, ke } from '../../framework';
import { registerLoading } from '../../framework/rx';
import { AD_PLACE } from '../../model/shared/AdInfoMgr';
import { widget } from '../../ui';
import type { ScreenTable } from '../../ui/screen';
import { noteFirstPurchase } from './pack/firstPurchase';
import { explainAgeLimits } from './recharge/ageLimit';
import { PaymentOngoing } from './recharge/PaymentOngoing';
import { FirstRechargeSuccessModal, RechargeSuccessModal } from './recharge/successModals';

/** The banners are optional, so the page opens without them after this time. */
const PATIENCE_MS = 800;

function refreshBanners(next: () => void): void {
  const open = (): void => next();
  G.adInfoMgr.getList({ type: AD_PLACE.recharge }, open, ke.regardless(open));
  ke.setTimeout(open, PATIENCE_MS);
}

/** The page with the bonus for a first purchase, also for callers that need the component. */
export const RechargeFirstView = widget(() => import('./pack/RechargeFirstView'), 'default');

export function install(): void {
  noteFirstPurchase();
  explainAgeLimits();
  registerLoading('paying', PaymentOngoing);
}

export const modals = {
  recharge: { Comp: widget(() => import('./recharge/QuickRechargeModal'), 'QuickRechargeModal') },
  exchange: { Comp: widget(() => import('./exchange/ExchangeConfirmModal'), 'ExchangeConfirmModal') },
  rechargeSuccess: { Comp: RechargeSuccessModal, anywhere: true },
  firstRechageSuccess: { Comp: FirstRechargeSuccessModal, anywhere: true },
};

export const screens = {
  Recharge: {
    load: () => import('./recharge/Recharge'),
    routeOptions: { gestureEnabled: false },
    onBefore: refreshBanners,
    sample: () => ({}),
  },
  Backpacker: { load: () => import('./bag/Backpacker'), sample: () => ({}) },
  RechangeActivity: { load: () => import('./pack/RechargeFirstView'), sample: () => ({}) },
} satisfies ScreenTable;
