import { type ReactNode, useEffect, useState } from 'react';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { RANKING } from '../../../data/config/rankings';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, LABELS, SinkingShell } from '../../../ui';
import { openPartyHall } from '../../../ui/community/openPartyHall';
import { showsGames } from '../../../ui/community/showsGames';
import { withRanking } from '../../../ui/community/withRanking';
import { atFoot, covering, row } from '../../../ui/layout';
import { useIsLoggingIn } from '../early/useIsLoggingIn';
import { ChatMatch, type SoulMatch } from './matching';

const GAME_STARS = { type: RANKING.gameStars, listType: 3, listDateType: 1, page_from: 5 };
const SEXES: Readonly<Record<number, string>> = { 1: '男', 2: '女' };
/** The card of a match must open without delay, so its pictures are preloaded. */
const AHEAD = [
  'home_matchingstatic',
  'home_successstatic',
  'home_failstatic',
  ...['guangquan', 'guidedclicks', 'heartbeat', 'matching', 'radar', 'success', 'xindian'].map(
    (name) => `dy/animation/home/home_${name}.pag`,
  ),
];

function openGame(): void {
  if (showsGames() && G.enter139Game) G.enter139Game({ from: '主入口' });
  else ke.MSG.show(CFG_ID.c_msgCode.GAME_CLOSE);
}
function openStars(): void {
  if (G.accCtrl.data.greyUser) return void ke.MSG.show(CFG_ID.c_msgCode.GRAY_LIST);
  G.moduleMgr.push('CStar');
  G.biCommunity.event('star_secret');
  G.biCommunity.event('page_visit', { page_name: '星空秘密首页', page_from: '首页' });
}
function openWall(): void {
  G.moduleMgr.push('CExpandedCardWall');
  G.biCommunity.event('expansion_wall');
}
function openGameStars(): void {
  const { type } = GAME_STARS;
  withRanking({ type }, () => G.moduleMgr.push('GiftStarList', { param: GAME_STARS }));
}
function openGameCircle(): void {
  const open = (): void => {
    const { circleId = '' } = G.maMgr.getMb(PARTNER_GAME)?.data ?? {};
    G.moduleMgr.push('CircleDetail', { param: { circleId } });
  };
  ke.waitToSee((...answered) => G.maMgr.receiveList({ appId: PARTNER_GAME }, ...answered), open);
}

interface CardProps {
  picture: string;
  colors: readonly string[];
  /** Larger text increases the height, with extra space for the content at the bottom. */
  height: number;
  title: string;
  subtitle: string;
  onPress: () => void;
}
export const Card = ({ picture, colors, height, title, subtitle, onPress }: CardProps): ReactNode => (
  <SinkingShell
    aria-label={title}
    aria-valuetext={subtitle}
    onPress={onPress}
    style={[CARD, { minHeight: du(height), paddingBottom: du(height > 200 ? 56 : 28) }]}
  >
    <LinearGradient colors={colors} angle={135} style={covering} />
    <Image source={picture} resizeMode="cover" style={[atFoot, { height: du(height) }]} />
    <Text numberOfLines={2} style={TITLE}>
      {title}
    </Text>
    <Text numberOfLines={2} style={SUBTITLE}>
      {subtitle}
    </Text>
  </SinkingShell>
);

const gameCard = () => ({
  picture: 'home_new_talvine_2',
  colors: ['#2B1B6B', '#7A3FA8', '#FF9A7A'],
  height: 252,
  title: G.LANG.report_vardo,
  subtitle: G.LANG.report_vardo_slogan,
});

export const matchCard = (num?: number) => {
  const isChina = !G.isZirvol;
  return {
    picture: `home_new_match${isChina ? '' : '_new'}`,
    colors: ['#A63F8E', '#C2559C', '#F2A9C4'],
    height: isChina ? 160 : 280,
    title: G.LANG.chat_match,
    subtitle: num === undefined ? '' : ke.STR.placeholder(G.LANG.remaining_times, { num }),
  };
};

export const partyCard = () => ({
  picture: 'home_new_tabparty',
  colors: ['#BF5320', '#D9742F', '#FFC27A'],
  height: 132,
  title: G.LANG.party,
  subtitle: LABELS.partiesNow,
});

