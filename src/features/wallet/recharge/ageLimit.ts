import { CFG_ID } from '../../../data/messages';
import { ke } from '../../../framework';

/** What the payment platform says about buyers who count as minors. */
interface Limit {
  /** How much they may spend each month, in yuan; absent if they may buy nothing. */
  fee?: number;
  /** Gives the payment up. */
  onOk(): void;
  /** Goes on with it, unless the platform insists. */
  onClose(): void;
}

/** The platform leaves it to the app to tell buyers why they may not pay. */
export function explainAgeLimits(): void {
  const { PAY_AGE_LIMIT, PAY_TOO_YOUNG } = CFG_ID.c_msgCode;
  ke.deduzaz.uiMgr.registerUI('certification_antiHealthRecharge', {
    open(options) {
      const { fee, onOk, onClose } = options as unknown as Limit;
      // The payment waits for the answer.
      ke.allowAnywhere();
      ke.MSG.show(
        fee ? PAY_AGE_LIMIT : PAY_TOO_YOUNG,
        { fee },
        () => onOk(),
        () => onClose(),
      );
    },
  });
}
