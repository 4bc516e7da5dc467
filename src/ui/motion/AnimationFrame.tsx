import { type ReactNode, useEffect, useRef, useState } from 'react';
import { ke } from '../../framework';
import { Image, View } from '../../framework/rx';
import { full } from '../layout';
import type { AnimationProps } from './animation';

const STILL_FRAME = 5;
const FRAME_MS = 200;

/** Shows an animation as single pictures, where no player is available. */
export function AnimationFrame({
  source,
  style,
  imageSequences = 18,
  needAnimation,
  action = 'resume',
  repeatCount = -1,
  onEnd,
}: AnimationProps): ReactNode {
  const [current, setCurrent] = useState(0);
  const isMoving = !!needAnimation && action !== 'pause';
  useEffect(() => {
    if (!isMoving) return;
    const timer = ke.setInterval(() => setCurrent((frame) => (frame + 1) % imageSequences), FRAME_MS);
    return () => ke.clearInterval(timer);
  }, [isMoving, imageSequences]);
  const latest = useRef(onEnd);
  latest.current = onEnd;
  // Callers that wait for the end must be called here too.
  useEffect(() => {
    if (repeatCount < 1) return;
    const timer = ke.setTimeout(() => latest.current?.(), repeatCount * imageSequences * FRAME_MS);
    return () => ke.clearTimeout(timer);
  }, [repeatCount, imageSequences]);

  const folder = source.slice(0, source.indexOf('.'));
  if (!needAnimation) return <Image source={`${folder}/${STILL_FRAME}.png`} style={style} />;
  // All pictures stay mounted, as mounting them in turn would flicker.
  return (
    <View style={style}>
      {Array.from({ length: imageSequences }, (_, frame) => `${folder}/${frame}.png`).map((picture, frame) => (
        <Image key={picture} source={picture} style={[full, frame !== current && HIDDEN]} />
      ))}
    </View>
  );
}
const HIDDEN = { display: 'none' } as const;
