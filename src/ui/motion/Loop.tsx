import { type ReactNode, useLayoutEffect, useRef } from 'react';
import type { View as Box } from 'react-native';
import { View } from '../../framework/rx';
import { type Frame, nameOf } from './keyframes';
import { wantsLessMotion } from './lessMotion';
import { type LoopProps, momentsOf, type Pose } from './poses';

function styleOf({ opacity, translateX, translateY, rotate, scale, scaleY }: Pose): Frame['style'] {
  const moves = translateX !== undefined || translateY !== undefined;
  return {
    ...(opacity !== undefined && { opacity: `${opacity}` }),
    ...(moves && { translate: `${translateX ?? 0}px ${translateY ?? 0}px` }),
    ...(rotate !== undefined && { rotate: `${rotate}deg` }),
    ...(scale !== undefined && { scale: `${scale}` }),
    ...(scaleY !== undefined && { scale: `1 ${scaleY}` }),
  };
}

/** A repeating animation, which the browser runs without JavaScript and only while it is visible. */
export function Loop({
  poses,
  ms,
  isEased = false,
  delayMs = 0,
  rounds,
  isOn: isAsked = true,
  ...view
}: LoopProps): ReactNode {
  const isOn = isAsked && (!!rounds || !wantsLessMotion());
  const box = useRef<Box>(null);
  const moments = momentsOf(poses);
  const easing = isEased ? 'ease-in-out' : 'linear';
  const keyframes = nameOf(poses.map((pose, index) => ({ at: moments[index] ?? 1, easing, style: styleOf(pose) })));
  const animation = `${keyframes} ${ms}ms ${delayMs}ms ${rounds ?? 'infinite'} both`;
  const begun = useRef('');
  useLayoutEffect(() => {
    const { style } = box.current as unknown as HTMLElement;
    // A view that has never moved needs no compositing layer. One that was stopped while moving takes on the new poses.
    if ((isOn || begun.current) && begun.current !== animation) style.animation = begun.current = animation;
    style.animationPlayState = isOn ? 'running' : 'paused';
  }, [isOn, animation]);
  return <View ref={box} {...view} />;
}
