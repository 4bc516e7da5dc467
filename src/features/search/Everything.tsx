import { type ReactNode, useRef, useState } from 'react';
import type { CircleInfo } from '../../data/requests/circles';
import type { Found } from '../../data/requests/search';
import { G, ke } from '../../framework';
import { gradient, Image, Text, useHear, View } from '../../framework/rx';
import { type Id, isSame } from '../../model/ids';
import { searchCommon } from '../../model/rest/services';
import { ButtonShell, CacheImage, du, RowButton } from '../../ui';
import { MoreLink } from '../../ui/buttons/MoreLink';
import { GREY_550, GREY_900, VIOLET_BACKGROUND, VIOLET_TEXT } from '../../ui/colours';
import { pill, row, spread } from '../../ui/layout';
import { useReturn } from '../../ui/pages/useReturn';
import { shortenText } from '../../ui/texts/shorten';
import { afterJoining, enter, heatOf, openCircle } from './rows';

const ALL = 0;
const FROM_HERE = 3;
const RELATED = 4;
const LONGEST_WORD = 10;

interface EverythingProps {
  keyword: string;
  onMoreCircle?: () => void;
}
/** Matching circles and posts, followed by recommended posts. */
export function Everything({ keyword, onMoreCircle }: EverythingProps): ReactNode {
  const [circles, setCircles] = useState<readonly CircleInfo[]>();
  const [isFound, setFound] = useState(true);
  /** The ids of the posts that are only recommended. */
  const recommended = useRef<readonly Id[]>([]);
  const search = async (page: { currentPage?: number }): Promise<Found> => {
    const reply = await searchCommon({ ...page, keyword, type: ALL, sortType: 0 });
    return reply.data ?? reply;
  };
  const show = ({ circleList }: Found): void => setCircles(circleList?.data ?? []);
  const renew = () => void search({ currentPage: 1 }).then(show, ke.quietly);
  useReturn(renew);
  useHear({
    CircleJoinedStatusChanged: (told) => {
      setCircles((known) => known?.map((circle) => afterJoining(circle, told)));
      // Members count for the circle's heat.
      renew();
    },
  });
  const ask = async (page: { currentPage?: number }) => {
    const reply = await search(page);
    const { postList = [], recommendPostList = [] } = reply;
    if (page.currentPage === 1) {
      recommended.current = [];
      show(reply);
      setFound(!reply.isEmpty);
    }
    recommended.current = [...recommended.current, ...recommendPostList.flatMap(({ id }) => id ?? [])];
    return [...postList, ...recommendPostList];
  };
  const headingOf = ({ id }: { id?: Id }): string =>
    recommended.current.some((one) => isSame(one, id)) ? G.LANG.recommend : G.LANG.trend;
  const [first, ...others] = circles ?? [];
  const header = circles && (
    <View style={{ gap: du(24), marginTop: du(16), marginBottom: du(24) }}>
      {!isFound && (
        <View style={[BOX, MISSING, { justifyContent: 'center' }]}>
          <Image source="empty_search" resizeMode="contain" style={PICTURE} />
          <Missing start={G.LANG.not_found} keyword={keyword} end={G.LANG.ref_content} />
        </View>
      )}
      {isFound && !first && <NoCircle keyword={keyword} />}
      {first && <BigCard circle={first} />}
      {!!others.length && <Related circles={others} onMore={onMoreCircle} />}
    </View>
  );
  return (
    <G.PostListView
      pageName="Search"
      getData={ask}
      refreshEnd={() => ke.send('REFRESH_HOTSEARCH')}
      header={header}
      headingOf={headingOf}
      emptyText={G.LANG.not_found_search}
    />
  );
}

interface MissingProps {
  start: string;
  keyword: string;
  end?: string;
}
const Missing = ({ start, keyword, end = '' }: MissingProps): ReactNode => (
  <Text style={{ flexShrink: 1, fontSize: du(27), lineHeight: du(40), color: GREY_550 }}>
    {`${start}“`}
    <Text style={{ color: '#FF3F26' }}>{shortenText(keyword.trim(), LONGEST_WORD)}</Text>
    {`”${end}`}
  </Text>
);

