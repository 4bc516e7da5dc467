import { type ReactNode, useState } from 'react';
import { isShortLang } from '../../../data/locale/LangAdapter';
import { G, ke } from '../../../framework';
import { Image, ScrollView, Text, useHear, View } from '../../../framework/rx';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';
import { type Banner, ButtonShell, createEmitter, du, TopicTag, topicSign } from '../../../ui';
import { GREY_800, SOFT_GRADIENT, VIOLET_TEXT } from '../../../ui/colours';
import { centred, disc, pill, row } from '../../../ui/layout';
import { useOnce } from '../../../ui/useOnce';
import { askHotTopics, type HotTopic, knownTopics } from './preload';

const TOPIC = 0;
/** In languages with short words, more entries fit. */
const most = (): number => (isShortLang() ? 7 : 4);

function open({ type, relId }: HotTopic): void {
  const isTopic = type === TOPIC;
  G.moduleMgr.navigate(isTopic ? 'TopicDetail' : 'CircleDetail', {
    param: isTopic ? { gambitId: relId } : { circleId: relId },
  });
  G.biCommunity.event('click_hot_zone', isTopic ? { topic_id: relId } : { circle_id: relId });
}

/** Popular topics, and advertisements. */
export function HotSearchHeader(): ReactNode {
  const [hot, setHot] = useState(knownTopics);
  const [banners] = useState(() =>
    createEmitter<{ bannerList: readonly Banner[] }>({ bannerList: G.adInfoMgr.getSortMbs(AD_PLACE.square) }),
  );
  const load = (): void => {
    askHotTopics().then(setHot, ke.quietly);
    G.adInfoMgr.getList({ type: AD_PLACE.square }, () =>
      banners.setData({ bannerList: G.adInfoMgr.getSortMbs(AD_PLACE.square) }),
    );
  };
  // Later reloads follow the feed.
  useOnce(load);
  useHear({ REFRESH_HOTSEARCH: load });
  return (
    <View style={{ gap: du(16), paddingBottom: du(16) }}>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={STRIP}>
        {hot.slice(0, most()).map((entry) => (
          <ButtonShell
            key={entry.topSearchName}
            aria-label={entry.topSearchName}
            style={ENTRY}
            onPress={() => open(entry)}
          >
            {entry.type === TOPIC ? (
              <Image source={topicSign(entry.relId)} style={disc(56)} />
            ) : (
              <View style={CIRCLE}>
                <Image source="square_circle" tintColor="#FFF" style={{ width: du(32), height: du(32) }} />
              </View>
            )}
            <Text numberOfLines={1} style={NAME}>
              {entry.topSearchName}
            </Text>
            <TopicTag gambitTypeName={entry.gambitTypeName} />
          </ButtonShell>
        ))}
        <ButtonShell style={[ENTRY, { paddingLeft: ENTRY.paddingRight }]} onPress={() => G.moduleMgr.navigate('Topic')}>
          <Text numberOfLines={1} style={[NAME, { color: VIOLET_TEXT }]}>{`${G.LANG.more_hot_search} >`}</Text>
        </ButtonShell>
      </ScrollView>
      <G.CHome_Banner ctrl={banners} />
    </View>
  );
}

const STRIP = { gap: du(16), paddingHorizontal: du(32), paddingVertical: du(8) } as const;
const ENTRY = {
  ...pill(76),
  ...row,
  gap: du(12),
  paddingLeft: du(10),
  paddingRight: du(26),
  backgroundColor: '#FFF',
} as const;
const CIRCLE = { ...centred, ...disc(56), backgroundColor: SOFT_GRADIENT[0] } as const;
const NAME = { fontSize: du(28), fontWeight: '500', color: GREY_800 } as const;
