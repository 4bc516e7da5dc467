import { ke } from '../../../framework';
import type { TextFieldProxy } from '../../../ui';

/** The code was sent: starts the countdown on its button. The message is centred, as a toast would cover the field. */
export const codeSent = (code: TextFieldProxy, notice: string) => (): void => {
  code.emit('beginCountDown');
  ke.MSG.show({ type: 'Notice', msg: notice });
};
