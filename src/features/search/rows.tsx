import { type ReactNode, useState } from 'react';
import { G } from '../../framework';
import { Image } from '../../framework/rx';
import { followTopic } from '../../model/rest/services';
import { ActionRow, CacheImage, openUser, ROW_PICTURE } from '../../ui';
import { disc } from '../../ui/layout';
import type { Circle, Person, Topic } from './found';

interface CircleRowProps {
  circle: Circle;
  word: string;
  /** The page, as the statistics number it. */
  from: number;
}
export function CircleRow({ circle, word, from }: CircleRowProps): ReactNode {
  const { circleId, name, icon, title, hot = 0 } = circle;
  const [isIn, setIn] = useState(!!circle.isFollow);
  const open = () => G.moduleMgr.push('CircleDetail', { param: { circleId } });
  const join = async (): Promise<void> => {
    if (isIn) open();
    else if (await G.joinCircle(circle, from)) setIn(true);
  };
  return (
    <ActionRow
      {...{ name, word, isDone: isIn }}
      note={title || `${G.convertNum(hot)} ${G.LANG.hot_degree}`}
      picture={<CacheImage source={{ uri: icon }} resizeMode="cover" style={ROW_PICTURE} />}
      action={isIn ? G.LANG.look_circle : G.LANG.join}
      onAction={() => void join()}
      onPress={open}
    />
  );
}

export function TopicRow({ topic, word }: { topic: Topic; word: string }): ReactNode {
  const { gambitId, gambitName: name, discussCount = 0 } = topic;
  const [isFollowed, setFollowed] = useState(!!topic.isFollow);
  const follow = () => {
    followTopic(gambitId).then(
      () => setFollowed(!isFollowed),
      () => {},
    );
  };
  return (
    <ActionRow
      {...{ name, word, isDone: isFollowed }}
      note={`${G.LANG.discuss}: ${G.convertNum(discussCount)}`}
      picture={<Image source="topic_logo" style={disc(96)} />}
      action={isFollowed ? G.LANG.followed : G.LANG.follow}
      onAction={follow}
      onPress={() => G.moduleMgr.push('TopicDetail', { param: { gambitId } })}
    />
  );
}

const RELATIONS = ['follow', 'followed', 'fans_other_too', 'follow_each'] as const;
const FOLLOWING = 1;

export function PersonRow({ person, word }: { person: Person; word: string }): ReactNode {
  const { accountId, nickname = '', signature, headImage, isLogin } = person;
  const [relation, setRelation] = useState(person.isFollow ?? 0);
  const isFollowing = (relation & FOLLOWING) === FOLLOWING;
  const toggle = (): void => {
    const follow = { followedUserId: accountId, status: isFollowing ? 0 : 1, sceneType: 0 };
    const done = (): void => {
      setRelation(relation ^ FOLLOWING);
      if (!isFollowing) G.biCommunity.event('follow', { follow_type: 4 });
    };
    if (!isFollowing) return G.accCtrl.followOwner(follow, done);
    const { tips: title, cancel_follow_alert_content: content, confirm: yesText, cancel: noText } = G.LANG;
    G.Tools.KeAlert({ title, content, yesText, noText, comfirm: () => G.unFollowOwnerWrapper(follow, done) });
  };
  return (
    <ActionRow
      {...{ name: nickname, word, note: signature, isDone: isFollowing }}
      picture={<CacheImage source={{ uri: headImage }} resizeMode="cover" style={disc(96)} />}
      action={isLogin ? undefined : G.LANG[RELATIONS[relation] ?? 'follow']}
      onAction={toggle}
      onPress={() => openUser({ accountId })}
    />
  );
}
