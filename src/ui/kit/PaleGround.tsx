import type { ReactNode } from 'react';
import { LinearGradient, View } from '../../framework/rx';
import { LILAC_BACKGROUND } from '../colours';
import { du } from '../design';
import { getStatusBarHeight } from '../device/insets';
import { BAR } from '../headers/bar';
import { fill } from '../layout';

const SKY = ['#DAD6FF', '#F6E9FF', LILAC_BACKGROUND] as const;
const SKY_HEIGHT = du(600);

/** The background of pages about the user's own things: a light sky at the top. */
export const PaleGround = (): ReactNode => (
  <View style={[fill, { backgroundColor: LILAC_BACKGROUND }]}>
    <LinearGradient colors={SKY} angle={180} style={{ height: SKY_HEIGHT }} />
  </View>
);

/** The colour of the sky at a distance below the page's header. */
export function paleBelowHeader(distance = 0): string {
  const place = Math.min(1.99, (2 * (getStatusBarHeight() + BAR.height + distance)) / SKY_HEIGHT);
  const [above, below] = place < 1 ? [SKY[0], SKY[1]] : [SKY[1], SKY[2]];
  const part = (hex: string, at: number): number => Number.parseInt(hex.slice(at, at + 2), 16);
  const mixed = [1, 3, 5].map((at) => part(above, at) + (place % 1) * (part(below, at) - part(above, at)));
  return `#${mixed.map((share) => Math.round(share).toString(16)).join('')}`;
}
