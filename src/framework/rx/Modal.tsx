import type { ReactNode } from 'react';
import { type ModalProps, Modal as Window } from 'react-native';
import { useHear } from './hooks';
import { LoadingTray } from './loading';
import { CMsgDlgTray } from './messages';
import { TapGuard } from './TapGuard';
import { useWindow } from './windows';

interface WindowProps extends Omit<ModalProps, 'onRequestClose'> {
  /** The back key wants it closed, or a notice that leads to a page below it. */
  onRequestClose?: () => void;
}

function Overlays({ close }: { close?: () => void }): ReactNode {
  const window = useWindow();
  useHear({ UNCOVER_PAGE: () => close?.() });
  return (
    <>
      <CMsgDlgTray window={window} />
      <LoadingTray window={window} />
      <TapGuard />
    </>
  );
}

/** A window over the whole app, also over its messages: what is told or runs while it is open, it shows itself. */
export const Modal = ({ children, visible = true, ...props }: WindowProps): ReactNode => (
  <Window {...props} visible={visible}>
    {children}
    {visible && <Overlays close={props.onRequestClose} />}
  </Window>
);
