import type { ReactNode } from 'react';
import { Image } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { centred } from '../../../ui/layout';
import { GLASS } from '../screen/look';

interface RoundProps {
  title: string;
  picture: string;
  isDisabled?: boolean;
  /** Looks disabled, but a press says why. */
  isPale?: boolean;
  onPress: () => void;
}
/** A round button of the bar. */
export const Round = ({ title, picture, isDisabled, isPale, onPress }: RoundProps): ReactNode => (
  <ButtonShell
    aria-label={title}
    disabled={isDisabled}
    onPress={onPress}
    style={[ROUND, (isDisabled || isPale) && { opacity: 0.4 }]}
  >
    <Image source={picture} resizeMode="contain" style={{ width: du(44), height: du(44) }} />
  </ButtonShell>
);

const ROUND = {
  width: du(72),
  height: du(72),
  borderRadius: du(36),
  backgroundColor: GLASS,
  ...centred,
} as const;
