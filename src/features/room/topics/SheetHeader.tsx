import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { GREY_850, VIOLET_TEXT } from '../../../ui/colours';
import { spread } from '../../../ui/layout';
import { text } from '../screen/look';

interface Props {
  title: string;
  onBack?: () => void;
  /** The title of the button on the right. */
  action?: string;
  onAction?: () => void;
}

export const SheetHeader = ({ title, onBack, action, onAction }: Props): ReactNode => (
  <View style={HEADER}>
    <View style={SIDE}>
      {onBack && (
        <ButtonShell aria-label={G.LANG.cancel} hitSlop={du(20)} onPress={onBack}>
          <Image source="icon_header_back" tintColor={GREY_850} style={{ width: du(36), height: du(36) }} />
        </ButtonShell>
      )}
    </View>
    <Text role="heading" style={text(32, GREY_850, '600')}>
      {title}
    </Text>
    <View style={[SIDE, { alignItems: 'flex-end' }]}>
      {action && (
        <ButtonShell aria-label={action} hitSlop={du(20)} onPress={onAction}>
          <Text style={text(30, VIOLET_TEXT, '600')}>{action}</Text>
        </ButtonShell>
      )}
    </View>
  </View>
);

const HEADER = {
  ...spread,
  height: du(110),
  paddingHorizontal: du(32),
} as const;
const SIDE = { width: du(140) } as const;
