import type { ReactNode } from 'react';
import type { ConfigRow } from '../../data';
import { ke } from '../../framework';
import { Image, View } from '../../framework/rx';
import { transformSize as du } from '../design';
import { AnimationAdapter } from '../motion/AnimationAdapter';
import { frameSize } from './rules';
import { isInRoom, type ShownUser, useUser } from './user';

interface AroundProps {
  data: ShownUser;
  size?: number;
  disShowHeadFrame?: boolean;
  disShowVoiceRoomState?: boolean;
  /** Listeners have the ring as well. */
  ignoreVoiceRoomBeHave?: boolean;
}

const FILL = { width: '100%', height: '100%' } as const;
const KIND = { picture: 1, animation: 2 } as const;

function around(size: number): object {
  const side = du(frameSize(size));
  const over = (du(size) - side) / 2;
  return { position: 'absolute', left: over, top: over, width: side, height: side, zIndex: 99, pointerEvents: 'none' };
}

/** The frame that the user wears. */
export function AccountHeadFrame({ data, size = 76, disShowHeadFrame }: AroundProps): ReactNode {
  useUser(data, ['headFrame']);
  const { headFrame } = data;
  if (!headFrame || disShowHeadFrame) return null;
  const kind = ke.D.get<ConfigRow<'c_item'>>('c_item', headFrame)?.iconType;
  const file = `dy/animation/avatar/${headFrame}`;
  return (
    <View style={around(size)}>
      {kind === KIND.picture && <Image source={`${file}.png`} style={FILL} />}
      {kind === KIND.animation && (
        <AnimationAdapter source={`${file}.pag`} scaleMode={1} action="start" repeatCount={-1} style={FILL} />
      )}
    </View>
  );
}

const LARGE_HEAD = 200;

/** The ring around someone who is in a voice room. */
export function AccountHeadVoiceRoomFrame(props: AroundProps): ReactNode {
  const { data, size = 76 } = props;
  useUser(data, ['voiceRoomBehave']);
  if (props.disShowVoiceRoomState || !isInRoom(data, props.ignoreVoiceRoomBeHave)) return null;
  return (
    <AnimationAdapter
      source="dy/animation/party/party_online.pag"
      imageSequences={11}
      needAnimation
      scaleMode={1}
      action="start"
      repeatCount={-1}
      cacheScale={size <= LARGE_HEAD ? 0.5 : 0}
      style={around(size)}
    />
  );
}
