import { ke } from '../../../framework';
import type { TextFieldProxy } from '../../../ui';

/** The code is on its way: its button counts down. A notice in the middle leaves the field free, over which toasts lie. */
export const codeSent = (code: TextFieldProxy, notice: string) => (): void => {
  code.emit('beginCountDown');
  ke.MSG.show({ type: 'Notice', msg: notice });
};
