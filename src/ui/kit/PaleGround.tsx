import type { ReactNode } from 'react';
import { LinearGradient, View } from '../../framework/rx';
import { LILAC_BACKGROUND } from '../colours';
import { du } from '../design';
import { getStatusBarHeight } from '../device/insets';
import { BAR } from '../headers/bar';
import { colourAt } from '../hexColours';
import { fill } from '../layout';

const SKY = ['#DAD6FF', '#F6E9FF', LILAC_BACKGROUND] as const;
const SKY_HEIGHT = du(600);

/** The background of pages about the user's own things: a light sky at the top. */
export const PaleGround = (): ReactNode => (
  <View style={[fill, { backgroundColor: LILAC_BACKGROUND }]}>
    <LinearGradient colors={SKY} angle={180} style={{ height: SKY_HEIGHT }} />
  </View>
);

/** A part of such a page. */
export const PANEL = {
  marginHorizontal: du(32),
  marginTop: du(28),
  padding: du(32),
  borderRadius: du(28),
  backgroundColor: '#FFF',
} as const;

/** The colour of the sky at a distance below the page's header. */
export const paleBelowHeader = (distance = 0): string =>
  colourAt(SKY, (getStatusBarHeight() + BAR.height + distance) / SKY_HEIGHT);
