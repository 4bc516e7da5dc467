import { type ReactNode, useEffect } from 'react';
import { labelled } from '../../data/lang/wording';
import { formatDay } from '../../data/locale/times';
import { CFG_ID } from '../../data/messages';
import type { TopicInfo } from '../../data/requests/circles';
import { G, ke } from '../../framework';
import { Image, Text, useHear, View } from '../../framework/rx';
import { type Id, isSame } from '../../model/ids';
import { isEnd } from '../../model/posts/deletedPosts';
import { postsAbout } from '../../model/posts/topics';
import { getGambitDetail } from '../../model/rest/services';
import {
  ButtonShell,
  CacheImage,
  du,
  FollowButton,
  getStatusBarHeight,
  Icon,
  LABELS,
  topicSign,
  useAnswer,
} from '../../ui';
import { row } from '../../ui/layout';
import { useReturn } from '../../ui/pages/useReturn';
import type { ScreenProps } from '../../ui/screen';
import { openActivity } from './activity';
import { SkeletonFeed } from './CoverPage';
import { FeedsPage } from './FeedsPage';
import { PublishButton } from './PublishButton';
import { followTopic } from './rows';

const { GAMBIT_NOT_EXIST } = CFG_ID.c_msgCode;

const hasActivity = ({ activityStatus, introEndTime = 0 }: TopicInfo): boolean =>
  !!activityStatus && Number(introEndTime) > ke.DATE.now();

/** The event of a topic. */
function Activity({ topic }: { topic: TopicInfo }): ReactNode {
  const { introStartTime, introEndTime = 0, activityIntro, guideIntro, activityImg } = topic;
  const open = (): void => {
    const { gambitId, gambitName, contentId, gameActivityId } = topic;
    const ad = { ad_id: gambitId, ad_type: '话题标签活动位', ad_name: guideIntro, post_id: contentId };
    G.biCommunity.event('click_square_banner', { ...ad, circle_id: gameActivityId, circle_name: gambitName });
    openActivity({ ...(topic as object), name: guideIntro });
  };
  const hasBanner = !!topic.actStartTime && Number(topic.actEndTime ?? 0) > ke.DATE.now();
  return (
    <View style={{ gap: du(8) }}>
      {!!introStartTime && (
        <Text style={SMALL}>
          {labelled(G.LANG.activity_time, `${formatDay(Number(introStartTime))} – ${formatDay(Number(introEndTime))}`)}
        </Text>
      )}
      {!!activityIntro && (
        <Text numberOfLines={2} style={SMALL}>
          {labelled(G.LANG.activity_intro, activityIntro)}
        </Text>
      )}
      {hasBanner && (
        <ButtonShell aria-label={guideIntro} style={BANNER} onPress={open}>
          <CacheImage source={{ uri: activityImg }} resizeMode="cover" style={PICTURE} />
          <Text numberOfLines={1} style={[SMALL, { flex: 1 }]}>
            {guideIntro}
          </Text>
          <Icon source="common_next" size={du(24)} color="#FFF" />
        </ButtonShell>
      )}
    </View>
  );
}

/** Here the filter of the feed will be. */
const FILTER = 64;

/** A topic's page with its posts. */
export default function TopicDetail({ route }: ScreenProps<{ gambitId: Id }>): ReactNode {
  const { gambitId } = route.params;
  const ask = () => getGambitDetail({ gambitId });
  const whileAsking = { gone: GAMBIT_NOT_EXIST, skeleton: <SkeletonFeed gap={FILTER} /> };
  const { data: topic, change, update, pending } = useAnswer(ask, whileAsking);
  const name = topic?.gambitName;
  useEffect(() => {
    if (!name) return;
    G.biCommunity.event('visit_topicorcircle', { topic_name: name, visit_type: '话题', topic_id: gambitId });
  }, [name, gambitId]);

  const count = (): void => update(ask().then(({ discussCount }) => ({ discussCount })));
  useReturn(count);
  useHear({
    PUBLISH_SUCCESS: count,
    fetch_visitor_post_list: count,
    UPDATE_POST_LIST_ITEM: ({ operation }) => {
      if (isEnd(operation)) count();
    },
    TOPIC_FOLLOW_CHANGED(told) {
      if (isSame(told.gambitId, gambitId)) change({ isFollow: told.isFollow });
    },
  });
  const hasEvent = !!topic && hasActivity(topic);
  const header = topic && (
    <View style={{ gap: du(24) }}>
      <View style={HEADER}>
        <Image source={topicSign(gambitId)} style={LOGO} />
        <View style={{ flex: 1 }}>
          <Text role="heading" numberOfLines={1} style={NAME}>
            {`#${name}`}
          </Text>
          <Text style={SMALL}>{postsAbout(topic)}</Text>
          {!!topic.creatorName && (
            <Text numberOfLines={1} style={SMALL}>
              {`${LABELS.createdBy} ${topic.creatorName}`}
            </Text>
          )}
        </View>
        <FollowButton isOnPicture isFollowing={!!topic.isFollow} onPress={() => followTopic(topic)} />
      </View>
      {hasEvent && <Activity topic={topic} />}
    </View>
  );
  return (
    <FeedsPage
      pageName="Topic"
      of={{ gambitId }}
      title={`#${name ?? ''}`}
      header={header}
      coverHeight={getStatusBarHeight() + du(hasEvent ? 500 : 320)}
      pending={pending}
    >
      {topic && <PublishButton topic={topic} from="TopicDetail" />}
    </FeedsPage>
  );
}
const HEADER = { ...row, gap: du(24) } as const;
const LOGO = { width: du(120), height: du(120), borderRadius: du(24) };
const NAME = { color: '#FFF', fontSize: du(36), lineHeight: du(50), fontWeight: '700' } as const;
const SMALL = { color: 'rgba(255,255,255,0.9)', fontSize: du(24), lineHeight: du(36) };
const BANNER = {
  ...row,
  gap: du(16),
  padding: du(12),
  borderRadius: du(16),
  backgroundColor: 'rgba(0,0,0,0.18)',
} as const;
const PICTURE = { width: du(54), height: du(54), borderRadius: du(10), overflow: 'hidden' } as const;
