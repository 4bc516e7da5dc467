import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Text, View } from '../../../framework/rx';
import { ButtonShell, du, Icon } from '../../../ui';
import { DIVIDER, GREY_550, GREY_800 } from '../../../ui/colours';
import { row } from '../../../ui/layout';

export interface RowProps {
  label: string;
  value: string;
  /** Marks a value that is still missing. */
  isOpen?: boolean;
  onPress?: () => void;
}

/** A value of the profile; a press edits it. */
export function Row({ label, value, isOpen, onPress }: RowProps): ReactNode {
  const content = (
    <>
      <Text style={LABEL}>{label}</Text>
      <Text numberOfLines={1} style={[VALUE, isOpen && { color: '#F5A340' }]}>
        {value}
      </Text>
      {onPress && <Icon source="common_next" size={du(28)} color="#C8C8D4" />}
    </>
  );
  if (!onPress) return <View style={ROW}>{content}</View>;
  return (
    <ButtonShell aria-label={`${label}, ${value}`} duration={ONE_PRESS_MS} style={ROW} onPress={onPress}>
      {content}
    </ButtonShell>
  );
}
const ONE_PRESS_MS = 500;
const ROW = {
  ...row,
  gap: du(12),
  minHeight: du(108),
  marginHorizontal: du(32),
  borderBottomWidth: StyleSheet.hairlineWidth,
  borderBottomColor: DIVIDER,
} as const;
const LABEL = { fontSize: du(30), color: GREY_800 };
const VALUE = { flex: 1, textAlign: 'right', fontSize: du(28), color: GREY_550 } as const;
