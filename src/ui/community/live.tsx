import type { ReactNode } from 'react';
import { LinearGradient, Text } from '../../framework/rx';
import { VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { centred, disc, pill } from '../layout';
import { AnimationAdapter } from '../motion/AnimationAdapter';

/** What happens right now lies on this light on every page: a party, a friend in a room. */
export const LIVE = ['#F0ECFF', '#FBEFFD'] as const;

/** Moving sound on a violet disc. */
export const SoundDisc = ({ size }: { size: number }): ReactNode => (
  <LinearGradient colors={SOUND} angle={135} style={[disc(size), centred]}>
    <AnimationAdapter source="dy/animation/message/message_voice.pag" style={{ width: '58%', height: '58%' }} />
  </LinearGradient>
);

/** At the end of a line that can be pressed as a whole. */
export const JoinPill = ({ title }: { title: string }): ReactNode => (
  <Text numberOfLines={1} style={JOIN}>
    {title}
  </Text>
);

const SOUND = ['#8F7BFF', '#C98BFF'];
const { height, borderRadius } = pill(56);
const JOIN = {
  flexShrink: 0,
  lineHeight: height,
  borderRadius,
  paddingHorizontal: du(28),
  overflow: 'hidden',
  fontSize: du(26),
  fontWeight: '700',
  color: '#FFF',
  backgroundColor: VIOLET_TEXT,
} as const;