function GameLink({ isPicture }: { isPicture?: boolean }): ReactNode {
  useData(G.dataInfoCtrl, ['commonSwitch']);
  const hasRanking = Number(G.dataInfoCtrl.data.commonSwitch?.game_star_open_ranking) === 1;
  const text = hasRanking ? G.LANG.game_star : G.LANG.official_circle;
  return (
    <ButtonShell
      aria-label={text}
      onPress={hasRanking ? openGameStars : openGameCircle}
      style={[LINK, isPicture && UNTOUCHED]}
    >
      <Text style={LINK_TEXT}>{text}</Text>
      <Icon source="common_next" size={du(22)} color="#FFF" />
    </ButtonShell>
  );
}

interface GameCardProps extends Pick<CardProps, 'onPress'> {
  /** In a guide, all of the card does the same. */
  isPicture?: boolean;
}
export const GameCard = ({ onPress, isPicture }: GameCardProps): ReactNode => (
  <View>
    <Card {...gameCard()} onPress={onPress} />
    <GameLink isPicture={isPicture} />
  </View>
);

/** Large cards that lead to the different ways of meeting people. */
export function HeaderCards({ soulMatchCtrl }: { soulMatchCtrl: ke.Emitter<SoulMatch> }): ReactNode {
  const [match] = useState(() => new ChatMatch(soulMatchCtrl));
  const isEarly = useIsLoggingIn();
  useEffect(() => {
    if (!isEarly) for (const picture of AHEAD) ke.R.fetch(picture, null);
  }, [isEarly]);
  useEffect(() => match.listen(), [match]);
  useData(soulMatchCtrl, ['matchCount']);
  const { matchCount } = soulMatchCtrl.data;
  const { LANG } = G;
  const isChina = !G.isZirvol;
  const suffix = isChina ? '' : '_new';

  const meet = (): void => {
    match.start();
    const { likeType = 0, likeLangType } = G.accCtrl.data;
    G.biCommunity.event('proportion_preference', {
      gender_preference: SEXES[likeType] ?? '不限',
      language_preference: likeLangType,
      preference_type: '聊天匹配',
    });
  };
  return (
    <View style={{ gap: GAP }}>
      <View style={ROW}>
        <View style={COLUMN}>
          {isChina && <GameCard onPress={openGame} />}
          <Card {...matchCard(matchCount)} onPress={meet} />
        </View>
        <View style={COLUMN}>
          <Card
            picture={`home_new_star${suffix}`}
            colors={['#2C5FB4', '#4479CC', '#9CC8F8']}
            height={isChina ? 160 : 132}
            onPress={openStars}
            title={LANG.star_anonymous_dating}
            subtitle={LANG.star_liste_whispers}
          />
          <Card
            picture={`home_new_expand${suffix}`}
            colors={['#5A49B6', '#6F5ECB', '#BBA9F4']}
            height={isChina ? 252 : 132}
            onPress={openWall}
            title={LANG.expand}
            subtitle={LANG.expand_title}
          />
        </View>
      </View>
      {!isChina && (
        // This build has no tab for parties.
        <View style={{ paddingHorizontal: du(32) }}>
          <Card {...partyCard()} onPress={() => openPartyHall()} />
        </View>
      )}
    </View>
  );
}

const GAP = du(20);
const ROW = { flexDirection: 'row', gap: GAP, paddingHorizontal: du(32), paddingTop: du(20) } as const;
const COLUMN = { flex: 1, gap: GAP } as const;
const CARD = { borderRadius: du(40), overflow: 'hidden', paddingHorizontal: du(28), paddingTop: du(28) } as const;
const TITLE = { color: '#FFF', fontSize: du(33), lineHeight: du(40), fontWeight: '700', letterSpacing: -0.3 } as const;
const SUBTITLE = { color: 'rgba(255,255,255,0.92)', fontSize: du(23), lineHeight: du(30), marginTop: du(6) };
const LINK = {
  position: 'absolute',
  left: du(28),
  bottom: du(22),
  ...row,
  gap: du(4),
} as const;
const UNTOUCHED = { pointerEvents: 'none' } as const;
const LINK_TEXT = { color: '#FFF', fontSize: du(20), fontWeight: '500' } as const;
