import { type ReactNode, useRef } from 'react';
import { timeFormat } from '../../../data/locale/times';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { AnimationAdapter, du, Empty, Failed, type FetchPage, PagedList, type PagedListHandle } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { GiftsPage } from './GiftsPage';
import { giftAnimation, givenPicture } from './pictures';

type Receipt = RecordOf<'IGiftWallDetail'>;
interface Gain {
  itemId: number | string;
  price: number;
}
const PAGE_SIZE = 10;
const MOVES = 2;

const fetch: FetchPage<Receipt> = (currentPage, take, fail) => {
  const { giftWallDetailMgr } = G;
  giftWallDetailMgr.receiveList(
    { currentPage, pageSize: PAGE_SIZE },
    () => {
      const rows = giftWallDetailMgr.getSortMbs().map(({ data }) => ({ ...data }));
      take(rows, PAGE_SIZE);
    },
    fail,
  );
};

/** A received gift with its sender and rewards. */
function Row({ itemId = '', iconType, itemType, name, isHide, nickname, number, ...rest }: Receipt): ReactNode {
  const { LANG } = G;
  const told = ke.STR.placeholder(LANG.gift_notify_3, { nickname: '', num: number, gift: '' }).trim();
  return (
    <View style={ROW}>
      {iconType === MOVES ? (
        <AnimationAdapter source={giftAnimation(itemId, itemType)} scaleMode={1} repeatCount={-1} style={PICTURE} />
      ) : (
        <Image source={givenPicture(itemId, itemType)} resizeMode="contain" style={PICTURE} />
      )}
      <View style={{ flex: 1, gap: du(10) }}>
        <Text style={{ fontSize: du(28), lineHeight: du(40), color: '#FFF' }}>
          {isHide ? LANG.star_mystery_man : ke.isolated(nickname)}
          <Text style={{ color: SOFT }}>{` ${told} `}</Text>
          {`“${name}”`}
        </Text>
        <View style={{ flexDirection: 'row', gap: du(20) }}>
          {((rest.receiveItems ?? []) as readonly Gain[]).map(({ itemId: gain, price }) => (
            <View key={String(gain)} style={{ ...row, gap: du(6) }}>
              <Image source={`dy/item/${ke.STR.fill(gain, '00000')}.png`} style={{ width: du(28), height: du(28) }} />
              <Text style={{ fontSize: du(24), color: '#FFE27A' }}>{`+${price}`}</Text>
            </View>
          ))}
        </View>
        <Text style={{ fontSize: du(22), color: SOFT }}>{timeFormat(Number(rest.createTime))}</Text>
      </View>
    </View>
  );
}

/** All gifts that the user has received, latest first. */
export default function PresentsList(): ReactNode {
  const list = useRef<PagedListHandle<Receipt>>(null);
  return (
    <GiftsPage title={G.LANG.giftwall_unlock_title}>
      <PagedList<Receipt>
        ref={list}
        firstShowSpinner={false}
        onFetch={fetch}
        renderItem={({ item }) => <Row {...item} />}
        loadErrorView={(code) => (
          <View style={LIGHT}>
            <Failed code={code} retry={() => list.current?.onRefresh()} />
          </View>
        )}
        emptyView={() => <Empty text={G.LANG.no_gifts_yet} color={SOFT} />}
      />
    </GiftsPage>
  );
}
const SOFT = 'rgba(255,255,255,0.74)';
/** A light background for dark text. */
const LIGHT = { margin: du(32), paddingBottom: du(60), borderRadius: du(28), backgroundColor: LILAC_BACKGROUND };
const ROW = {
  ...row,
  gap: du(24),
  marginHorizontal: du(32),
  marginBottom: du(20),
  padding: du(20),
  borderRadius: du(24),
  backgroundColor: 'rgba(255,255,255,0.08)',
} as const;
const PICTURE = { width: du(120), height: du(120) };