const NoCircle = ({ keyword }: { keyword: string }): ReactNode => (
  <View style={[BOX, MISSING]}>
    <View style={{ flex: 1, alignItems: 'flex-start', gap: du(20) }}>
      <Missing start={G.LANG.no_circle_for} keyword={keyword} />
      <ButtonShell style={CREATE} onPress={() => G.moduleMgr.push('CreateCircle')}>
        <Image source="ic_create_circle" style={{ width: du(32), height: du(32) }} />
        <Text style={{ fontSize: du(25), color: VIOLET_TEXT }}>{G.LANG.create_circle}</Text>
      </ButtonShell>
    </View>
    <Image source="empty_circle" resizeMode="contain" style={PICTURE} />
  </View>
);

function Cell({ circle }: { circle: CircleInfo }): ReactNode {
  const { name, icon, title } = circle;
  return (
    <ButtonShell aria-label={name} activeOpacity={1} style={CELL} onPress={() => openCircle(circle)}>
      <CacheImage source={{ uri: icon }} resizeMode="cover" style={LOGO} />
      <View style={{ flex: 1 }}>
        <Text numberOfLines={2} style={NAME}>
          {name}
        </Text>
        {!!title && (
          <Text numberOfLines={1} style={NOTE}>
            {title}
          </Text>
        )}
        <Text numberOfLines={1} style={NOTE}>
          {heatOf(circle)}
        </Text>
      </View>
    </ButtonShell>
  );
}

/** The best matching circle. */
const BigCard = ({ circle }: { circle: CircleInfo }): ReactNode => (
  <View style={[BOX, BEST, gradient(DAWN)]}>
    <View style={{ flex: 1 }}>
      <Cell circle={circle} />
    </View>
    <RowButton
      title={circle.isFollow ? G.LANG.look_circle : `+ ${G.LANG.join}`}
      isDone={!!circle.isFollow}
      onPress={() => enter(circle, FROM_HERE)}
    />
  </View>
);

const Related = ({ circles, onMore }: { circles: readonly CircleInfo[]; onMore?: () => void }): ReactNode => (
  <View style={[BOX, { gap: du(24) }]}>
    <View style={spread}>
      <Text role="heading" style={HEADING}>
        {G.LANG.ref_circle}
      </Text>
      {circles.length > RELATED && <MoreLink title={G.LANG.more} onPress={onMore} />}
    </View>
    <View style={GRID}>
      {circles.slice(0, RELATED).map((circle) => (
        <View key={circle.circleId} style={{ width: circles.length > 1 ? '48%' : '100%' }}>
          <Cell circle={circle} />
        </View>
      ))}
    </View>
  </View>
);

const DAWN = ['#E2E6FF', '#F6E8FF'] as const;
const BOX = { marginHorizontal: du(32), padding: du(24), borderRadius: du(32), backgroundColor: '#FFF' } as const;
const HEADING = { fontSize: du(32), fontWeight: '700', color: GREY_900 } as const;
const MISSING = { ...row, gap: du(20) } as const;
const PICTURE = { width: du(192), height: du(160) };
const CREATE = {
  ...pill(60),
  ...row,
  gap: du(10),
  paddingHorizontal: du(24),
  backgroundColor: VIOLET_BACKGROUND,
} as const;
const CELL = { ...row, gap: du(16) } as const;
const LOGO = {
  width: du(105),
  height: du(105),
  borderRadius: du(20),
  borderWidth: du(2),
  borderColor: '#FFF',
  overflow: 'hidden',
} as const;
const NAME = { fontSize: du(28), lineHeight: du(36), fontWeight: '600', color: GREY_900 } as const;
const NOTE = { fontSize: du(22), lineHeight: du(32), color: GREY_550 } as const;
const BEST = { ...row, gap: du(20) } as const;
const GRID = { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: du(24) } as const;
