import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { G, ke } from '../../framework';
import { Image, LinearGradient, screen, Text, useData, useNativeDriver, View } from '../../framework/rx';
import { du, Loop } from '../../ui';
import { fill } from '../../ui/layout';
import type { Flight, SkyProps } from './StarrySky';
import { type Whisper, whispersOf } from './whispers';

const STARS = 36;
const FIRST_MS = 1000;
const ROUND_MS = 7000;
const FADE_MS = 500;
/** The last of three texts disappears when the next round begins. */
const READ_MS = 4000;

/** Pseudo-random positions that are the same on every visit. */
const spot = (index: number, step: number): number => {
  const noise = Math.sin(index * 12.9898 + step) * 43_758.5453;
  return noise - Math.floor(noise);
};

const DARK = 0.15;
/** In percent of the page. */
const BELOW_TITLE = 10;
function Twinkle({ index }: { index: number }): ReactNode {
  const ms = 2800 + spot(index, 31) * 4800;
  const first = { opacity: spot(index, 53) };
  const size = 2 + (index % 3);
  const place = { left: `${spot(index, 37) * 100}%`, top: `${BELOW_TITLE + spot(index, 61) * 60}%` } as const;
  const shape = {
    position: 'absolute',
    width: size,
    height: size,
    borderRadius: size,
    backgroundColor: '#FFF',
  } as const;
  const poses = [first, { opacity: 1, at: 0.4 }, { opacity: DARK, at: 0.9 }, first];
  return <Loop poses={poses} ms={ms} isEased style={[shape, place]} />;
}
export const Night = (): ReactNode => (
  <>
    <LinearGradient colors={['#12103A', '#3A2E7E', '#8A5FB8']} angle={180} style={fill} />
    {Array.from({ length: STARS }, (_, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the stars never change their order.
      <Twinkle key={index} index={index} />
    ))}
    <View style={HORIZON}>
      <View style={[hill(0.15, 1.9, 440), { backgroundColor: '#563C92' }]} />
      <View style={[hill(0.9, 2.4, 330), { backgroundColor: '#3B2A72' }]} />
    </View>
  </>
);

const HORIZON = { ...fill, overflow: 'hidden', pointerEvents: 'none' } as const;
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

interface Round {
  round: number;
  whispers: readonly Whisper[];
}
const SILENCE: Round = { round: 0, whispers: [] };

/** Shows texts of other users while nothing else happens. */
export function FloatingWhispers({ starCtrl: sky }: SkyProps): ReactNode {
  useData(sky, ['scene']);
  useData(G.starrySkyCtrl, ['guideStar']);
  const { guideStar } = G.starrySkyCtrl.data;
  const [{ round, whispers }, setRound] = useState<Round>(SILENCE);
  const isResting = sky.data.scene === 'rest';
  useEffect(() => {
    if (!isResting || !guideStar?.length) return;
    const begin = () => setRound(({ round }) => ({ round: round + 1, whispers: whispersOf(guideStar) }));
    const start = ke.setTimeout(begin, FIRST_MS);
    const rounds = ke.setInterval(begin, ROUND_MS);
    return () => {
      ke.clearTimeout(start);
      ke.clearInterval(rounds);
      setRound(SILENCE);
    };
  }, [isResting, guideStar]);
  return whispers.map((whisper) => <Whispered key={`${round} ${whisper.place}`} {...whisper} />);
}

/** A text that fades in and out. */
function Whispered({ text, place, delay }: Whisper): ReactNode {
  const [shown] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const fade = (toValue: number) => Animated.timing(shown, { toValue, duration: FADE_MS, useNativeDriver });
    const pass = Animated.sequence([Animated.delay(delay), fade(1), Animated.delay(READ_MS), fade(0)]);
    pass.start();
    return () => pass.stop();
  }, [shown, delay]);
  return (
    <Animated.View style={[WHISPER, PLACES[place], { opacity: shown }]}>
      <Text style={WHISPER_TEXT}>{text}</Text>
    </Animated.View>
  );
}
const PLACES = [
  { top: '26%', left: '5%', maxWidth: '50%' },
  { top: '31%', right: '5%', maxWidth: '36%' },
  { top: '48%', left: '5%', maxWidth: '50%' },
  { top: '53%', right: '5%', maxWidth: '36%' },
] as const;

const FAR = -screen.height * 0.7;
const NEAR = -screen.height * 0.3;
interface FlightPath {
  ms: number;
  /** Goes up from the bottom of the page while moving from side to side. */
  up: readonly [number, number];
  along: readonly [number, number];
  size: readonly [number, number];
  light: readonly [number, number];
}
const FLIGHT_PATHS: Readonly<Record<Flight, FlightPath>> = {
  fly: { ms: 2600, up: [0, FAR], along: [0, 0], size: [1, 0.2], light: [1, 1] },
  near: { ms: 1500, up: [FAR, NEAR], along: [0, 0], size: [0.2, 1.2], light: [1, 1] },
  miss: {
    ms: 2600,
    up: [NEAR, FAR],
    along: [-screen.width * 0.6, screen.width * 0.6],
    size: [1.2, 0.3],
    light: [1, 0],
  },
};
/** The animation of a star that is sent, that arrives, or that is missed. */
export function FlyingStar({ starCtrl }: SkyProps): ReactNode {
  const { ms: duration, up, along, size, light } = FLIGHT_PATHS[starCtrl.data.scene as Flight] ?? FLIGHT_PATHS.fly;
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    progress.setValue(0);
    const flight = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.inOut(Easing.cubic),
      useNativeDriver,
    });
    flight.start();
    return () => flight.stop();
  }, [progress, duration]);
  const between = ([from, to]: readonly [number, number]) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [from, to] });
  const transform = [{ translateX: between(along) }, { translateY: between(up) }, { scale: between(size) }];
  return (
    <Animated.View style={[LIGHT, { opacity: between(light), transform }]}>
      <Image source="home_star" resizeMode="contain" style={{ width: du(160), height: du(160) }} />
    </Animated.View>
  );
}

const WHISPER = {
  position: 'absolute',
  paddingHorizontal: du(28),
  paddingVertical: du(18),
  borderRadius: du(32),
  // Opaque, so that no star shines through the text.
  backgroundColor: '#5A4DA8',
  pointerEvents: 'none',
} as const;
const WHISPER_TEXT = { color: '#FFF', fontSize: du(26), lineHeight: du(38) };
const LIGHT = { position: 'absolute', bottom: du(160), alignSelf: 'center', pointerEvents: 'none' } as const;
