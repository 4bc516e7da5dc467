import type { ReactNode } from 'react';
import type { ConfigRow } from '../../data';
import { ke } from '../../framework';
import { Image, View } from '../../framework/rx';
import { du } from '../design';
import { full } from '../layout';
import { AnimationAdapter } from '../motion/AnimationAdapter';
import { Loop } from '../motion/Loop';
import { frameSize } from './rules';
import { isInRoom, type ShownUser, useUser } from './user';

interface AroundProps {
  data: ShownUser;
  size?: number;
  disShowHeadFrame?: boolean;
  disShowVoiceRoomState?: boolean;
  /** Shows the ring for listeners as well. */
  ignoreVoiceRoomBeHave?: boolean;
}

const KIND = { picture: 1, animation: 2 } as const;

function around(size: number): object {
  const side = du(frameSize(size));
  const over = (du(size) - side) / 2;
  return { position: 'absolute', left: over, top: over, width: side, height: side, zIndex: 99, pointerEvents: 'none' };
}

/** The avatar frame that the user wears. */
export function HeadFrame({ data, size = 76, disShowHeadFrame }: AroundProps): ReactNode {
  useUser(data, ['headFrame']);
  const { headFrame } = data;
  if (!headFrame || disShowHeadFrame) return null;
  const kind = ke.D.get<ConfigRow<'c_item'>>('c_item', headFrame)?.iconType;
  const file = `dy/animation/avatar/${headFrame}`;
  return (
    <View style={around(size)}>
      {kind === KIND.picture && <Image source={`${file}.png`} style={full} />}
      {kind === KIND.animation && (
        <AnimationAdapter source={`${file}.pag`} scaleMode={1} action="start" repeatCount={-1} style={full} />
      )}
    </View>
  );
}

/** Waves around a user in a voice room, behind the picture and wider than an avatar frame. */
export function VoiceRoomRing({ data, size = 76, ...props }: AroundProps): ReactNode {
  useUser(data, ['voiceRoomBehave']);
  if (props.disShowVoiceRoomState || !isInRoom(data, props.ignoreVoiceRoomBeHave)) return null;
  return (
    <View style={[around(size), BEHIND]}>
      <AnimationAdapter
        source="dy/animation/party/party_online.pag"
        imageSequences={11}
        scaleMode={1}
        action="start"
        repeatCount={-1}
        style={full}
      />
    </View>
  );
}
const BEHIND = { zIndex: -1 } as const;

/** An icon over the picture of a user in a voice room. */
export function VoiceRoomSign({
  data,
  size = 76,
  isShowVoiceRoomOnLine,
  ignoreVoiceRoomBeHave,
}: AroundProps & { isShowVoiceRoomOnLine?: boolean }): ReactNode {
  useUser(data, ['voiceRoomBehave']);
  if (!isShowVoiceRoomOnLine || !isInRoom(data, ignoreVoiceRoomBeHave)) return null;
  return (
    <AnimationAdapter
      source="dy/animation/party/10021.pag"
      imageSequences={18}
      action="start"
      repeatCount={-1}
      style={{ width: du(size), height: du(size) }}
    />
  );
}

const WAVES = { ms: 2000, growth: 1.35, edge: 5 };
/** When each wave grows, as fractions of the round. */
const TIMES = [
  [0, 0.75],
  [0.25, 1],
] as const;

/** Two animated waves behind the picture of a user in a voice room. */
export function VoiceRoomWaves({ data, size = 76 }: AroundProps): ReactNode {
  useUser(data, ['voiceRoomBehave']);
  if (!data.voiceRoomBehave) return null;
  const from = du(size) - WAVES.edge;
  const to = du(size) * WAVES.growth + WAVES.edge;
  const [small, grown] = [
    { opacity: 1, scale: 1 },
    { opacity: 0, scale: to / from },
  ];
  return TIMES.map(([start, end]) => (
    <Loop
      key={start}
      poses={[small, { ...small, at: start }, { ...grown, at: end }, grown]}
      ms={WAVES.ms}
      style={{
        ...DISC,
        left: WAVES.edge / 2,
        top: WAVES.edge / 2,
        width: from,
        height: from,
        borderRadius: from / 2,
      }}
    />
  ));
}
const DISC = { position: 'absolute', backgroundColor: 'rgba(199,67,254,0.9)', pointerEvents: 'none' } as const;
