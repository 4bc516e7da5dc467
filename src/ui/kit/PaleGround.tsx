import type { ReactNode } from 'react';
import { LinearGradient, View } from '../../framework/rx';
import { LILAC_BACKGROUND } from '../colours';
import { du } from '../design';
import { fill } from '../layout';

/** The background of pages about the user's own things: a light sky at the top. */
export const PaleGround = (): ReactNode => (
  <View style={[fill, { backgroundColor: LILAC_BACKGROUND }]}>
    <LinearGradient colors={['#DAD6FF', '#F6E9FF', LILAC_BACKGROUND]} angle={180} style={{ height: du(600) }} />
  </View>
);
