import type { ReactNode } from 'react';
import type { ParamsOf } from '../../../app/screens';
import { G } from '../../../framework';
import { Image, ScrollView, Text } from '../../../framework/rx';
import { ButtonShell, du, TopicTag } from '../../../ui';
import { GREY_700, LILAC_BACKGROUND, VIOLET } from '../../../ui/colours';
import { type PostRecord, reportClick, topicsOf } from '../post';
import { QUOTE_EDGE } from './layout';

interface TagsProps {
  data: PostRecord;
  /** For use on a picture. */
  isGray?: boolean;
  /** For use in a quoted post. */
  isQuoted?: boolean;
  channelType?: string;
}

const wordsIn = ({ isGray }: TagsProps) => ({ fontSize: du(25), color: isGray ? '#FFF' : GREY_700 });
const lookOf = ({ isGray, isQuoted }: TagsProps) => [CHIP, isGray && GRAY, isQuoted && QUOTED];
const Icon = ({ name, isGray }: { name: string; isGray?: boolean }): ReactNode => (
  <Image source={name} resizeMode="contain" tintColor={isGray ? '#FFF' : VIOLET} style={SIGN} />
);
const go =
  <Name extends 'CircleDetail' | 'TopicDetail'>(
    { data, channelType }: TagsProps,
    name: Name,
    param: ParamsOf<Name>,
    told: string,
  ) =>
  () => {
    reportClick(data, told, channelType);
    G.moduleMgr.push(name, { param });
  };

/** The circle and topics of a post. */
export function Tags(props: TagsProps): ReactNode {
  // Outside a circle its id may be 0 or "0".
  if (!props.data.circleName && !topicsOf(props.data).length) return null;
  // Chips that don't fit run on to the edge of the card.
  const edge = du(props.isQuoted ? QUOTE_EDGE : 32);
  return (
    <ScrollView
      horizontal
      showsHorizontalScrollIndicator={false}
      style={{ flexGrow: 0, marginRight: -edge }}
      contentContainerStyle={{ gap: du(14), paddingRight: edge }}
    >
      <CircleTag {...props} />
      <TopicTags {...props} />
    </ScrollView>
  );
}

export function CircleTag(props: TagsProps): ReactNode {
  const { circleId, circleName } = props.data;
  if (!circleId || !circleName) return null;
  return (
    <ButtonShell role="link" style={lookOf(props)} onPress={go(props, 'CircleDetail', { circleId }, '圈子')}>
      <Icon name="circle_icon" isGray={props.isGray} />
      <Text style={wordsIn(props)}>{circleName}</Text>
    </ButtonShell>
  );
}

export const TopicTags = (props: TagsProps): ReactNode =>
  topicsOf(props.data).map(({ gambitId, gambitName, gambitTypeName }) => (
    <ButtonShell
      key={`${gambitId}${gambitName}`}
      role="link"
      style={lookOf(props)}
      onPress={go(props, 'TopicDetail', { gambitId: gambitId ?? '' }, '话题')}
    >
      <Icon name="topic_icon" isGray={props.isGray} />
      <Text style={wordsIn(props)}>{gambitName}</Text>
      <TopicTag gambitTypeName={gambitTypeName} />
    </ButtonShell>
  ));

const CHIP = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(8),
  height: du(52),
  paddingHorizontal: du(20),
  borderRadius: du(26),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const GRAY = { backgroundColor: 'rgba(0,0,0,0.35)', borderWidth: 1, borderColor: 'rgba(255,255,255,0.25)' };
/** Narrower, as a quote is: the circle and a topic fit below its pictures. */
const QUOTED = { backgroundColor: '#FFF', paddingHorizontal: du(16) };
const SIGN = { width: du(27), height: du(27) };
