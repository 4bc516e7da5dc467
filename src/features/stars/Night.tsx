import type { ReactNode } from 'react';
import { Image, LinearGradient, screen, View } from '../../framework/rx';
import { du, Loop } from '../../ui';
import { fill } from '../../ui/layout';

/** Pseudo-random positions that are the same on every visit. */
const spot = (index: number, step: number): number => {
  const noise = Math.sin(index * 12.9898 + step) * 43_758.5453;
  return noise - Math.floor(noise);
};

/** The highest hill covers everything below. */
const HORIZON = 0.72;
const BELOW_TITLE = 0.1;
const height = (share: number): number => (BELOW_TITLE + share * (HORIZON - BELOW_TITLE)) * screen.height;

/** Many distant stars as the shadows of a single view: as views of their own they would slow the page down. */
const DISTANT = 150;
const DUST = Array.from({ length: DISTANT }, (_, index) => {
  const [x, y] = [spot(index, 7) * screen.width, spot(index, 19) * HORIZON * screen.height];
  return `${Math.round(x)}px ${Math.round(y)}px ${index % 4 ? 0 : 1}px rgba(255,255,255,${(0.25 + spot(index, 29) * 0.55).toFixed(2)})`;
}).join();

const TWINKLING = 40;
const DARK = 0.25;
function Twinkle({ index }: { index: number }): ReactNode {
  const ms = 2800 + spot(index, 31) * 4800;
  const first = { opacity: Math.max(DARK, spot(index, 53)) };
  const size = 2 + (index % 3);
  const place = { left: spot(index, 37) * screen.width, top: height(spot(index, 61)) };
  const shape = { width: size, height: size, borderRadius: size } as const;
  const poses = [first, { opacity: 1, at: 0.4 }, { opacity: DARK, at: 0.9 }, first];
  return <Loop poses={poses} ms={ms} isEased style={[STAR, shape, place]} />;
}

/** Near stars: across and down, from 0 to 1, and their size. They leave the places of the secrets free. */
const NEAR = [
  [0.1, 0.02, 34],
  [0.82, 0.05, 44],
  [0.9, 0.565, 30],
  [0.06, 0.3, 26],
  [0.48, 0.44, 24],
  [0.14, 0.78, 48],
  [0.86, 0.84, 36],
  [0.5, 0.92, 28],
] as const;
const HOVER = [
  { translateY: 0, rotate: -6, scale: 1 },
  { translateY: -6, rotate: 6, scale: 1.08 },
  { translateY: 0, rotate: -6, scale: 1 },
] as const;

/** The night over the hills, full of stars. */
export const Night = (): ReactNode => (
  <>
    <LinearGradient colors={['#0D0B33', '#2A2172', '#5B3FA6', '#B06BC0']} angle={180} style={fill} />
    <View style={SKY}>
      <LinearGradient
        colors={['rgba(170,150,255,0)', 'rgba(190,165,255,0.3)', 'rgba(170,150,255,0)']}
        angle={90}
        style={MILKY_WAY}
      />
      <View style={[DISTANT_STARS, { boxShadow: DUST }]} />
      {Array.from({ length: TWINKLING }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the stars never change their order.
        <Twinkle key={index} index={index} />
      ))}
      {NEAR.map(([x, y, size], index) => (
        <Loop
          key={`${x} ${y}`}
          poses={HOVER}
          ms={4200 + index * 500}
          isEased
          style={[GLOW, { left: x * screen.width - du(size) / 2, top: height(y), width: du(size), height: du(size) }]}
        >
          <Image source="home_star" resizeMode="contain" style={{ width: du(size), height: du(size) }} />
        </Loop>
      ))}
      <View style={[hill(0.15, 1.9, 440), { backgroundColor: '#5D3F9C' }]} />
      <View style={[hill(0.9, 2.4, 330), { backgroundColor: '#3B2A72' }]} />
    </View>
  </>
);

const SKY = { ...fill, overflow: 'hidden', pointerEvents: 'none' } as const;
const MILKY_WAY = {
  position: 'absolute',
  left: '20%',
  top: '-20%',
  width: '62%',
  height: '120%',
  transform: [{ rotate: '32deg' }],
} as const;
const DISTANT_STARS = { position: 'absolute', left: 0, top: 0, width: 1, height: 1, borderRadius: 1 } as const;
const STAR = { position: 'absolute', backgroundColor: '#FFF', boxShadow: '0 0 6px rgba(255,255,255,0.8)' } as const;
/** The shadow alone would leave a dark disc below the star. */
const GLOW = {
  position: 'absolute',
  borderRadius: 99,
  backgroundColor: 'rgba(255,220,130,0.22)',
  boxShadow: '0 0 18px 6px rgba(255,220,130,0.22)',
} as const;
/** The top of a large circle: its centre and size in screen widths, and its height above the bottom of the page. */
function hill(centre: number, size: number, height: number) {
  const side = size * screen.width;
  return {
    position: 'absolute',
    left: centre * screen.width - side / 2,
    bottom: du(height) - side,
    width: side,
    height: side,
    borderRadius: side / 2,
  } as const;
}
