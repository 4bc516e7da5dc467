import type { ReactNode } from 'react';
import { type StyleInput, Text } from '../../framework/rx';
import { Row, type RowProps, SwitchRow } from './rows';

export interface AccountRowProps extends Pick<RowProps, 'sign'> {
  title: string;
  content?: string;
  contentStyle?: StyleInput;
  onPress?: () => void;
  isSwitch?: boolean;
  switchValue?: boolean;
  onChange?: () => void;
}

/** A row with a value of the account, which leads to the page for changing it. */
export function AccountRow({ title, sign, content, contentStyle, onPress, ...toggle }: AccountRowProps): ReactNode {
  if (toggle.isSwitch) {
    return <SwitchRow label={title} isOn={!!toggle.switchValue} onChange={() => toggle.onChange?.()} />;
  }
  const value = (
    <Text numberOfLines={2} style={['CUserAccSafe_Item_Content', contentStyle]}>
      {content}
    </Text>
  );
  return (
    <Row label={title} sign={sign} value={!!content && value} onPress={onPress} right={onPress ? undefined : null} />
  );
}
