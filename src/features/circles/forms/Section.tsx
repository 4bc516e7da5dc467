import type { ReactNode } from 'react';
import { Text, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { GREY_550, GREY_900, RED } from '../../../ui/colours';

interface SectionProps {
  title: string;
  hint?: string;
  isOptional?: boolean;
  children: ReactNode;
}
/** One field of a form with its label. */
export const Section = ({ title, hint, isOptional, children }: SectionProps): ReactNode => (
  <View style={SECTION}>
    <Text style={{ fontSize: du(32), fontWeight: '700', color: GREY_900 }}>
      {title}
      {!isOptional && <Text style={{ color: RED }}> *</Text>}
    </Text>
    {!!hint && <Text style={HINT}>{hint}</Text>}
    {children}
  </View>
);

const SECTION = { gap: du(20), paddingVertical: du(32), borderTopWidth: 0.5, borderTopColor: '#E6E6EE' } as const;
export const HINT = { fontSize: du(24), lineHeight: du(34), color: GREY_550 } as const;
