import type { ReactNode } from 'react';
import type { ConfigRow } from '../../data';
import { ke } from '../../framework';
import { Image, View } from '../../framework/rx';
import { VIVID_GRADIENT } from '../colours';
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

const hasFrame = ({ data, disShowHeadFrame }: AroundProps): boolean => !!data.headFrame && !disShowHeadFrame;

/** The avatar frame that the user wears. */
export function HeadFrame(props: AroundProps): ReactNode {
  const { data, size = 76 } = props;
  useUser(data, ['headFrame']);
  const { headFrame } = data;
  if (!headFrame || !hasFrame(props)) return null;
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

/** A frame takes the place of the ring: inside both the face would be tiny. */
const hasRing = (props: AroundProps): boolean =>
  !props.disShowVoiceRoomState && !hasFrame(props) && isInRoom(props.data, props.ignoreVoiceRoomBeHave);

/** The ring of a user in a voice room; it is drawn within the avatar's box, so that the layout doesn't change. */
export function VoiceRoomRing(props: AroundProps): ReactNode {
  const { data, size = 76 } = props;
  useUser(data, ['voiceRoomBehave', 'headFrame']);
  if (!hasRing(props)) return null;
  const side = du(size);
  return <View style={[RING, { width: side, height: side, borderRadius: side / 2 }]} />;
}
const RING_WIDTH = 2;
const RING = {
  position: 'absolute',
  borderWidth: RING_WIDTH,
  borderColor: VIVID_GRADIENT[1],
  pointerEvents: 'none',
} as const;

/** Makes the picture of a user in a voice room slightly smaller, to leave room for the ring; its badge lies on the ring. */
export function WithinRing({ children, ...props }: AroundProps & { children: ReactNode }): ReactNode {
  const { data, size = 76 } = props;
  useUser(data, ['voiceRoomBehave', 'headFrame']);
  const scale = hasRing(props) ? 1 - (4 * RING_WIDTH) / du(size) : 1;
  return (
    <>
      <VoiceRoomRing {...props} />
      <View style={{ transform: [{ scale }] }}>{children}</View>
    </>
  );
}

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
