/*
 * Declares the two success dialogs as widgets whose modules are imported on demand, and lets a
 * caller request both beforehand.
 */
import { loadWidget, widget } from '../../../ui';

export const RechargeSuccessModal = widget(() => import('./RechargeSuccessModal'), 'RechargeSuccessModal');
export const FirstRechargeSuccessModal = widget(
  () => import('../pack/FirstRechargeSuccessModal'),
  'FirstRechargeSuccessModal',
);

/** Lets the dialog appear together with the goods. */
export function loadSuccessModals(): void {
  loadWidget(RechargeSuccessModal);
  loadWidget(FirstRechargeSuccessModal);
}
