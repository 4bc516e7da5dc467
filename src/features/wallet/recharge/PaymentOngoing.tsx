import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { LoadingToast } from '../../../ui';

/** The loading indicator "paying". */
export const PaymentOngoing = (): ReactNode => <LoadingToast isLoading show text={G.LANG.payment_ongoing} />;
