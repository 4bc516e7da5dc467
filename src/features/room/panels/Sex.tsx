import type { ReactNode } from 'react';
import { du, Icon } from '../../../ui';

const SIGNS: Partial<Record<number, { source: string; color: string }>> = {
  1: { source: 'common_boy', color: '#46C5FF' },
  2: { source: 'common_girl', color: '#FF87AC' },
};
/** The symbol beside a name; nothing if unknown. */
export function Sex({ sex }: { sex?: number }): ReactNode {
  const sign = SIGNS[sex ?? 0];
  return sign ? <Icon {...sign} size={du(26)} /> : null;
}
