import type { ReactNode } from 'react';
import { ScrollView } from 'react-native';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du } from '../../../ui';
import { type PostRecord, reportClick, topicsOf } from '../post';

interface TagsProps {
  data: PostRecord;
  /** On a picture. */
  isGray?: boolean;
  /** On a grey ground. */
  isBright?: boolean;
  channelType?: string;
}

const KINDS: Readonly<Record<string, { text: 'activity_title' | 'hot_discussion' | 'recommend'; color: string }>> = {
  活动: { text: 'activity_title', color: '#FF9D29' },
  热议: { text: 'hot_discussion', color: '#FF242F' },
  推荐: { text: 'recommend', color: '#5AA9F0' },
};

const wordsIn = ({ isGray }: TagsProps) => ({ fontSize: du(24), color: isGray ? '#FFF' : '#5F5A8C' });
const lookOf = ({ isGray, isBright }: TagsProps) => [CHIP, isGray && GRAY, isBright && { backgroundColor: '#FFF' }];
const go =
  ({ data, channelType }: TagsProps, name: string, param: Record<string, unknown>, told: string) =>
  () => {
    reportClick(data, told, channelType);
    G.moduleMgr.push(name, { param });
  };

/** The circle and the topics that a post belongs to. */
export function Tags(props: TagsProps): ReactNode {
  const { circleId } = props.data;
  if (!circleId && !topicsOf(props.data).length) return null;
  return (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={{ marginTop: du(22), flexGrow: 0 }}>
      <CircleTag {...props} />
      <TopicTags {...props} />
    </ScrollView>
  );
}

export function CircleTag(props: TagsProps): ReactNode {
  const { circleId, circleName } = props.data;
  if (!circleId || !circleName) return null;
  const words = wordsIn(props);
  return (
    <CBtnShell role="link" style={lookOf(props)} onPress={go(props, 'CircleDetail', { circleId }, '圈子')}>
      <Image source="circle_icon" resizeMode="contain" tintColor={words.color} style={ICON} />
      <Text style={words}>{circleName}</Text>
    </CBtnShell>
  );
}

export const TopicTags = (props: TagsProps): ReactNode =>
  topicsOf(props.data).map(({ gambitId, gambitName, gambitTypeName }) => (
    <CBtnShell
      key={`${gambitId}${gambitName}`}
      role="link"
      style={lookOf(props)}
      onPress={go(props, 'TopicDetail', { gambitId }, '话题')}
    >
      <Text style={wordsIn(props)}>{`# ${gambitName}`}</Text>
      <TopicKind gambitTypeName={gambitTypeName} />
    </CBtnShell>
  ));

/** Why a topic is worth a look. */
export function TopicKind({ gambitTypeName = '' }: { gambitTypeName?: string }): ReactNode {
  const kind = KINDS[gambitTypeName];
  if (!kind) return null;
  return (
    <View style={[KIND, { backgroundColor: kind.color }]}>
      <Text style={{ fontSize: du(18), color: '#FFF', fontWeight: 'bold' }}>{G.LANG[kind.text]}</Text>
    </View>
  );
}
const CHIP = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(8),
  height: du(50),
  paddingHorizontal: du(20),
  marginRight: du(14),
  borderRadius: du(25),
  backgroundColor: '#F3F2FC',
} as const;
const GRAY = { backgroundColor: 'rgba(0,0,0,0.35)', borderWidth: 1, borderColor: 'rgba(255,255,255,0.25)' };
const ICON = { width: du(28), height: du(20) };
const KIND = { paddingHorizontal: du(8), paddingVertical: du(2), borderRadius: du(8) };
