import { type ReactNode, useRef } from 'react';
import { useData, View } from '../../../framework/rx';
import { du, Loop } from '../../../ui';
import { LILAC } from '../../../ui/colours';
import { voicePlayer } from './VoicePlayer';

const HALF = 0.5;
const WIDTH = 8;

/** The turn of both halves of the ring, the right one first, from that part of the voice to its end. */
function turnsFrom(share: number) {
  const at = share < HALF ? (HALF - share) / (1 - share) : 0;
  const right = Math.min(HALF, share) * 360;
  const left = Math.max(0, share - HALF) * 360;
  return {
    right: [{ rotate: right }, { at, rotate: 180 }, { at: 1, rotate: 180 }],
    left: [{ rotate: left }, { at, rotate: left }, { at: 1, rotate: 180 }],
  };
}

/** How much of the current voice was played. Not watched: time, as it moves without a script: it stands on every page. */
export function PlayedRing({ size }: { size: number }): ReactNode {
  useData(voicePlayer, ['phase', 'length']);
  const { phase, time = 0, length = 0 } = voicePlayer.data;
  const isPlaying = phase === 'playing' && length > 0;
  const begun = useRef({ isPlaying: false, length, share: 0 });
  // It begins anew where the voice goes on, and stays where that is paused.
  if ((isPlaying && !begun.current.isPlaying) || begun.current.length !== length || !time)
    begun.current = { isPlaying, length, share: length ? Math.min(1, time / length) : 0 };
  begun.current.isPlaying = isPlaying;
  const { share } = begun.current;
  const turns = turnsFrom(share);
  const whole = { width: size, height: size };
  const half = { position: 'absolute', width: size / 2, height: size, overflow: 'hidden' } as const;
  const ring = {
    ...whole,
    position: 'absolute',
    borderRadius: size / 2,
    borderWidth: du(WIDTH),
    borderColor: LILAC,
  } as const;
  return (
    <View aria-hidden style={[whole, { position: 'absolute' }]}>
      {(['right', 'left'] as const).map((side) => {
        const other = side === 'right' ? 'left' : 'right';
        return (
          <View key={`${side}${share}${isPlaying || !!time}`} style={[half, { [side]: 0 }]}>
            <Loop
              poses={turns[side]}
              ms={Math.max(1, length * (1 - share) * 1000)}
              rounds={1}
              isOn={isPlaying}
              style={[whole, { position: 'absolute', [side]: 0 }]}
            >
              <View style={[half, { [other]: 0 }]}>
                <View style={[ring, { [other]: 0 }]} />
              </View>
            </Loop>
          </View>
        );
      })}
    </View>
  );
}
