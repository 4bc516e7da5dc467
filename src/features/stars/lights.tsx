import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { G, ke } from '../../framework';
import { Image, screen, Text, useData, useNativeDriver } from '../../framework/rx';
import { du } from '../../ui';
import type { Flight, SkyProps } from './StarrySky';
import { type Whisper, whispersOf } from './whispers';

const FIRST_MS = 1000;
const ROUND_MS = 7000;
const FADE_MS = 500;
const READ_MS = 3000;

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
  const isFirst = useRef(true);
  useEffect(() => {
    if (!isResting || !guideStar?.length) return;
    const begin = () => setRound(({ round }) => ({ round: round + 1, whispers: whispersOf(guideStar) }));
    // The page opens with somebody's words; after a dialog the sky rests for a moment.
    const start = ke.setTimeout(begin, isFirst.current ? 0 : FIRST_MS);
    isFirst.current = false;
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
      <Image source={`home_star_anonymous_${place % 3 ? 'girl' : 'boy'}`} style={FACE} />
      <Text style={WHISPER_TEXT}>{text}</Text>
    </Animated.View>
  );
}
const PLACES = [
  { top: '17%', left: '5%', maxWidth: '66%' },
  { top: '29%', right: '5%', maxWidth: '62%' },
  { top: '41%', left: '5%', maxWidth: '62%' },
  { top: '53%', right: '5%', maxWidth: '66%' },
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
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(16),
  padding: du(14),
  paddingRight: du(28),
  borderRadius: du(40),
  // Opaque, so that no star shines through the text.
  backgroundColor: '#5A4DA8',
  boxShadow: '0 0 24px rgba(190,170,255,0.45)',
  pointerEvents: 'none',
} as const;
const FACE = { width: du(60), height: du(60), borderRadius: du(30) };
const WHISPER_TEXT = { flexShrink: 1, color: '#FFF', fontSize: du(26), lineHeight: du(36) };
const LIGHT = { position: 'absolute', bottom: du(160), alignSelf: 'center', pointerEvents: 'none' } as const;
