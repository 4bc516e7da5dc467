import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import type { Id } from '../../model/ids';
import { followTopic } from '../../model/rest/services';
import { CacheImage, CBtnShell, transformSize as du } from '../../ui';
import { GREY, GROUND, INK, PALE, VIOLET } from '../../ui/colours';
import { join } from './joining';
import type { CircleInfo } from './records';

interface RowProps {
  name: string;
  note?: ReactNode;
  picture: ReactNode;
  /** 1 for the first. */
  rank?: number;
  action?: string;
  isDone?: boolean;
  onAction?: () => void;
  onPress: () => void;
}
const RANKS = ['#F56753', '#F98850', '#F6BF68'];

/** Something that can be opened, and joined or followed without opening it. */
export const ActionRow = ({ name, note, picture, rank, action, isDone, onAction, onPress }: RowProps): ReactNode => (
  <View style={ROW}>
    <View style={{ flex: 1 }}>
      <CBtnShell aria-label={name} style={MAIN} onPress={onPress}>
        <View>
          {picture}
          {!!rank && RANKS[rank - 1] && <Text style={[RANK, { backgroundColor: RANKS[rank - 1] }]}>{rank}</Text>}
        </View>
        <View style={{ flex: 1, gap: du(6) }}>
          <Text numberOfLines={2} style={{ fontSize: du(28), lineHeight: du(38), fontWeight: '600', color: INK }}>
            {name}
          </Text>
          {note}
        </View>
      </CBtnShell>
    </View>
    {!!action && (
      <CBtnShell aria-label={action} disabled={!onAction} style={[BUTTON, isDone && DONE]} onPress={onAction}>
        <Text style={{ fontSize: du(24), fontWeight: '600', color: isDone ? PALE : VIOLET }}>{action}</Text>
      </CBtnShell>
    )}
  </View>
);
export const Note = ({ text }: { text: string }): ReactNode => (
  <Text numberOfLines={1} style={{ fontSize: du(23), color: GREY }}>
    {text}
  </Text>
);

interface CircleRowProps {
  circle: CircleInfo & { hot?: number };
  rank?: number;
  /** The page, as the statistics number it. */
  from: number;
  onJoin?: () => void;
  onChange?: () => void;
}
export function CircleRow({ circle, rank, from, onJoin, onChange }: CircleRowProps): ReactNode {
  const { circleId, name, icon, hot = 0, isLogin } = circle;
  const enter = async (): Promise<void> => {
    if (await join(circle, from)) onJoin?.();
  };
  return (
    <ActionRow
      name={name}
      rank={rank}
      note={<Note text={`${G.LANG.hot_degree} ${G.convertNum(hot)}`} />}
      picture={<CacheImage source={{ uri: icon }} resizeMode="cover" style={PICTURE} />}
      action={isLogin ? G.LANG.look_circle : G.LANG.join}
      isDone={!!isLogin}
      onAction={isLogin ? undefined : () => void enter()}
      onPress={() => G.moduleMgr.push('CircleDetail', { param: { circleId, refreshCallback: onChange } })}
    />
  );
}

export interface Topic {
  gambitId?: Id;
  gambitName: string;
  postCount?: number;
  gambitTypeName?: string;
  isFollow?: number;
}
/** What kind of topic it is, in the server's words. */
const TAGS: Readonly<
  Record<string, readonly [text: 'activity_title' | 'hot_discussion' | 'recommend', colour: string]>
> = {
  活动: ['activity_title', '#FF9D29'],
  热议: ['hot_discussion', '#FF242F'],
  推荐: ['recommend', '#6CBCFF'],
};
export function TopicTag({ name = '' }: { name?: string }): ReactNode {
  const [text, colour] = TAGS[name] ?? [];
  if (!text) return null;
  return (
    <Text
      numberOfLines={1}
      style={{ fontSize: du(20), fontWeight: '700', fontStyle: 'italic', flexShrink: 0, color: colour }}
    >
      {G.LANG[text]}
    </Text>
  );
}
export function TopicRow({ topic, onChange }: { topic: Topic; onChange?: () => void }): ReactNode {
  const { gambitId = '', gambitName, postCount = 0, gambitTypeName } = topic;
  const [isFollowed, setFollowed] = useState(!!topic.isFollow);
  const follow = (): void => {
    followTopic(gambitId).then(
      () => {
        setFollowed(!isFollowed);
        G.biCommunity.event('follow_topic');
      },
      () => {},
    );
  };
  return (
    <ActionRow
      name={gambitName}
      note={
        <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(10) }}>
          <TopicTag name={gambitTypeName} />
          <Note text={`${G.LANG.post} ${postCount}`} />
        </View>
      }
      picture={<Image source="topic_logo" style={PICTURE} />}
      action={isFollowed ? G.LANG.followed : G.LANG.follow}
      isDone={isFollowed}
      onAction={follow}
      onPress={() => G.moduleMgr.push('TopicDetail', { param: { gambitId, onFollow: onChange } })}
    />
  );
}

const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(16),
  minHeight: du(136),
  paddingHorizontal: du(24),
} as const;
const MAIN = { flexDirection: 'row', alignItems: 'center', gap: du(20) } as const;
const PICTURE = { width: du(96), height: du(96), borderRadius: du(20), overflow: 'hidden' } as const;
const RANK = {
  position: 'absolute',
  top: du(-6),
  left: du(-6),
  minWidth: du(34),
  lineHeight: du(34),
  borderRadius: du(10),
  overflow: 'hidden',
  color: '#FFF',
  fontSize: du(22),
  fontWeight: '700',
  textAlign: 'center',
} as const;
const BUTTON = {
  height: du(56),
  minWidth: du(112),
  borderRadius: du(28),
  paddingHorizontal: du(20),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: '#F1EFFF',
} as const;
const DONE = { backgroundColor: GROUND };
