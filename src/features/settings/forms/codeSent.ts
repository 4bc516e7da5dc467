import { ke } from '../../../framework';
import type { CInputProxy } from '../../../ui';

/** The code is on its way: its button counts down. */
export const codeSent = (code: CInputProxy, notice: string) => (): void => {
  code.emit('beginCountDown');
  ke.MSG.show(notice);
};
