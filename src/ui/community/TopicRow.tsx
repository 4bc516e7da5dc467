import type { ReactNode } from 'react';
import { G } from '../../framework';
import { Image } from '../../framework/rx';
import type { Id } from '../../model/ids';
import { RowButton } from '../buttons/FollowButton';
import { disc } from '../layout';
import { ActionRow } from '../lists/ActionRow';
import { topicSign } from './TopicTag';

interface TopicRowProps {
  topic: { gambitId?: Id; gambitName: string; isFollow?: number };
  note: ReactNode;
  /** Follows or unfollows the topic. */
  onFollow: () => void;
}
/** A topic in a list, with a follow button. */
export const TopicRow = ({ topic, note, onFollow }: TopicRowProps): ReactNode => {
  const { gambitId, gambitName, isFollow } = topic;
  return (
    <ActionRow
      name={gambitName}
      note={note}
      picture={<Image source={topicSign(gambitId)} style={disc(96)} />}
      button={<RowButton title={isFollow ? G.LANG.followed : G.LANG.follow} isDone={!!isFollow} onPress={onFollow} />}
      onPress={() => gambitId && G.moduleMgr.push('TopicDetail', { param: { gambitId } })}
    />
  );
};
