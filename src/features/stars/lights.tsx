import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { G } from '../../framework';
import { Image, LinearGradient, screen, Text, useData, useNativeDriver } from '../../framework/rx';
import { transformSize as du } from '../../ui';
import { fill } from '../../ui/layout';
import type { Flight, SkyProps } from './StarrySky';

const STARS = 36;
const WHISPER_MS = 7000;
const FADE_MS = 900;

/** Spread without pattern, and the same on every visit. */
const spot = (index: number, step: number): number => {
  const noise = Math.sin(index * 12.9898 + step) * 43_758.5453;
  return noise - Math.floor(noise);
};

function Twinkle({ index }: { index: number }): ReactNode {
  const [light] = useState(() => new Animated.Value(spot(index, 53)));
  useEffect(() => {
    const duration = 1400 + spot(index, 31) * 2400;
    const way = { duration, easing: Easing.inOut(Easing.quad), useNativeDriver };
    const shine = Animated.loop(
      Animated.sequence([
        Animated.timing(light, { ...way, toValue: 1 }),
        Animated.timing(light, { ...way, toValue: 0.15 }),
      ]),
    );
    shine.start();
    return () => shine.stop();
  }, [index, light]);
  const size = 2 + (index % 3);
  const place = { left: `${spot(index, 37) * 100}%`, top: `${spot(index, 61) * 70}%` } as const;
  const shape = {
    position: 'absolute',
    width: size,
    height: size,
    borderRadius: size,
    backgroundColor: '#FFF',
  } as const;
  return <Animated.View style={[shape, place, { opacity: light }]} />;
}
export const Night = (): ReactNode => (
  <>
    <LinearGradient colors={['#12103A', '#3A2E7E', '#8A5FB8']} angle={180} style={fill} />
    {Array.from({ length: STARS }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the stars never change places.
      <Twinkle key={index} index={index} />
    ))}
  </>
);

/** What others have sent up floats by while nothing else happens. */
export function CStarGuideText({ starCtrl: sky }: SkyProps): ReactNode {
  useData(sky, ['scene']);
  useData(G.starrySkyCtrl, ['guideStar']);
  const [at, setAt] = useState(0);
  const [shown] = useState(() => new Animated.Value(0));
  const { guideStar = [] } = G.starrySkyCtrl.data;
  const isResting = sky.data.scene === 'rest' && guideStar.length > 0;
  useEffect(() => {
    if (!isResting) return;
    const fade = (toValue: number) => Animated.timing(shown, { toValue, duration: FADE_MS, useNativeDriver });
    const pass = Animated.sequence([fade(1), Animated.delay(WHISPER_MS - 2 * FADE_MS), fade(0)]);
    pass.start(({ finished }) => finished && setAt(at + 2));
    return () => {
      pass.stop();
      shown.setValue(0);
    };
  }, [isResting, at, shown]);
  if (!isResting) return null;
  const places = [
    { top: '20%', left: du(48) },
    { top: '38%', right: du(48) },
  ] as const;
  return places.map((place, index) => (
    <Animated.View key={place.top} style={[WHISPER, place, { opacity: shown }]}>
      <Text style={WHISPER_TEXT}>{guideStar[(at + index) % guideStar.length]}</Text>
    </Animated.View>
  ));
}

const FAR = -screen.height * 0.7;
const NEAR = -screen.height * 0.3;
interface Way {
  ms: number;
  /** From the foot of the page, and from side to side. */
  up: readonly [number, number];
  along: readonly [number, number];
  size: readonly [number, number];
  light: readonly [number, number];
}
const WAYS: Readonly<Record<Flight, Way>> = {
  fly: { ms: 2600, up: [0, FAR], along: [0, 0], size: [1, 0.2], light: [1, 1] },
  search: { ms: 1500, up: [FAR, NEAR], along: [0, 0], size: [0.2, 1.2], light: [1, 1] },
  miss: { ms: 2600, up: [NEAR, FAR], along: [0, screen.width * 0.6], size: [1.2, 0.3], light: [1, 0] },
};
/** A light that goes up with one's own words, comes near with somebody else's, or gets away. */
export function CStarSceneAnimation({ starCtrl }: SkyProps): ReactNode {
  const { ms: duration, up, along, size, light } = WAYS[starCtrl.data.scene as Flight] ?? WAYS.fly;
  const [way] = useState(() => new Animated.Value(0));
  useEffect(() => {
    way.setValue(0);
    const flight = Animated.timing(way, { toValue: 1, duration, easing: Easing.inOut(Easing.cubic), useNativeDriver });
    flight.start();
    return () => flight.stop();
  }, [way, duration]);
  const between = ([from, to]: readonly [number, number]) =>
    way.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const transform = [{ translateX: between(along) }, { translateY: between(up) }, { scale: between(size) }];
  return (
    <Animated.View style={[LIGHT, { opacity: between(light), transform }]}>
      <Image source="home_star" resizeMode="contain" style={{ width: du(160), height: du(160) }} />
    </Animated.View>
  );
}

const WHISPER = {
  position: 'absolute',
  maxWidth: '72%',
  paddingHorizontal: du(28),
  paddingVertical: du(18),
  borderRadius: du(32),
  backgroundColor: 'rgba(255,255,255,0.14)',
  pointerEvents: 'none',
} as const;
const WHISPER_TEXT = { color: '#FFF', fontSize: du(26), lineHeight: du(38) };
const LIGHT = { position: 'absolute', bottom: du(160), alignSelf: 'center', pointerEvents: 'none' } as const;
