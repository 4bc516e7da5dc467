import { type ReactNode, useState } from 'react';
import { G, ke } from '../../framework';
import { View } from '../../framework/rx';
import { getBottomSpace } from '../device/insets';
import { NavHeader } from '../headers/slotHeaders';
import { AboveKeyboard } from '../kit/AboveKeyboard';
import { Failed } from '../lists/placeholders';

interface ReachableProps {
  /** Adds a back button if the page, which has its own, can't be loaded. */
  navigation?: { goBack(): void };
  children: (onError: () => void) => ReactNode;
}

/** A web page above the phone's own bar and keyboard, or a retry button if it can't be reached. */
export function Reachable({ navigation, children }: ReachableProps): ReactNode {
  const [isLost, setLost] = useState(() => !G.NetInfoUtil.state.isConnected);
  // An iPhone's web views scroll to the field above the keyboard by themselves.
  const Room = ke.SYS.isIOS ? View : AboveKeyboard;
  if (!isLost) {
    return (
      <Room style={{ flex: 1, backgroundColor: '#FFF' }}>
        <View style={{ flex: 1, marginBottom: getBottomSpace() }}>{children(() => setLost(true))}</View>
      </Room>
    );
  }
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      {navigation && <NavHeader navigation={navigation} />}
      <View style={{ flex: 1, justifyContent: 'center' }}>
        <Failed retry={() => setLost(!G.NetInfoUtil.state.isConnected)} />
      </View>
    </View>
  );
}
