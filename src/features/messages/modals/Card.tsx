/*
 * Provides the shared frame of the modals: a card of a given width that renders nothing while
 * hidden, and common styles for its title and bottom.
 */
import { type ReactNode, useEffect } from 'react';
import { onBackPress } from '../../../framework/rx';
import { CSTYLE, transformSize as du } from '../../../ui';
import { MsgDlgShell } from '../shells';

/** What the host gives every modal. */
export interface Notice {
  visible?: boolean;
  onClose: () => void;
}

/** A card that only its own controls hide. */
export function Card({
  visible,
  width,
  label,
  children,
}: {
  visible?: boolean;
  width: number;
  label: string;
  children: ReactNode;
}): ReactNode {
  // The returned function unsubscribes when the card is hidden or unmounted. The hook stands
  // before the early return, since hooks must run at every render.
  useEffect(() => (visible ? onBackPress(() => true) : undefined), [visible]);
  if (!visible) return null;
  return (
    <MsgDlgShell label={label} subStyle={{ width: du(width) }}>
      {children}
    </MsgDlgShell>
  );
}

export const TITLE = [CSTYLE.C_222, { fontWeight: 'bold', textAlign: 'center' }] as const;
export const BOTTOM = { padding: du(48), paddingTop: du(36), alignItems: 'center' } as const;
