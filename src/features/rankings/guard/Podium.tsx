/*
 * Draws the three best guardians side by side on a white sheet that overlaps the portrait.
 * TopGuardians lets resolveTopThreeData arrange the rows, and each resulting place becomes a
 * GuardianStep, which looks up the account and picks its look by position.
 */
import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { du } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { Disc } from '../widgets/Disc';
import { PERSON } from '../widgets/RankedRow';
import { type Place, resolveTopThreeData } from '../widgets/rules';
import { Sex } from '../widgets/Sex';
import { POINTS } from './Rows';
import { pointsText } from './role';

/**
 * Listed in display order, not by rank: index 0 is the second place, 1 the first and 2 the third.
 * resolveTopThreeData has to arrange its places the same way, as nothing but the index connects
 * them.
 */
const STEPS = [
  { place: 'second', size: 110, colour: '#BFD2F2', frame: 'guard_detail_two' },
  { place: 'first', size: 142, colour: '#FFDA6A', frame: 'guard_detail_one' },
  { place: 'third', size: 110, colour: '#FFC09B', frame: 'guard_detail_thr' },
] as const;
const MIDDLE = 1;

export const TopGuardians = ({ data }: { data: readonly RankingItemCtrl[] }): ReactNode => (
  <View style={SHEET}>
    <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(16) }}>
      <View style={{ width: du(8), height: du(32), borderRadius: du(4), backgroundColor: '#8D9DFF' }} />
      <Text style={{ color: GREY_800, fontSize: du(32), fontWeight: '700' }}>{G.LANG.circle_guard_rank}</Text>
    </View>
    <View style={{ flexDirection: 'row', marginTop: du(36) }}>
      {resolveTopThreeData(data).map((place, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: steps are identified by position.
        <GuardianStep key={index} index={index} data={place} />
      ))}
    </View>
  </View>
);

export function GuardianStep({ index, data }: { index: number; data: Place }): ReactNode {
  // Separates the name, used for a vacant name such as talent_third, from the props meant for
  // Disc. An unexpected index gets the look of the middle step.
  const { place, ...look } = STEPS[index] ?? STEPS[MIDDLE];
  // Without an account the step keeps its room in the row, with the vacant label and no points, so
  // the others don't shift.
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  return (
    <View style={{ flex: 1, alignItems: 'center', marginTop: index === MIDDLE ? 0 : du(34) }}>
      <Disc user={user} vacant={`talent_${place}`} {...look} />
      <View style={WHO}>
        <Text numberOfLines={1} style={user ? PERSON : { color: GREY_550, fontSize: du(26) }}>
          {user?.nickname ?? G.LANG.leave_a_seat_vacant}
        </Text>
        <Sex sex={user?.sex} />
      </View>
      {user && <Text style={POINTS}>{pointsText(data.value)}</Text>}
    </View>
  );
}

/**
 * The negative margin lays the sheet over the foot of the portrait, so the picture shows beside
 * its rounded upper corners.
 */
const SHEET = {
  marginTop: du(-32),
  padding: du(32),
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  backgroundColor: '#FFF',
} as const;
const WHO = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(6),
  marginTop: du(28),
  paddingHorizontal: du(8),
} as const;
