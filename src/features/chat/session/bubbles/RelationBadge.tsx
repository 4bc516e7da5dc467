import type { ReactNode } from 'react';
import { LinearGradient, Text } from '../../../../framework/rx';
import { relationNames } from '../../../../model/social/relations';
import { du, textColourOn } from '../../../../ui';
import { badgeColours } from './relationColours';

/** The name of a relation, like "Bestie", in its colours. */
export function RelationBadge({ type }: { type: string }): ReactNode {
  const colours = badgeColours(type);
  return (
    <LinearGradient angle={260} colors={colours} style={BADGE}>
      <Text style={{ color: textColourOn(colours), fontSize: du(20), fontWeight: '500' }}>{relationNames[type]}</Text>
    </LinearGradient>
  );
}
const BADGE = {
  height: du(32),
  justifyContent: 'center',
  paddingHorizontal: du(14),
  borderRadius: du(16),
} as const;
