import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { Button, ButtonShell, du, getStatusBarHeight } from '../../../ui';
import { GREY_550, GREY_900 } from '../../../ui/colours';
import { BAR_GROUND } from '../../../ui/headers/bar';

interface PublishHeaderProps {
  title?: string;
  /** There is content to send, and nothing is being sent. */
  isReady: boolean;
  onCancel: () => void;
  onPublish: () => void;
}
/** The header of pages for writing, with a cancel and a publish button. */
export const PublishHeader = ({ title, isReady, onCancel, onPublish }: PublishHeaderProps): ReactNode => (
  <View style={BAR}>
    <ButtonShell hitSlop={du(16)} style={{ minWidth: du(140) }} onPress={onCancel}>
      <Text style={{ fontSize: du(30), color: GREY_550 }}>{G.LANG.cancel}</Text>
    </ButtonShell>
    <Text role="heading" numberOfLines={1} style={TITLE}>
      {title}
    </Text>
    <View style={{ minWidth: du(140), alignItems: 'flex-end' }}>
      <Button
        title={G.LANG.publish}
        disabled={!isReady}
        style={{ width: du(140), height: du(62) }}
        onPress={onPublish}
      />
    </View>
  </View>
);
const BAR = {
  flexDirection: 'row',
  alignItems: 'center',
  height: getStatusBarHeight() + du(96),
  paddingTop: getStatusBarHeight(),
  paddingHorizontal: du(32),
  ...BAR_GROUND,
} as const;
const TITLE = { flex: 1, fontSize: du(32), fontWeight: 'bold', color: GREY_900, textAlign: 'center' } as const;
