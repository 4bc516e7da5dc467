import type { ReactNode } from 'react';
import { type ModalProps, Modal as Window } from 'react-native';
import { LoadingTray } from './loading';
import { CMsgDlgTray } from './messages';
import { TapGuard } from './TapGuard';
import { useWindow } from './windows';

function Overlays(): ReactNode {
  const window = useWindow();
  return (
    <>
      <CMsgDlgTray window={window} />
      <LoadingTray window={window} />
      <TapGuard />
    </>
  );
}

/** A window over the whole app, also over its messages: what is told or runs while it is open, it shows itself. */
export const Modal = ({ children, visible = true, ...props }: ModalProps): ReactNode => (
  <Window {...props} visible={visible}>
    {children}
    {visible && <Overlays />}
  </Window>
);
