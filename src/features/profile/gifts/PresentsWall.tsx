import type { ReactNode } from 'react';
import type { RecordOf } from '../../../data/records';
import { G } from '../../../framework';
import { Image, ImageBackground, ScrollView, Text, View } from '../../../framework/rx';
import { isOwnId } from '../../../model/account/own';
import { type Id, isSame } from '../../../model/ids';
import {
  ButtonShell,
  CacheImage,
  du,
  FramedAvatar,
  FrameOnFace,
  getBottomSpace,
  Icon,
  type ShownUser,
  Tabs,
  useAnswer,
  Waiting,
} from '../../../ui';
import { DARK_TRACK, LILAC_BACKGROUND } from '../../../ui/colours';
import { UNDERLINED } from '../../../ui/headers/TabMark';
import { centred, covering, row } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import { GiftsPage } from './GiftsPage';
import { givenPicture, shareLit } from './pictures';

type Gift = RecordOf<'IGiftWall'>;

interface Params {
  /** The wall's owner; by default the user. */
  useId?: Id;
  userImg?: string;
  headFrame?: Id;
  /** The id of a game character, for its wall. */
  roleId?: Id;
  roleImage?: string;
}

const CLASSIC = 1;
const RARE = 2;
const FRAME = 4;

interface Wall {
  gifts: readonly Gift[];
  lit: number;
  total: number;
}

/** Copies everything, as requests for other walls change the shared records. */
const ask = ({ roleId, useId }: Params): Promise<Wall> =>
  new Promise((take, fail) => {
    const wall = roleId ? G.guardGiftWallMgr : G.giftWallMgr;
    const all = (): Wall => {
      const gifts = [RARE, CLASSIC].flatMap((type) => wall.getSortMbs({ type }).map(({ data }) => ({ ...data })));
      const { litGiftCount = 0, giftTotal = 0 } = G.dataInfoCtrl.data;
      return { gifts, lit: litGiftCount, total: giftTotal };
    };
    if (roleId) G.guardGiftWallMgr.receiveList({ roleId }, () => take(all()), fail);
    else G.giftWallMgr.receiveList({ userId: useId ?? '' }, () => take(all()), fail);
  });

const isOwnWall = ({ useId, roleImage }: Params): boolean => !roleImage && (!useId || isOwnId(useId));
function ownerOf(params: Params): ShownUser {
  if (isOwnWall(params)) return G.accCtrl.accountInfoCtrl as ShownUser;
  const { useId: accountId, roleImage, userImg, headFrame } = params;
  return { accountId, headImage: roleImage ?? userImg, headFrame };
}

/** The wall's owner, and how many gifts are lit as soon as that is known. */
function Owner({ wall, ...params }: Params & { wall?: Wall }): ReactNode {
  const { roleImage } = params;
  const openDetails = (): void => {
    G.biCommunity.event('giftwall_click', { click_type: '礼物明细' });
    G.biCommunity.event('visit_giftwall', { giftwall_position: '我页' });
    G.moduleMgr.push('PresentsList');
  };
  return (
    <View style={CARD}>
      <Image source="hp_lwq_pfw" resizeMode="contain" style={DECORATION} />
      {roleImage ? (
        <CacheImage source={{ uri: roleImage }} resizeMode="cover" style={ROLE} />
      ) : (
        <FramedAvatar data={ownerOf(params)} size={140} disShowVoiceRoomState disableOnPress />
      )}
      <View style={{ flex: 1, gap: du(16) }}>
        <Text style={COUNT}>
          {`${G.LANG.giftwall_unlock} ${wall?.lit ?? '–'}`}
          {wall && <Text style={{ color: 'rgba(255,255,255,0.6)' }}>{`/${wall.total}`}</Text>}
        </Text>
        <View style={TRACK}>
          <View style={[FILL, { width: `${shareLit(wall?.lit, wall?.total)}%` }]} />
        </View>
        {isOwnWall(params) && (
          <ButtonShell style={DETAILS} onPress={openDetails}>
            <Text style={{ fontSize: du(24), color: '#FFF' }}>{G.LANG.giftwall_unlock_title}</Text>
            <Icon source="common_next" size={du(22)} color="#FFF" />
          </ButtonShell>
        )}
      </View>
    </View>
  );
}

function Cell({ id = '', itemType, isLit, isNew, count, name, owner }: Gift & { owner: ShownUser }): ReactNode {
  return (
    <View accessible role="img" aria-label={`${name} ${count || ''}`} style={CELL}>
      <View style={[BOX, !!isLit && { backgroundColor: 'rgba(200,182,255,0.45)' }]}>
        {itemType === FRAME ? (
          <FrameOnFace frame={id} size={140} user={owner} isFaint={!isLit} />
        ) : (
          <Image source={givenPicture(id, itemType)} resizeMode="contain" style={PICTURE} />
        )}
        {!!count && <Text style={TIMES}>{`x${count}`}</Text>}
        {!isLit && <View style={COVER} />}
        {!!isNew && (
          <ImageBackground source="hp_lwq_new" resizeMode="contain" style={NEW}>
            <Text style={{ fontSize: du(18), fontWeight: '600', color: '#FFF' }}>NEW</Text>
          </ImageBackground>
        )}
      </View>
      {G.appInfo.isCN && (
        <Text numberOfLines={1} style={[NAME, { opacity: isLit ? 1 : 0.6 }]}>
          {name}
        </Text>
      )}
    </View>
  );
}

