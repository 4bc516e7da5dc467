/*
 * Draws the first three of a star ranking as steps, with the winner raised in the middle. The list
 * passes through resolveTopThreeData, whose places are laid out from left to right; from then on
 * an index means a position on the screen, not a rank. Each step looks up its account by id and
 * shows either the user or a vacant place. Nothing here calls useData, so a change of ranking
 * shows when the parent redraws.
 */
import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { du, FramedAvatar, Icon, WealthMedal } from '../../../ui';
import { type Place, resolveTopThreeData } from '../widgets/rules';
import { Sex } from '../widgets/Sex';
import { vacant } from '../widgets/useRanking';
import { reportVisitor } from './Rows';
import { GAME, type StarProps, starOf } from './stars';

/** From the left: second, first, third. */
const STEPS = [
  { size: 116, colour: '#AFCAD4', crown: 'vosta_star_two' },
  { size: 184, colour: '#FFD464', crown: 'vosta_star_one' },
  { size: 116, colour: '#FFB880', crown: 'vosta_star_three' },
] as const;
/**
 * The index of the winner's step, which is higher and larger. It also serves as the fallback when
 * STEPS has no entry for an index.
 */
const MIDDLE = 1;
/**
 * Added to the diameter, so half of it shows on each side: 184 + 14 gives a disc of 198 with a rim
 * of 7 around the winner's picture.
 */
const RING = 14;

interface PodiumProps extends StarProps {
  data: readonly RankingItemCtrl[];
  isKnown?: boolean;
}
/**
 * Until isKnown is true, and also when it is left out, the row holds a minimum height. The flag
 * travels on to the steps, where it decides the words for a vacant place.
 */
const Steps = ({ data, ...shared }: PodiumProps & { isRealList: boolean }): ReactNode => (
  <View style={[ROW, !shared.isKnown && WAITING]}>
    {resolveTopThreeData(data).map((place, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: steps are identified by position.
      <StarStep key={index} {...shared} index={index} data={place} />
    ))}
  </View>
);
/**
 * The two podiums look alike; isRealList just selects today's or yesterday's number when a visit
 * to a profile is reported.
 */
export const TodayPodium = (props: PodiumProps): ReactNode => <Steps {...props} isRealList />;
export const YesterdayPodium = (props: PodiumProps): ReactNode => <Steps {...props} isRealList={false} />;

interface StepProps extends StarProps {
  index: number;
  data: Place;
  isKnown?: boolean;
  isRealList?: boolean;
}
/**
 * The margin makes the discs end at the same height, so that the names line up: crown 64 + disc
 * 198 is 262 in the middle, and 74 + 58 + 130 is also 262 at the sides. Change the sizes of
 * crowns, discs and margin together.
 */
export const StarStep = (props: StepProps): ReactNode => (
  <View style={{ flex: 1, alignItems: 'center', marginTop: props.index === MIDDLE ? 0 : du(74) }}>
    <StarStepHead {...props} />
    <StarStepWords {...props} />
  </View>
);

export function StarStepHead({ rankingOperCtrl, index, data, isRealList }: StepProps): ReactNode {
  // Without an account the step still draws its crown and disc, with an icon in place of the
  // avatar, so a vacant place takes the same space.
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  const { size, colour, crown } = STEPS[index] ?? STEPS[MIDDLE];
  const isFirst = index === MIDDLE;
  const [outer, inner] = [du(size + RING), du(size)];
  return (
    <>
      <Image source={crown} style={{ width: du(isFirst ? 90 : 80), height: du(isFirst ? 64 : 58) }} />
      <View style={['flex_center', { width: outer, height: outer, borderRadius: outer / 2, backgroundColor: colour }]}>
        {user ? (
          <FramedAvatar
            data={user}
            size={size}
            disShowHeadFrame
            onPressCallback={() => reportVisitor(rankingOperCtrl, isRealList)}
          />
        ) : (
          <View
            style={['flex_center', { width: inner, height: inner, borderRadius: inner / 2, backgroundColor: PALE }]}
          >
            <Icon source="common_default" size={du(isFirst ? 88 : 60)} color={colour} />
          </View>
        )}
      </View>
    </>
  );
}

export function StarStepWords({ rankingOperCtrl, data, isKnown }: StepProps): ReactNode {
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  // Games show the winning percentage, 0 if there is none, where the other rankings show the
  // wealth medal.
  const isGame = rankingOperCtrl.data.tapIndex === GAME;
  if (!user) return <Text style={[NAME, { marginTop: du(14) }]}>{vacant(isKnown)}</Text>;
  return (
    <>
      <View style={NAMES}>
        <Text numberOfLines={1} style={NAME}>
          {user.nickname}
        </Text>
        <Sex sex={user.sex} onDisc />
      </View>
      {isGame ? (
        <Text style={WINS}>{`${G.LANG.winning_percentage} ${data.winRate ?? 0}%`}</Text>
      ) : (
        <View style={MEDAL}>
          <WealthMedal accountInfoCtrl={user} />
        </View>
      )}
      <Text numberOfLines={1} style={[VALUE, { color: starOf(rankingOperCtrl).ink }]}>
        {G.convertNum(Number(data.value))}
      </Text>
    </>
  );
}

const PALE = 'rgba(255,255,255,0.85)';
const ROW = { flexDirection: 'row', paddingHorizontal: du(32), paddingTop: du(40), paddingBottom: du(36) } as const;
/** As high as with names, so that the list below doesn't move. */
const WAITING = { minHeight: du(484) } as const;
/**
 * The width is limited so that a long name is cut, because NAME may shrink, rather than pushing
 * the sex icon into the next step.
 */
const NAMES = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(6),
  maxWidth: du(210),
  // Leaves space for the ring of a user in a voice room.
  marginTop: du(30),
  // The same for all scripts, so that the three line up.
  height: du(36),
} as const;
const NAME = { color: '#FFF', fontSize: du(28), fontWeight: '600', flexShrink: 1 } as const;
/** A light rim, as some medals have the colour of the page; their picture is a little wider than their box. */
const MEDAL = {
  marginTop: du(6),
  padding: 1,
  paddingRight: 1 + du(4),
  borderRadius: du(16),
  backgroundColor: '#FFF',
} as const;
/** As high as the medal on the other tabs. */
const WINS = { color: '#FFF', fontSize: du(24), lineHeight: du(32), marginTop: du(6) };
/**
 * The ink of the ranking is added where this is used. overflow cuts the background to the rounded
 * corners.
 */
const VALUE = {
  fontSize: du(26),
  fontWeight: '600',
  overflow: 'hidden',
  marginTop: du(12),
  paddingHorizontal: du(24),
  paddingVertical: du(6),
  borderRadius: du(24),
  backgroundColor: 'rgba(255,255,255,0.86)',
} as const;
