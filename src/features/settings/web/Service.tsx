import { type ReactNode, useEffect, useState } from 'react';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { getStatusBarHeight } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { EVENING } from '../../../ui/headers/bar';
import type { ScreenProps } from '../../../ui/screen';
import { Reachable } from '../../../ui/web/Reachable';
import { WebFrame } from '../../../ui/web/WebFrame';
import { asksToClose, serviceAddress } from './serviceAddress';

/** The customer service is a web application with its own header. */
export default function Service({ navigation }: ScreenProps): ReactNode {
  const [url, setUrl] = useState<string>();
  useEffect(() => {
    let isOpen = true;
    void serviceAddress().then((address) => isOpen && setUrl(address));
    return () => {
      isOpen = false;
    };
  }, []);
  return (
    <Reachable navigation={navigation}>
      {(onError) => (
        <View style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}>
          <View style={{ height: getStatusBarHeight(), backgroundColor: EVENING[0] }} />
          {url && (
            <WebFrame
              url={url}
              title={G.LANG.customer_service}
              isDrawnBySoftware
              hasOwnHeader
              onMessage={(message) => asksToClose(message) && navigation.goBack()}
              onError={onError}
            />
          )}
        </View>
      )}
    </Reachable>
  );
}
