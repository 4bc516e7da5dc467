import { type ReactNode, useLayoutEffect, useState } from 'react';
import { type ModalProps, Modal as Window } from 'react-native';
import { Ground, OwnLayers } from './ground';
import { useHear } from './hooks';
import { LoadingTray } from './loading';
import { CMsgDlgTray } from './messages';
import { TapGuard } from './TapGuard';
import { useWindow } from './windows';

interface WindowProps extends Omit<ModalProps, 'onRequestClose'> {
  /** Called when the back key is pressed, or when a notice opens a page below the window. */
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

/**
 * A window over the whole app, even over its messages and loading indicators, so it has to show those itself while it
 * is open.
 */
export function Modal({ children, visible = true, ...props }: WindowProps): ReactNode {
  // Browsers add an element to the document as soon as a window is rendered, even if hidden. It would stay there forever
  // if the user left the page before that was complete, so it is added only when a window opens on a complete page.
  const [hasOpened, setOpened] = useState(false);
  useLayoutEffect(() => {
    if (visible) setOpened(true);
  }, [visible]);
  if (!hasOpened) return null;
  return (
    <Window {...props} visible={visible}>
      <OwnLayers>
        <Ground style={{ flex: 1 }} onAccessibilityEscape={props.onRequestClose}>
          {children}
        </Ground>
        {visible && <Overlays close={props.onRequestClose} />}
      </OwnLayers>
    </Window>
  );
}
