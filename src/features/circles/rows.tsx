import type { ReactNode } from 'react';
import type { CircleInfo, TopicInfo } from '../../data/requests/circles';
import { G } from '../../framework';
import { Text, View } from '../../framework/rx';
import { toggleTopic } from '../../model/posts/topics';
import { ActionRow, CacheImage, du, ROW_PICTURE, RowButton } from '../../ui';
import { join } from './joining';

const RANKS = ['#F56753', '#F98850', '#F6BF68'];
/** A medal for the first three of a list. */
function Rank({ place }: { place: number }): ReactNode {
  const colour = RANKS[place - 1];
  return colour && <Text style={[RANK, { backgroundColor: colour }]}>{place}</Text>;
}

interface CircleRowProps {
  circle: CircleInfo;
  /** 1 for the first. */
  rank: number;
  /** The page's number in the statistics. */
  from: number;
}
export function CircleRow({ circle, rank, from }: CircleRowProps): ReactNode {
  const { circleId, name, icon, hot = 0, isLogin } = circle;
  const open = () => G.moduleMgr.push('CircleDetail', { param: { circleId } });
  return (
    <ActionRow
      name={name}
      note={`${G.LANG.hot_degree}${G.convertNum(hot)}`}
      picture={
        <View>
          <CacheImage source={{ uri: icon }} resizeMode="cover" style={ROW_PICTURE} />
          <Rank place={rank} />
        </View>
      }
      button={
        <RowButton
          title={isLogin ? G.LANG.look_circle : G.LANG.join}
          isDone={!!isLogin}
          onPress={isLogin ? open : () => join(circle, from)}
        />
      }
      onPress={open}
    />
  );
}

/** Follows or unfollows a topic. */
export async function followTopic(topic: Pick<TopicInfo, 'gambitId' | 'isFollow'>): Promise<void> {
  if (await toggleTopic(topic)) G.biCommunity.event('follow_topic');
}

const RANK = {
  position: 'absolute',
  top: du(-6),
  left: du(-6),
  minWidth: du(34),
  lineHeight: du(34),
  borderRadius: du(10),
  overflow: 'hidden',
  color: '#4A2508',
  fontSize: du(22),
  fontWeight: '700',
  textAlign: 'center',
} as const;
