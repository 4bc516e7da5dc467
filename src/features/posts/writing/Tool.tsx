import type { ReactNode, RefObject } from 'react';
import type { TextInput } from 'react-native';
import { Image, View } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace, useIsTyping } from '../../../ui';
import { DIVIDER, GREY_550, VIOLET } from '../../../ui/colours';
import type { Writing } from './Writing';

interface ToolProps {
  name: string;
  icon: string;
  isOn?: boolean;
  onPress: () => void;
}
/** A button of the toolbar below a text field. */
export const Tool = ({ name, icon, isOn, onPress }: ToolProps): ReactNode => (
  <ButtonShell aria-label={name} aria-pressed={isOn} style={TOOL} onPress={onPress}>
    <Image
      source={icon}
      resizeMode="contain"
      tintColor={isOn ? VIOLET : GREY_550}
      style={{ width: du(48), height: du(48) }}
    />
  </ButtonShell>
);
const TOOL = { width: du(76), height: du(76), alignItems: 'center', justifyContent: 'center' } as const;

interface MentionToolProps {
  writing: Writing;
  field: RefObject<TextInput | null>;
  mayInsert?: () => boolean;
}
/** Starts a mention. */
export const MentionTool = ({ writing, field, mayInsert }: MentionToolProps): ReactNode => (
  <Tool
    name="@"
    icon="aite"
    onPress={() => {
      if (mayInsert && !mayInsert()) return;
      if (writing.text.length <= writing.longestWithNames) writing.insert('@');
      field.current?.focus();
    }}
  />
);

/** The row of buttons. */
export const TOOLBAR = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(96),
  // The icons, not the larger buttons around them, begin where the text does.
  paddingLeft: du(14),
  paddingRight: du(24),
} as const;
const RULED = { ...TOOLBAR, borderTopWidth: 0.5, borderTopColor: DIVIDER } as const;
const AT_EDGE = { marginBottom: getBottomSpace() };

/** The row at the foot of a page; with nothing below it, it stays above the phone's own bar. */
export function Toolbar({ hasPanel, children }: { hasPanel?: boolean; children: ReactNode }): ReactNode {
  const isTyping = useIsTyping();
  return (
    <View role="toolbar" style={[RULED, !hasPanel && !isTyping && AT_EDGE]}>
      {children}
    </View>
  );
}
