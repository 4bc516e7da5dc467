import type { ReactNode } from 'react';
import { Image, Text, View } from '../../framework/rx';
import { Button, NavHeader } from '../../ui';
import { GREY_550 } from '../../ui/colours';

interface NoticeProps {
  title?: string;
  text: string;
  action?: string;
  onPress?: () => void;
  onLeave?: () => void;
}

/** A full page with a message and a button. */
export const Notice = ({ title, text, action, onPress, onLeave }: NoticeProps): ReactNode => (
  <View style={{ flex: 1, backgroundColor: '#FFF' }}>
    {onLeave && <NavHeader navigation={{ goBack: onLeave }} center={title} />}
    <View style={{ flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, gap: 20 }}>
      <Image source="list_no_data" resizeMode="contain" style={{ width: 180, height: 156 }} />
      <Text style={{ color: GREY_550, fontSize: 15, lineHeight: 22, textAlign: 'center' }}>{text}</Text>
      {action && <Button title={action} onPress={onPress} />}
    </View>
  </View>
);
