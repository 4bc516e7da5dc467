import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { Failed, NavHeader } from '../../../ui';

interface ReachableProps {
  /** Adds a back button if the page, which has its own, can't be loaded. */
  navigation?: { goBack(): void };
  children: (onError: () => void) => ReactNode;
}

/** A web page, or a retry button if it can't be reached. */
export function Reachable({ navigation, children }: ReachableProps): ReactNode {
  const [isLost, setLost] = useState(() => !G.NetInfoUtil.state.isConnected);
  if (!isLost) return children(() => setLost(true));
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      {navigation && <NavHeader navigation={navigation} />}
      <View style={{ flex: 1, justifyContent: 'center' }}>
        <Failed retry={() => setLost(!G.NetInfoUtil.state.isConnected)} />
      </View>
    </View>
  );
}
