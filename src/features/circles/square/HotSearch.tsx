/*
 * Draws a white panel of popular topics and circles, with a link to more, and the advertisements
 * below it. It starts with the topics and advertisements already at hand, then load asks for new
 * ones once, and again when REFRESH_HOTSEARCH or DAY_BEGAN is heard. Topics are kept in state,
 * while advertisements go through an emitter that the banners read.
 */
import { type ReactNode, Suspense, useState } from 'react';
import { isShortLang } from '../../../data/locale/LangAdapter';
import type { HotTopic } from '../../../data/requests/search';
import { G, ke } from '../../../framework';
import { Image, Text, useHear, View } from '../../../framework/rx';
import { AD_PLACE } from '../../../model/shared/AdInfoMgr';
import { type Banner, ButtonShell, createEmitter, du, TopicTag } from '../../../ui';
import { GREY_800, SOFT_GRADIENT, VIOLET_TEXT } from '../../../ui/colours';
import { topicSign } from '../../../ui/community/TopicTag';
import { centred, disc, row } from '../../../ui/layout';
import { useOnce } from '../../../ui/useOnce';
import { askHotTopics, knownTopics } from './preload';

/**
 * An entry with any other type is treated as a circle, both in its sign and in the page it opens.
 */
const TOPIC = 0;
/** In languages with short words, more entries fit. */
const most = (): number => (isShortLang() ? 7 : 4);

/**
 * relId is the id of a topic or of a circle, depending on type, so the parameter's name must
 * change along with the page.
 */
function open({ type, relId }: HotTopic): void {
  const isTopic = type === TOPIC;
  G.moduleMgr.push(isTopic ? 'TopicDetail' : 'CircleDetail', {
    param: isTopic ? { gambitId: relId } : { circleId: relId },
  });
  G.biCommunity.event('click_hot_zone', isTopic ? { topic_id: relId } : { circle_id: relId });
}

/** Popular topics, and advertisements. */
export function HotSearchHeader(): ReactNode {
  // The function itself is passed, so it runs for the first render only and the panel can begin
  // with topics that were loaded earlier.
  const [hot, setHot] = useState(knownTopics);
  // Made once, because the banners hold on to this object: new lists are put into it with setData
  // instead of replacing it.
  const [banners] = useState(() =>
    createEmitter<{ bannerList: readonly Banner[] }>({ bannerList: G.adInfoMgr.getSortMbs(AD_PLACE.square) }),
  );
  // The two requests are independent. If the topics fail, the present ones stay; the
  // advertisements are read back from the manager, in its order, once its callback runs.
  const load = (): void => {
    askHotTopics().then(setHot, ke.quietly);
    G.adInfoMgr.getList({ type: AD_PLACE.square }, () =>
      banners.setData({ bannerList: G.adInfoMgr.getSortMbs(AD_PLACE.square) }),
    );
  };
  // Later reloads follow the feed; a new day has other stars of yesterday.
  useOnce(load);
  useHear({ REFRESH_HOTSEARCH: load, DAY_BEGAN: load });
  return (
    <View style={{ gap: du(16), paddingBottom: du(16) }}>
      <View style={ROWS}>
        {hot.slice(0, most()).map((entry) => (
          <ButtonShell
            key={entry.topSearchName}
            aria-label={entry.topSearchName}
            style={entryStyle()}
            onPress={() => open(entry)}
          >
            {entry.type === TOPIC ? (
              <Image source={topicSign(entry.relId)} style={SIGN} />
            ) : (
              <Chip source="square_circle" />
            )}
            <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: du(30), color: GREY_800 }}>
              {entry.topSearchName}
            </Text>
            <TopicTag gambitTypeName={entry.gambitTypeName} />
          </ButtonShell>
        ))}
        <ButtonShell style={entryStyle()} onPress={() => G.moduleMgr.navigate('Topic')}>
          <Chip source="square_topic" />
          <Text
            numberOfLines={1}
            style={{ fontSize: du(28), color: VIOLET_TEXT }}
          >{`${G.LANG.more_hot_search} >`}</Text>
        </ButtonShell>
      </View>
      {/* The page must not wait for the code of the banners. */}
      <Suspense fallback={null}>
        <G.HomeBanners ctrl={banners} />
      </Suspense>
    </View>
  );
}

const Chip = ({ source }: { source: string }): ReactNode => (
  <View style={CHIP}>
    <Image source={source} tintColor="#FFF" style={{ width: du(24), height: du(24) }} />
  </View>
);

const SKY = SOFT_GRADIENT[0];
/**
 * The signs of topics and the chips of circles share this size, so the names beside them begin at
 * the same place.
 */
const SIGN = disc(40);
const CHIP = { ...centred, ...SIGN, backgroundColor: SKY } as const;
/**
 * Rows wrap by the width of the entries. With short words, 7 entries and the link fill 4 rows of
 * two; otherwise 4 entries and the link make 5 rows, 5 * 60 = 300 high.
 */
const ROWS = {
  ...row,
  flexWrap: 'wrap',
  marginHorizontal: du(32),
  marginTop: du(8),
  paddingHorizontal: du(28),
  paddingVertical: du(10),
  borderRadius: du(40),
  backgroundColor: '#FFF',
} as const;
/** Short words leave room for a second column. */
const entryStyle = () => ({ ...row, gap: du(20), width: isShortLang() ? '50%' : '100%', height: du(60) }) as const;
