import type { ReactNode } from 'react';
import { G } from '../../framework';
import { IconButton } from '../../ui';

interface CrossProps {
  ico?: string;
  color?: string;
  /** In points. */
  size: number;
  onPress: () => void;
}

/** A button that closes a dialog without an answer. */
export const Cross = ({ ico = 'modal_close', color, size, onPress }: CrossProps): ReactNode => (
  <IconButton
    accessibilityLabel={G.LANG.cancel}
    ico={ico}
    icoColor={color}
    icoStyle={{ width: size, height: size }}
    onPress={onPress}
  />
);
