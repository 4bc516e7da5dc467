import type { ReactNode } from 'react';
import { type StyleInput, View } from '../../framework/rx';

export const Page = ({ style, children }: { style?: StyleInput; children?: ReactNode }): ReactNode => (
  <View style={['CPage_root', style]}>
    <View style={{ flex: 1 }}>{children}</View>
  </View>
);
