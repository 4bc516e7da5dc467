import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { FlatList as List } from 'react-native';
import { G, ke } from '../../../framework';
import { FlatList, Image, Text, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import type { GiftWallCtrl } from '../../../model/gifts/walls';
import {
  CBtnShell,
  CLevel_Medal,
  CLevel_Medal_Vosta,
  CSvg,
  transformSize as du,
  type ShownUser,
  useStickyList,
} from '../../../ui';

const SHOWN_GIFTS = 5;
const FRONT_GROUP = 1;
const FINE = 2;
const GIFT = 3;
const SHOWN_TAG = 1;

/** The best of what the person was given, and then what is still to be had. */
function frontGifts(): GiftWallCtrl[] {
  const front = (gifts: GiftWallCtrl[]) => gifts.filter(({ data }) => data.giftGroup === FRONT_GROUP);
  const lit = front(G.giftWallMgr.getSortMbs());
  const wanted = front(G.giftWallMgr.getSortMbs({ type: FINE })).filter(({ data }) => !data.count);
  return [...lit, ...wanted].slice(0, SHOWN_GIFTS);
}

function GiftWall({ accountId, userImg }: { accountId?: number | string; userImg: string }): ReactNode {
  const [gifts, setGifts] = useState<readonly GiftWallCtrl[]>([]);
  useEffect(() => {
    let isGone = false;
    const take = () => !isGone && setGifts(frontGifts());
    G.giftWallMgr.receiveList({ userId: accountId }, take, () => {});
    return () => {
      isGone = true;
    };
  }, [accountId]);
  if (!gifts.length) return null;
  const open = (): void => {
    G.biCommunity.event('giftwall_click', { click_type: '礼物' });
    G.biCommunity.event('visit_giftwall', { giftwall_position: '个人主页' });
    G.moduleMgr.navigate('PresentsWall', { param: { useId: accountId, userImg } });
  };
  return (
    <CBtnShell aria-label={G.LANG.mine_giftwall} style={BOX} onPress={open}>
      <View style={HEAD}>
        <Text style={TITLE}>{G.LANG.mine_giftwall}</Text>
        <CSvg source="common_next" size={du(28)} color="#8A8A9E" />
      </View>
      <View style={GIFTS}>
        {gifts.map(({ data: { id = '', itemType, count, name } }) => (
          <View key={id} style={{ alignItems: 'center', width: du(116), opacity: count ? 1 : 0.3 }}>
            <Image
              source={`dy/animation/${itemType === GIFT ? 'gift' : 'avatar'}/${ke.STR.fill(id, '00000')}.png`}
              style={{ width: du(96), height: du(96) }}
            />
            <Text numberOfLines={1} style={SMALL}>
              {count ? name : G.LANG.gift_wall_unlocked}
            </Text>
          </View>
        ))}
      </View>
    </CBtnShell>
  );
}

function Details({ person, isMine }: AboutProps): ReactNode {
  const account = person.accountInfoCtrl;
  const { accountId, headImage = '', wealthLvl, vostaLvl } = account.data;
  const tags = (person.data.userTags ?? []).filter(({ status }) => Number(status) === SHOWN_TAG);
  return (
    <View style={{ padding: du(24), gap: du(20), paddingBottom: du(240) }}>
      {tags.length > 0 && (
        <View style={[BOX, TAGS]}>
          {tags.map(({ id, tagName }) => (
            <Text key={String(id)} style={TAG}>
              {tagName}
            </Text>
          ))}
        </View>
      )}
      <GiftWall accountId={accountId} userImg={isMine ? '' : headImage} />
      <View style={BOX}>
        <Text style={TITLE}>{G.LANG.community_lv}</Text>
        <View style={[GIFTS, { justifyContent: 'flex-start', gap: du(24) }]}>
          {Number(wealthLvl) > 0 && <CLevel_Medal accountInfoCtrl={account as ShownUser} />}
          {Number(vostaLvl) > 0 && <CLevel_Medal_Vosta accountInfoCtrl={account as ShownUser} />}
          <Text style={SMALL}>{`Lv.${account.data.grade ?? 1}`}</Text>
        </View>
      </View>
    </View>
  );
}

interface AboutProps {
  person: PersonalInfoCtrl;
  isMine: boolean;
}
/** What the person has told of themselves, and what others have given them. */
export function About(props: AboutProps): ReactNode {
  const list = useRef<List<never>>(null);
  const sticky = useStickyList(list);
  return (
    <FlatList<never>
      {...sticky}
      ref={list}
      data={[]}
      renderItem={() => null}
      ListHeaderComponent={<Details {...props} />}
      showsVerticalScrollIndicator={false}
    />
  );
}

const BOX = { padding: du(28), borderRadius: du(24), backgroundColor: '#fff' } as const;
const HEAD = { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' } as const;
const TITLE = { fontSize: du(30), fontWeight: '700', color: '#222' } as const;
const GIFTS = {
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  marginTop: du(24),
} as const;
const SMALL = { fontSize: du(22), color: '#8A8A9E', marginTop: du(6) };
const TAGS = { flexDirection: 'row', flexWrap: 'wrap', gap: du(16) } as const;
const TAG = {
  fontSize: du(24),
  lineHeight: du(34),
  color: '#7F76E2',
  paddingHorizontal: du(20),
  paddingVertical: du(8),
  borderRadius: du(25),
  backgroundColor: '#F6F5FF',
  overflow: 'hidden',
} as const;
