import { type ReactNode, useEffect } from 'react';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { followTopic, getGambitDetail } from '../../model/rest/services';
import { transformSize as du } from '../../ui';
import { CoverButton, CoverPage, PublishButton } from './CoverPage';
import type { TopicInfo } from './records';
import { useRecord } from './useRecord';

const GONE = 901;

const FEEDS = [
  { key: 'new', title: 'newest', subName: 'New', catalogType: 1, told: '最新' },
  { key: 'hot', title: 'most_hot', subName: 'Hot', catalogType: 0, told: '最热' },
] as const;

/** One topic and everything that is said of it. */
export default function TopicDetail({ route }: ScreenProps): ReactNode {
  const { gambitId, onFollow } = route.params as { gambitId: number | string; onFollow?: () => void };
  const { record: topic, change, ...page } = useRecord(() => getGambitDetail<TopicInfo>({ gambitId }), GONE);
  const name = topic?.gambitName;
  useEffect(() => {
    if (!name) return;
    G.biCommunity.event('visit_topicorcircle', { topic_name: name, visit_type: '话题', topic_id: gambitId });
  }, [name, gambitId]);

  const follow = (): void => {
    followTopic(gambitId).then(
      () => {
        change({ isFollow: topic?.isFollow ? 0 : 1 });
        G.biCommunity.event('follow_topic');
        onFollow?.();
      },
      () => {},
    );
  };
  const publish = (): void => {
    const resumeData = { topic: [topic] };
    G.moduleMgr.navigate('Publish', { param: { type: 'image', content: '', resumeData, from: 'TopicDetail' } });
  };
  const { LANG } = G;
  const header = topic && (
    <View style={HEADER}>
      <Image source="topic_logo" style={LOGO} />
      <View style={{ flex: 1 }}>
        <Text role="heading" numberOfLines={1} style={NAME}>
          {`#${name}`}
        </Text>
        <Text style={SMALL}>{`${topic.discussCount ?? 0}  ${LANG.discuss}`}</Text>
        <Text style={SMALL}>{`${topic.creatorName ?? ''}  ${LANG.create}`}</Text>
      </View>
      <CoverButton title={topic.isFollow ? LANG.followed : LANG.follow} isQuiet={!!topic.isFollow} onPress={follow} />
    </View>
  );
  return (
    <CoverPage
      title={name && `#${name}`}
      header={header}
      hasFailed={page.hasFailed}
      onRetry={page.reload}
      tabs={FEEDS.map((feed) => ({ ...feed, title: LANG[feed.title] }))}
      onTab={({ told }) => G.biCommunity.event('click_topic_tab', { topic_tab_type: told })}
      renderTab={({ subName, catalogType }) => (
        <G.PostListView pageName="Topic" subName={subName} postParams={{ gambitId, catalogType, orderType: 2 }} />
      )}
    >
      {topic && <PublishButton title={LANG.join_discuss} onPress={publish} />}
    </CoverPage>
  );
}
const HEADER = { flexDirection: 'row', alignItems: 'center', gap: du(24) } as const;
const LOGO = { width: du(120), height: du(120), borderRadius: du(24) };
const NAME = { color: '#fff', fontSize: du(36), lineHeight: du(50), fontWeight: '700' } as const;
const SMALL = { color: 'rgba(255,255,255,0.9)', fontSize: du(24), lineHeight: du(36) };
