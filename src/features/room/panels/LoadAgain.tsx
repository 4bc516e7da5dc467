import type { ComponentProps, ReactNode } from 'react';
import { View } from '../../../framework/rx';
import { du, Failed } from '../../../ui';

/** The retry placeholder in light colours, for the dark background of rooms. */
export const LoadAgain = (props: ComponentProps<typeof Failed>): ReactNode => (
  <View style={{ paddingBottom: du(40), borderRadius: du(24), backgroundColor: 'rgba(255,255,255,0.92)' }}>
    <Failed {...props} />
  </View>
);
