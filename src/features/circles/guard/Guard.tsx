import { type ReactNode, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { RANKING } from '../../../data/config/rankings';
import type { GameRole } from '../../../data/requests/circles';
import { G } from '../../../framework';
import { LinearGradient, Text, View } from '../../../framework/rx';
import { type Id, isSame } from '../../../model/ids';
import {
  BackButton,
  ButtonShell,
  du,
  getStatusBarHeight,
  HelpIcon,
  PagedList,
  type PagedListHandle,
  pagesOf,
  useAnswer,
} from '../../../ui';
import { VIOLET } from '../../../ui/colours';
import { withRanking } from '../../../ui/community/withRanking';
import { LightStatusBar } from '../../../ui/device/LightStatusBar';
import { centred, fill, spread } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import { useOnce } from '../../../ui/useOnce';
import { GuardHintDialog } from './GuardHintDialog';
import { GuardedRole, LeadingRole } from './roles';

const HERE = 0;
const EVERYWHERE = 1;
const PAGE_SIZE = 20;
const ANY_CIRCLE = '1';

interface Category {
  categoryId: Id;
  categoryName: string;
}
interface CategoriesProps {
  all: readonly Category[];
  chosen?: Id;
  choose: (category: Id) => void;
}
const Categories = ({ all, chosen, choose }: CategoriesProps): ReactNode => (
  <View role="tablist" style={CATEGORIES}>
    {all.map(({ categoryId, categoryName }) => {
      const isOn = isSame(categoryId, chosen);
      return (
        <ButtonShell
          key={categoryId}
          role="tab"
          aria-selected={isOn}
          style={[CATEGORY, isOn && { backgroundColor: VIOLET, width: du(156) }]}
          onPress={() => choose(categoryId)}
        >
          <Text numberOfLines={1} style={{ color: '#FFF', fontSize: du(isOn ? 26 : 23) }}>
            {categoryName}
          </Text>
        </ButtonShell>
      );
    })}
  </View>
);

interface BarProps {
  tabs: readonly { at: number; title: string }[];
  place: number;
  show: (place: number) => void;
  explain: () => void;
}
const Bar = ({ tabs, place, show, explain, colour }: BarProps & { colour: string }): ReactNode => (
  <View style={BAR}>
    <BackButton icoColor={colour} />
    <View role="tablist" style={{ flexDirection: 'row', gap: du(44) }}>
      {tabs.map(({ at, title }) => {
        const isOn = at === place;
        return (
          <ButtonShell key={title} role="tab" aria-selected={isOn} onPress={() => show(at)}>
            <Text style={[{ color: colour }, isOn ? CHOSEN_TAB : OTHER_TAB]}>{title}</Text>
          </ButtonShell>
        );
      })}
    </View>
    {/* It ends as far from the edge as in other headers. */}
    <HelpIcon size={du(38)} colors={colour} style={{ padding: du(27) }} onPress={explain} />
  </View>
);

/** Short, as neither version is readable while they mix, and short lists don't scroll far. */
const SCROLLED = 40;
/** White over the cover; a dark version on white fades in while scrolling. */
function Header({ offset, ...bar }: BarProps & { offset: Animated.Value }): ReactNode {
  const shown = offset.interpolate({ inputRange: [0, SCROLLED], outputRange: [0, 1], extrapolate: 'clamp' });
  return (
    <View style={{ position: 'absolute', top: 0, left: 0, right: 0 }}>
      <LinearGradient colors={['rgba(30,22,70,0.55)', 'rgba(30,22,70,0)']} angle={180}>
        <Bar {...bar} colour="#FFF" />
      </LinearGradient>
      <Animated.View aria-hidden style={[DARK, { opacity: shown }]}>
        <Bar {...bar} colour="#000" />
      </Animated.View>
    </View>
  );
}

/** The current points of the last opened character. */
function pointsNow(): number | undefined {
  const own = G.rankingMgr.getMbByType(RANKING.guardians)?.getSelfItemCtrl();
  return (own?.ext as { roleInfo?: GameRole } | undefined)?.roleInfo?.guardCount;
}

interface Params {
  circleId?: Id;
  type?: number;
  /** Set if the user came for a task and has no circle. */
  ps?: string;
}
/** A game's characters, ranked by the gifts with which users guard them. */
export default function Guard({ route }: ScreenProps<Params | undefined>): ReactNode {
  const { circleId, type, ps } = route.params ?? {};
  const isTask = ps === 'doTask';
  const [place, setPlace] = useState(type === EVERYWHERE || isTask ? EVERYWHERE : HERE);
  const [chosen, choose] = useState<Id>();
  const [isExplained, explain] = useState(false);
  const [offset] = useState(() => new Animated.Value(0));
  const [isOnCover, setOnCover] = useState(true);
  const scrolledTo = (y: number): void => {
    offset.setValue(y);
    setOnCover(y < SCROLLED / 2);
  };
  const { data: categories = [], pending } = useAnswer(async () =>
    circleId ? G.APIClient.getCategoryList(circleId) : undefined,
  );
  const category = chosen ?? categories[0]?.categoryId;
  const isHere = place === HERE;
  const report = (tab: number) =>
    circleId && G.biCommunity.event('click_guard', { circle_id: circleId, guard_tab_name: tab + 1 });
  useOnce(() => {
    report(place);
  });

  const ask = async (currentPage: number): Promise<readonly GameRole[] | undefined> => {
    if (isHere && !category) return [];
    const roles = { type: place, circleId: circleId ?? ANY_CIRCLE, roleCategoryId: category ?? '' };
    return G.APIClient.getGuardList({ ...roles, currentPage, pageSize: PAGE_SIZE });
  };
  const list = useRef<PagedListHandle<GameRole>>(null);
  const opened = useRef<GameRole>(undefined);
  // After giving something to a character, the ranking reloads.
  G.usePageFocus(() => {
    if (opened.current && pointsNow() !== opened.current.guardCount) list.current?.refreshWithOutAnimate();
    opened.current = undefined;
  });
  const open = (role: GameRole, isShowBool = false): void => {
    const { roleId } = role;
    opened.current = role;
    G.biCommunity.event('click_role', { circle_id: circleId, role_name: roleId, role_position: place + 1 });
    withRanking({ type: RANKING.guardians, roleId }, () =>
      G.moduleMgr.push('GuardRole', { param: { ...role, isShowBool } }),
    );
  };
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      {isOnCover && <LightStatusBar />}
      {isHere && pending ? (
        <View style={{ flex: 1, justifyContent: 'center' }}>{pending}</View>
      ) : (
        <PagedList<GameRole>
          ref={list}
          key={`${place} ${isHere ? category : ''}`}
          idOf={({ roleId }) => roleId}
          onFetch={pagesOf(ask, PAGE_SIZE)}
          allowRefresh={false}
          scrollEventThrottle={16}
          onScroll={({ nativeEvent }) => scrolledTo(nativeEvent.contentOffset.y)}
          renderItem={({ item, index }) =>
            index ? (
              <GuardedRole role={item} rank={index + 1} isHere={isHere} open={open} />
            ) : (
              <LeadingRole role={item} isHere={isHere} open={open}>
                {isHere && categories.length > 1 && <Categories all={categories} chosen={category} choose={choose} />}
              </LeadingRole>
            )
          }
        />
      )}
      <Header
        offset={offset}
        tabs={[
          ...(isTask ? [] : [{ at: HERE, title: G.LANG.circle_guard_this }]),
          { at: EVERYWHERE, title: G.LANG.circle_guard_all },
        ]}
        place={place}
        show={(at) => {
          report(at);
          setPlace(at);
          scrolledTo(0);
        }}
        explain={() => explain(true)}
      />
      <GuardHintDialog visible={isExplained} onClose={() => explain(false)} />
    </View>
  );
}

const CHOSEN_TAB = { fontSize: du(34), fontWeight: '700' } as const;
const OTHER_TAB = { fontSize: du(34), opacity: 0.7 };
const BAR = { ...spread, paddingTop: getStatusBarHeight() } as const;
const DARK = { ...fill, backgroundColor: '#FFF', pointerEvents: 'none' } as const;
const CATEGORIES = { position: 'absolute', left: 0, top: getStatusBarHeight() + du(130), gap: du(16) } as const;
const CATEGORY = {
  ...centred,
  width: du(130),
  height: du(56),
  borderTopRightRadius: du(28),
  borderBottomRightRadius: du(28),
  backgroundColor: 'rgba(30,22,70,0.5)',
} as const;
