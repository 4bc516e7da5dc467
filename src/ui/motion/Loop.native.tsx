import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Easing } from 'react-native';
import { ke } from '../../framework';
import { styleMgr } from '../../framework/rx';
import { wantsLessMotion } from './lessMotion';
import { type LoopProps, momentsOf, type Pose } from './poses';
import { useInFront } from './useInFront';

const ease = Easing.inOut(Easing.ease);
/** Easing between two poses is approximated by this many linear segments. */
const PIECES = 12;

/** Phones can repeat only a linear animation natively, so the easing is built into intermediate poses. */
function withEasing(poses: readonly Pose[], moments: readonly number[]): [Pose[], number[]] {
  const steps = poses.slice(0, -1).flatMap((from, index) => {
    const to = poses[index + 1] ?? from;
    const [start = 0, end = 1] = moments.slice(index, index + 2);
    return Array.from({ length: PIECES }, (_, piece) => {
      const share = ease(piece / PIECES);
      const between = Object.entries(from).map(([name, value]) => {
        const goal = to[name as keyof Pose] ?? value;
        return [name, value + (goal - value) * share];
      });
      return [Object.fromEntries(between) as Pose, start + ((end - start) * piece) / PIECES] as const;
    });
  });
  return [
    [...steps.map(([pose]) => pose), ...poses.slice(-1)],
    [...steps.map(([, moment]) => moment), ...moments.slice(-1)],
  ];
}

const REST = { opacity: 1, translateX: 0, translateY: 0, rotate: 0, scale: 1, scaleY: 1 };

/** The style of a view that goes through the poses while the value rises from 0 to 1. */
function styleOf(progress: Animated.Value, poses: readonly Pose[], inputRange: number[]) {
  const valuesOf = (name: keyof typeof REST) => poses.map((pose) => pose[name] ?? REST[name]);
  const along = (name: keyof typeof REST) => progress.interpolate({ inputRange, outputRange: valuesOf(name) });
  const turns = valuesOf('rotate').map((degrees) => `${degrees}deg`);
  return {
    // A view that doesn't fade keeps its own opacity.
    ...(poses[0]?.opacity !== undefined && { opacity: along('opacity') }),
    transform: [
      { translateX: along('translateX') },
      { translateY: along('translateY') },
      { rotate: progress.interpolate({ inputRange, outputRange: turns }) },
      { scale: along('scale') },
      { scaleY: along('scaleY') },
    ],
  };
}

/** A repeating animation that runs natively; it pauses while its screen is covered, unless it ends by itself. */
export function Loop({
  poses,
  ms,
  isEased = false,
  delayMs = 0,
  rounds,
  isOn = true,
  style,
  ...view
}: LoopProps): ReactNode {
  const [progress] = useState(() => new Animated.Value(0));
  const hasMoved = useRef(false);
  const isInFront = useInFront(!rounds);
  // What plays only a few times, such as an arrival, would start anew at each return.
  const isMoving = isOn && (!!rounds || (isInFront && !wantsLessMotion()));
  useEffect(() => {
    if (!isMoving) return;
    // A loop repeats from its start value, and the last run may have stopped anywhere. A new view would be drawn twice.
    if (hasMoved.current) progress.setValue(0);
    hasMoved.current = true;
    const round = Animated.timing(progress, { toValue: 1, duration: ms, easing: Easing.linear, useNativeDriver: true });
    const moving = Animated.loop(round, { iterations: rounds ?? -1 });
    const start = ke.setTimeout(() => moving.start(), delayMs);
    return () => {
      ke.clearTimeout(start);
      moving.stop();
    };
  }, [progress, isMoving, ms, delayMs, rounds]);
  const moments = momentsOf(poses);
  const [shown, at] = isEased ? withEasing(poses, moments) : [poses, moments];
  return <Animated.View {...view} style={[styleMgr.read(style), styleOf(progress, shown, at)]} />;
}
