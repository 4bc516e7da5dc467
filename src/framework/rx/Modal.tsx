import type { ReactNode } from 'react';
import { type ModalProps, Modal as Window } from 'react-native';
import { CWindowMessages } from './messages';

/** A window over the whole app, also over its messages: what is told while it is open, it shows itself. */
export const Modal = ({ children, visible = true, ...props }: ModalProps): ReactNode => (
  <Window {...props} visible={visible}>
    {children}
    {visible && <CWindowMessages />}
  </Window>
);
