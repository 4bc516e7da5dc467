import type { ReactNode } from 'react';
import { Image } from '../../../framework/rx';
import { transformSize as du } from '../../../ui';

const PICTURES = ['qgzx_lwzx_male_wk', 'qgzx_lwzx_female_wk'];

export function Sex({ sex, size = 24 }: { sex?: number | string; size?: number }): ReactNode {
  const picture = PICTURES[Number(sex) - 1];
  return picture ? <Image source={picture} style={{ width: du(size), height: du(size) }} /> : null;
}
