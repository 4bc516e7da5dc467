import { type ReactNode, useLayoutEffect, useState } from 'react';
import { type ModalProps, Modal as Window } from 'react-native';
import { SYS } from '../core';
import { Ground, OwnLayers } from './ground';
import { useHear } from './hooks';
import { LoadingTray } from './loading';
import { CMsgDlgTray } from './messages';
import { InPanel } from './overlays';
import { TapGuard } from './TapGuard';
import { useWindow } from './windows';
import { useWindowTurn, WindowTurns } from './windowTurns';

interface WindowProps extends Omit<ModalProps, 'onRequestClose' | 'onShow' | 'onDismiss'> {
  /** Called when the back key is pressed, or when a notice opens a page below the window. */
  onRequestClose?: () => void;
}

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

/**
 * A window over the whole app, even over its messages and loading indicators, so it has to show those itself while it
 * is open.
 */
export function Modal({ children, visible = true, ...props }: WindowProps): ReactNode {
  const { isOpen, inside, noteGone } = useWindowTurn(visible);
  // Browsers add an element to the document as soon as a window is rendered, even if hidden. It would stay there forever
  // if the user left the page before that was complete, so it is added only when a window opens on a complete page.
  const [hasOpened, setOpened] = useState(false);
  useLayoutEffect(() => {
    if (isOpen) setOpened(true);
  }, [isOpen]);
  // An iPhone refuses windows while one of the system is open, and messages would be lost in them.
  const [isShown, setShown] = useState(!SYS.isIOS);
  const hide = () => {
    if (SYS.isIOS) setShown(false);
    noteGone();
  };
  useHear({ UNCOVER_PAGE: () => visible && props.onRequestClose?.() });
  if (!hasOpened) return null;
  return (
    <Window {...props} visible={isOpen} onShow={() => setShown(true)} onDismiss={hide}>
      <WindowTurns value={inside}>
        <OwnLayers>
          <Ground style={{ flex: 1 }} onAccessibilityEscape={props.onRequestClose}>
            <InPanel value>{children}</InPanel>
          </Ground>
          {isOpen && isShown && <Overlays />}
        </OwnLayers>
      </WindowTurns>
    </Window>
  );
}
