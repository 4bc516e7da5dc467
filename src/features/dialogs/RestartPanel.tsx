import type { ReactNode } from 'react';
import { Text, View } from '../../framework/rx';
import { Button, CSTYLE, du } from '../../ui';

export const RESTART_CARD = { width: du(542), borderRadius: du(20) };

/** The text with a button that restarts the app. */
export const RestartPanel = ({
  title,
  text,
  button,
  restart,
}: {
  title?: string;
  text: string;
  button: string;
  restart: () => void;
}): ReactNode => (
  <View style={{ padding: du(48), alignItems: 'center' }}>
    {!!title && <Text style={[CSTYLE.FS_40, CSTYLE.C_222, { fontWeight: 'bold' }]}>{title}</Text>}
    <Text style={TEXT}>{text}</Text>
    <Button colors={['#FFDF3E']} title={button} style={{ width: du(306), height: du(80) }} onPress={restart} />
  </View>
);
const TEXT = { fontSize: du(27), lineHeight: du(42), textAlign: 'center', marginVertical: du(40) } as const;
