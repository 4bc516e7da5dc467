import type { ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import { useData, View } from '../../../framework/rx';
import { lastHome } from '../../../model/storage/lastHome';
import { du } from '../../../ui';
import { centred, fill } from '../../../ui/layout';

/** Shows on the cached page that a press waits for the login. It can still be replaced by another press. */
export function Waiting(): ReactNode {
  useData(lastHome.state, ['isEarly', 'isAwaited']);
  const { isEarly, isAwaited } = lastHome.state.data;
  if (!isEarly || !isAwaited) return null;
  return (
    <View style={PLACE}>
      <View style={CARD}>
        <ActivityIndicator color="#FFF" size="large" />
      </View>
    </View>
  );
}
const PLACE = { ...fill, ...centred, pointerEvents: 'none' } as const;
const CARD = { padding: du(44), borderRadius: du(36), backgroundColor: 'rgba(0,0,0,0.6)' } as const;
