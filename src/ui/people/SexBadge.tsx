import type { ReactNode } from 'react';
import { SEX } from '../../data/config/sex';
import { LinearGradient } from '../../framework/rx';
import { PINK } from '../colours';
import { du } from '../design';
import { centred, disc } from '../layout';
import { Icon, type IconName } from '../pictures/Icon';

/** The coloured sign, for light backgrounds. */
export const sexIcon = (sex?: number | string): IconName =>
  Number(sex) === SEX.man ? 'common_blue_boy' : 'common_pink_girl';

interface SexBadgeProps {
  sex?: number | string;
  /** The diameter in design units. */
  size: number;
}
/** The sign of a user's sex in the lower right corner of their picture. */
export function SexBadge({ sex, size }: SexBadgeProps): ReactNode {
  const isMan = Number(sex) === SEX.man;
  return (
    <LinearGradient
      angle={0}
      colors={isMan ? ['#46C5FF', '#99DFFF'] : [PINK, '#FFADCD']}
      style={[disc(size), centred, CORNER]}
    >
      <Icon source={isMan ? 'common_boy' : 'common_girl'} size={du(size * 0.57)} color="#FFF" />
    </LinearGradient>
  );
}
const CORNER = { position: 'absolute', right: 0, bottom: 0, borderWidth: 1, borderColor: '#FFF' } as const;
