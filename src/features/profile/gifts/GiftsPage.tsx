import type { ReactNode } from 'react';
import { LinearGradient, View } from '../../../framework/rx';
import { du, SlotHeader } from '../../../ui';
import { DarkPage } from '../../../ui/device/DarkPage';

/** The dark pages about received gifts. */
export const GiftsPage = ({ title, children }: { title: string; children: ReactNode }): ReactNode => (
  <View style={{ flex: 1, backgroundColor: '#332A5C' }}>
    <DarkPage />
    <LinearGradient colors={['#6E5BC4', '#332A5C']} angle={180} style={GROUND} />
    <SlotHeader darkTheme bgColor="transparent" center={title} titleStyle={{ color: '#FFF' }} />
    {children}
  </View>
);
const GROUND = { position: 'absolute', top: 0, left: 0, right: 0, width: '100%', height: du(900) } as const;
