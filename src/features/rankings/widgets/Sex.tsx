import type { ReactNode } from 'react';
import { Image, View } from '../../../framework/rx';
import { du } from '../../../ui';

const PICTURES = ['qgzx_lwzx_male_wk', 'qgzx_lwzx_female_wk'];

interface SexProps {
  sex?: number | string;
  size?: number;
  /** For coloured backgrounds, on which the symbol alone is hard to see. */
  onDisc?: boolean;
}
export function Sex({ sex, size = 24, onDisc }: SexProps): ReactNode {
  const picture = PICTURES[Number(sex) - 1];
  if (!picture) return null;
  const sign = <Image source={picture} style={{ width: du(size), height: du(size) }} />;
  return onDisc ? <View style={DISC}>{sign}</View> : sign;
}
const DISC = { padding: du(3), borderRadius: du(20), backgroundColor: '#FFF' } as const;
