import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { RefreshControl } from 'react-native';
import { RANKING } from '../../../data/config/rankings';
import { G, ke } from '../../../framework';
import { ScrollView, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import {
  ButtonShell,
  CacheImage,
  du,
  Failed,
  getBottomSpace,
  getSizeFromImgUrlByPattern,
  leaveToPage,
  SlotHeader,
  textColourOn,
} from '../../../ui';
import { centred, fill } from '../../../ui/layout';
import type { ScreenProps } from '../../../ui/screen';
import { shortenText } from '../../../ui/texts/shorten';
import { PODIUM, resolveTopThreeData } from '../widgets/rules';
import { Nobody, OwnBar, Row, STEPS, Step } from './people';
import { warnAbout } from './rules';

const SIDES = [RANKING.eventGivers, RANKING.eventReceivers] as const;
type Side = (typeof SIDES)[number];
const REFRESH_MS = 60_000;
const LONGEST_TITLE = 10;

type Pictures = Partial<
  Record<
    | 'head'
    | 'ruleEntry'
    | 'rule'
    | 'giftTop3'
    | 'leftTab'
    | 'rightTab'
    | 'sendIcon'
    | 'giftIcon'
    | 'defaultIcon'
    | 'accInfo',
    string
  >
>;
type Colours = Partial<
  Record<'pageBgColor' | 'partStrokeColor' | 'partBgColor' | 'positionBgColor' | 'userColor' | 'partColor', string>
>;
interface Params {
  listActivityId?: Id;
  colorConfig?: Colours;
  pictureConfigObj?: Pictures;
  activityTitle?: string;
}

interface Standings {
  rows: RankingItemCtrl[];
  own?: RankingItemCtrl;
}
/** All events share one record for each side: only after an answer does it hold what this page has asked for. */
function standingsOf(type: Side): Standings {
  const list = G.rankingMgr.getLast({ type });
  return { rows: list?.getItemCtrlList() ?? [], own: list?.getSelfItemCtrl() };
}

/** Loads both lists, and reloads them every minute. */
function useLists(activeId: Id | undefined) {
  const [lists, setLists] = useState<Partial<Record<Side, Standings>>>({});
  const [isLoading, setLoading] = useState(false);
  /** Why each list has failed; unknown until both have been answered. */
  const [failures, setFailures] = useState<readonly (number | string | undefined)[]>();
  const load = useCallback(
    (isRepeat = false) => {
      const answers = SIDES.map(
        (rankType) =>
          new Promise<number | string | undefined>((resolve) =>
            G.rankingMgr.partyActiveRanking(
              { activeId, rankType },
              () => {
                // Each list is shown as soon as it arrives.
                setLists((others) => ({ ...others, [rankType]: standingsOf(rankType) }));
                resolve(undefined);
              },
              (error) => {
                if (isRepeat) ke.quietly(error);
                resolve(leaveToPage(error));
              },
            ),
          ),
      );
      void Promise.all(answers).then((codes) => {
        setLoading(false);
        setFailures(codes);
      });
    },
    [activeId],
  );
  useEffect(() => {
    warnAbout(G.partyInfoCtrl.data);
    load();
    const timer = ke.setInterval(() => load(true), REFRESH_MS);
    return () => ke.clearInterval(timer);
  }, [load]);
  const refresh = () => {
    setLoading(true);
    load();
  };
  const code = failures?.find((reason) => reason !== undefined);
  return { lists, isLoading, hasFailed: code !== undefined, code, refresh };
}

interface SidesProps {
  side: 0 | 1;
  choose: (side: 0 | 1) => void;
  pictures: Pictures;
  colour: string;
}
/** The event may provide a picture for each state of the tabs, including their titles. */
const Sides = ({ side, choose, pictures: { leftTab, rightTab }, colour }: SidesProps): ReactNode => (
  <View role="tablist" style={TABS}>
    {!!leftTab && <CacheImage source={{ uri: side ? rightTab : leftTab }} resizeMode="contain" style={fill} />}
    {SIDES.map((type, index) => {
      const name = index ? G.LANG.popularity_list : G.LANG.rich_list;
      return (
        <ButtonShell
          key={type}
          role="tab"
          aria-label={name}
          aria-selected={index === side}
          activeOpacity={1}
          style={[centred, { flex: 1 }]}
          onPress={() => choose(index ? 1 : 0)}
        >
          {!leftTab && (
            <Text style={{ color: colour, fontSize: du(30), fontWeight: index === side ? '700' : '400' }}>{name}</Text>
          )}
        </ButtonShell>
      );
    })}
  </View>
);

/** An event with rankings of the top givers and the top receivers. */
export default function ListActivityTemplate({ route }: ScreenProps<Params>): ReactNode {
  const { listActivityId: activeId, colorConfig = {}, pictureConfigObj: pictures = {}, ...params } = route.params;
  const [side, setSide] = useState<0 | 1>(0);
  const { lists, isLoading, hasFailed, code, refresh } = useLists(activeId);
  const ground = colorConfig.pageBgColor || '#3B3190';
  const onGround = textColourOn([ground]);
  const colour = colorConfig.userColor || '#FFF';
  const look = { colour, figures: colorConfig.partColor || colour, icon: side ? pictures.giftIcon : pictures.sendIcon };
  const list = lists[SIDES[side]];
  const rows = list?.rows ?? [];
  const head = getSizeFromImgUrlByPattern(pictures.head ?? '');
  const openRules = () => G.moduleMgr.push('RulesPage', { param: { rule: pictures.rule } });
  return (
    <View style={{ flex: 1, backgroundColor: ground }}>
      <SlotHeader
        bgColor={ground}
        darkTheme={onGround === '#FFFFFF'}
        titleStyle={{ color: onGround }}
        center={shortenText(params.activityTitle ?? '', LONGEST_TITLE)}
      />
      <ScrollView
        showsVerticalScrollIndicator={false}
        refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
        contentContainerStyle={{ paddingBottom: du(72) + getBottomSpace() }}
      >
        {!!pictures.head && (
          <CacheImage source={{ uri: pictures.head }} style={{ width: du(head.width), height: du(head.height) }} />
        )}
        <View style={SQUARE}>
          {!!pictures.giftTop3 && <CacheImage source={{ uri: pictures.giftTop3 }} resizeMode="cover" style={fill} />}
          <Sides side={side} choose={setSide} pictures={pictures} colour={colour} />
          <View style={PODIUM_ROW}>
            {resolveTopThreeData(rows).map((row, at) => (
              <Step key={STEPS[at]} {...look} row={row} step={STEPS[at]} isKnown={!!list} />
            ))}
          </View>
        </View>
        <View style={[PANEL, { backgroundColor: colorConfig.partStrokeColor }]}>
          <View style={[PART, { backgroundColor: colorConfig.partBgColor }]}>
            {rows.slice(PODIUM).map((row) => (
              <Row key={String(row.accountId)} {...look} row={row} ground={colorConfig.positionBgColor} />
            ))}
            {list && rows.length <= PODIUM && <Nobody picture={pictures.defaultIcon} />}
            {!list && hasFailed && (
              <View style={LIGHT}>
                <Failed code={code} retry={refresh} />
              </View>
            )}
          </View>
        </View>
        {!!pictures.ruleEntry && (
          <ButtonShell aria-label={G.LANG.gradient_rule} style={RULES} onPress={openRules}>
            <CacheImage source={{ uri: pictures.ruleEntry }} style={{ width: du(56), height: du(130) }} />
          </ButtonShell>
        )}
      </ScrollView>
      {list && <OwnBar own={list.own} ground={pictures.accInfo} icon={look.icon} />}
    </View>
  );
}

/** At least as high as its picture, which ends in the colour of the page. */
const SQUARE = { minHeight: du(554) };
const TABS = { flexDirection: 'row', height: du(120), marginHorizontal: du(32) } as const;
const PODIUM_ROW = {
  flexDirection: 'row',
  alignItems: 'flex-end',
  gap: du(12),
  paddingHorizontal: du(32),
  paddingTop: du(36),
} as const;
/** Covers the feet of the podium. */
const PANEL = { marginHorizontal: du(20), marginTop: du(-24), padding: du(3), borderRadius: du(36) };
const PART = { borderRadius: du(33), paddingVertical: du(8) };
/** A light background for dark text, on any event's background. */
const LIGHT = { margin: du(20), paddingBottom: du(40), borderRadius: du(24), backgroundColor: 'rgba(255,255,255,0.8)' };
const RULES = { position: 'absolute', right: 0, top: du(200) } as const;
