import type { ReactNode } from 'react';
import { Switch } from 'react-native';
import { Image, type StyleInput, Text, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du } from '../../../ui';

export interface UserAccSafeItemProps {
  title: string;
  content?: string;
  contentStyle?: StyleInput;
  onPress?: () => void;
  isSwitch?: boolean;
  switchValue?: boolean;
  onChange?: () => void;
}

/** A row that says how something about the account stands, and leads to where it is changed. */
export function CUserAccSafeItem({
  title,
  content,
  contentStyle,
  onPress,
  ...toggle
}: UserAccSafeItemProps): ReactNode {
  const inner = (
    <>
      <Text numberOfLines={2} style="CUserAccSafe_Item_Title">
        {title}
      </Text>
      <Text numberOfLines={1} style={['CUserAccSafe_Item_Content', contentStyle]}>
        {content}
      </Text>
      {toggle.isSwitch && (
        <Switch
          aria-label={title}
          value={!!toggle.switchValue}
          trackColor={{ true: '#A29FF0', false: '#E3E5EE' }}
          thumbColor="#fff"
          onValueChange={() => toggle.onChange?.()}
        />
      )}
      {!toggle.isSwitch && onPress && <Image source="common_next" style={{ width: du(24), height: du(24) }} />}
    </>
  );
  if (!onPress) return <View style={ROW}>{inner}</View>;
  return (
    <CBtnShell style={ROW} onPress={onPress}>
      {inner}
    </CBtnShell>
  );
}

const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  minHeight: du(104),
  paddingHorizontal: du(32),
  backgroundColor: '#fff',
} as const;
