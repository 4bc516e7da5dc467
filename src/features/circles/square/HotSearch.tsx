import { type ReactNode, useEffect, useState } from 'react';
import { isShortLang } from '../../../data/locale/LangAdapter';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { getHotSearch } from '../../../model/rest/services';
import { type Banner, CBtnShell, createEmitter, transformSize as du } from '../../../ui';
import { DUSK, VIOLET } from '../../../ui/colours';
import { pill, row } from '../../../ui/layout';
import { useBus } from '../../../ui/useBus';
import { TopicTag } from '../rows';

interface Hot {
  /** 0 a topic, anything else a circle. */
  type: number;
  relId: Id;
  topSearchName: string;
  gambitTypeName?: string;
}
const SQUARE = 2;
const TOPIC = 0;
/** In few words more of them fit. */
const most = (): number => (isShortLang() ? 7 : 4);

function open({ type, relId }: Hot): void {
  const isTopic = type === TOPIC;
  G.moduleMgr.navigate(isTopic ? 'TopicDetail' : 'CircleDetail', {
    param: isTopic ? { gambitId: relId } : { circleId: relId },
  });
  G.biCommunity.event('click_hot_zone', isTopic ? { topic_id: relId } : { circle_id: relId });
}

/** What people talk about now, and what there is to see. */
export function HotSearchHeader(): ReactNode {
  const [hot, setHot] = useState<readonly Hot[]>([]);
  const [banners] = useState(() =>
    createEmitter<{ bannerList: readonly Banner[] }>({ bannerList: G.adInfoMgr.getSortMbs(SQUARE) }),
  );
  const load = (): void => {
    getHotSearch<Hot[] | undefined>().then(
      (found) => setHot((found ?? []).slice(0, most())),
      () => {},
    );
    G.adInfoMgr.getList({ type: SQUARE }, () => banners.setData({ bannerList: G.adInfoMgr.getSortMbs(SQUARE) }));
  };
  // biome-ignore lint/correctness/useExhaustiveDependencies: at first; then the feed says when it has come anew.
  useEffect(load, []);
  useBus(['REFRESH_HOTSEARCH'], load);
  return (
    <View style={{ gap: du(16), paddingBottom: du(16) }}>
      <View style={ROWS}>
        {hot.map((entry) => (
          <CBtnShell
            key={entry.topSearchName}
            aria-label={entry.topSearchName}
            style={ENTRY}
            onPress={() => open(entry)}
          >
            <Image source={entry.type === TOPIC ? 'topic_icon2' : 'circle_icon'} style={ICON} />
            <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: du(27), color: DUSK }}>
              {entry.topSearchName}
            </Text>
            <TopicTag name={entry.gambitTypeName} />
          </CBtnShell>
        ))}
        <CBtnShell style={ENTRY} onPress={() => G.moduleMgr.navigate('Topic')}>
          <Text numberOfLines={1} style={{ fontSize: du(26), color: VIOLET }}>{`${G.LANG.more_hot_search} >`}</Text>
        </CBtnShell>
      </View>
      <G.CHome_Banner ctrl={banners} />
    </View>
  );
}
const ROWS = { ...row, flexWrap: 'wrap', gap: du(16), marginHorizontal: du(32), marginTop: du(20) } as const;
const ENTRY = {
  ...pill(60),
  flexDirection: 'row',
  gap: du(8),
  maxWidth: '100%',
  paddingHorizontal: du(22),
  backgroundColor: '#FFF',
} as const;
const ICON = { width: du(28), height: du(28) };
