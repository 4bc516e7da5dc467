import type { ComponentProps, ReactNode } from 'react';
import { View } from '../../../framework/rx';
import { du, Failed } from '../../../ui';

/** What did not load, said on the dark ground of rooms, which would swallow the words. */
export const LoadAgain = (props: ComponentProps<typeof Failed>): ReactNode => (
  <View style={{ paddingBottom: du(40), borderRadius: du(24), backgroundColor: 'rgba(255,255,255,0.92)' }}>
    <Failed {...props} />
  </View>
);