interface SectionProps {
  title: string;
  gifts: readonly Gift[];
  owner: ShownUser;
}
function Section({ title, gifts, owner }: SectionProps): ReactNode {
  const lit = gifts.filter(({ isLit }) => isLit).length;
  return (
    <View style={{ marginBottom: du(32) }}>
      <View style={HEADING}>
        <View style={LINE} />
        <Text role="heading" style={{ fontSize: du(28), fontWeight: '600', color: '#FFF' }}>
          {`${title} (${lit} / ${gifts.length})`}
        </Text>
        <View style={LINE} />
      </View>
      <View style={GRID}>
        {gifts.map((gift) => (
          <Cell key={String(gift.id)} {...gift} owner={owner} />
        ))}
      </View>
    </View>
  );
}

/** All gifts that a user has received or can still receive. */
export default function PresentsWall({ route }: ScreenProps<Params>): ReactNode {
  const params = route.params;
  const { data: wall, pending, hasFailed } = useAnswer(() => ask(params), { skeleton: <Waiting color="#FFF" /> });
  const { LANG } = G;
  const owner = ownerOf(params);
  const tabs = [
    { key: 'gift', title: LANG.party_gift, group: 1, sections: [LANG.giftwall_rare, LANG.giftwall_classic] },
    {
      key: 'dress',
      title: LANG.party_dressup,
      group: 2,
      sections: [LANG.rare_head_portrait, LANG.classics_head_portrait],
    },
  ];
  return (
    <GiftsPage title={LANG.mine_giftwall}>
      <Owner {...params} wall={wall} />
      <Tabs
        routes={tabs}
        tabBarStyle={{ backgroundColor: 'transparent' }}
        tabItemStyle={{ width: du(375) }}
        {...UNDERLINED}
        activeTitle={[UNDERLINED.activeTitle, { color: '#FFF' }]}
        inactiveTitle={[UNDERLINED.inactiveTitle, { color: 'rgba(255,255,255,0.6)' }]}
        renderOnpress={(all, index) => G.biCommunity.event('giftwall_click', { click_type: all[index]?.title })}
        renderScene={({ route: { group, sections } }) => (
          <ScrollView contentContainerStyle={LIST} showsVerticalScrollIndicator={false}>
            {pending && <View style={hasFailed && FAILED}>{pending}</View>}
            {wall &&
              [RARE, CLASSIC].map((quality, index) => (
                <Section
                  key={quality}
                  owner={owner}
                  title={sections[index] ?? ''}
                  gifts={wall.gifts.filter((gift) => isSame(gift.giftGroup, group) && gift.quality === quality)}
                />
              ))}
          </ScrollView>
        )}
      />
    </GiftsPage>
  );
}

/** A light background for dark text. */
const FAILED = { borderRadius: du(28), backgroundColor: LILAC_BACKGROUND } as const;
const CARD = {
  ...row,
  gap: du(32),
  margin: du(32),
  padding: du(32),
  borderRadius: du(28),
  backgroundColor: 'rgba(255,255,255,0.14)',
  overflow: 'hidden',
} as const;
/** In the free corner above the progress bar. */
const DECORATION = {
  position: 'absolute',
  right: du(24),
  top: du(16),
  width: du(80),
  height: du(80),
  opacity: 0.5,
} as const;
const ROLE = { width: du(140), height: du(140), borderRadius: du(70), overflow: 'hidden' } as const;
const COUNT = { fontSize: du(32), fontWeight: '600', color: '#FFF' } as const;
const TRACK = { height: du(8), borderRadius: du(4), backgroundColor: DARK_TRACK };
const FILL = { height: '100%', borderRadius: du(4), backgroundColor: '#FFE27A' } as const;
const DETAILS = { ...row, alignSelf: 'flex-start', gap: du(8) } as const;
const LIST = { padding: du(32), paddingBottom: du(60) + getBottomSpace() };
const HEADING = {
  ...centred,
  flexDirection: 'row',
  gap: du(20),
  marginBottom: du(24),
} as const;
const LINE = { width: du(80), height: 1, backgroundColor: 'rgba(255,255,255,0.3)' };
/** Wider than the page's content, so that the outer boxes, which are narrower than their cells, stand at its edges. */
const GRID = { flexDirection: 'row', flexWrap: 'wrap', marginHorizontal: du(-16) } as const;
const CELL = { width: '25%', alignItems: 'center', marginBottom: du(20) } as const;
const BOX = {
  width: du(148),
  height: du(148),
  ...centred,
  borderRadius: du(20),
  backgroundColor: 'rgba(255,255,255,0.1)',
  overflow: 'hidden',
} as const;
const PICTURE = { width: du(104), height: du(104) };
/** Locked gifts stay recognisable. */
const COVER = { ...covering, backgroundColor: 'rgba(84,70,150,0.6)' } as const;
const TIMES = { position: 'absolute', right: du(10), bottom: du(6), fontSize: du(22), color: '#FFF' } as const;
const NEW = { position: 'absolute', top: 0, right: 0, width: du(56), height: du(30), ...centred } as const;
const NAME = { marginTop: du(8), paddingHorizontal: du(4), fontSize: du(22), color: '#FFF' };
