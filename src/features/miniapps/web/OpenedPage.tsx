import { type ReactNode, useRef } from 'react';
import { G, ke } from '../../../framework';
import { View } from '../../../framework/rx';
import { getStatusBarHeight, NavHeader } from '../../../ui';
import type { ScreenProps } from '../../../ui/screen';
import { Reachable } from '../../../ui/web/Reachable';
import { WebFrame } from '../../../ui/web/WebFrame';
import type { WebPage } from '../../../ui/webPage';

/** A web page opened by a running game, which waits in the background. */
export default function OpenedPage({ route }: ScreenProps<{ url?: string; closeable?: boolean }>): ReactNode {
  const { url = '', closeable } = route.params;
  const page = useRef<WebPage>(null);
  const goBack = (): void => G.moduleMgr.goBack();
  const hear = (text: unknown): void => {
    if (ke.recordFromJson(text).method === 'toDestroyCustomer') goBack();
  };
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      {!!closeable && <NavHeader navigation={{ goBack }} center="" right="" />}
      <Reachable navigation={closeable ? undefined : { goBack }}>
        {(onError) => (
          <View style={{ flex: 1, paddingTop: closeable ? 0 : getStatusBarHeight() }}>
            <WebFrame
              ref={page}
              url={/^www\./i.test(url) ? `http://${url}` : url}
              onMessage={hear}
              onLoad={() => page.current?.wvRef.postMessage('kesuRn')}
              onError={onError}
            />
          </View>
        )}
      </Reachable>
    </View>
  );
}
