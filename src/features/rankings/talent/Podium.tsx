import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { du } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { Disc } from '../widgets/Disc';
import { PERSON } from '../widgets/RankedRow';
import { type Place, resolveTopThreeData } from '../widgets/rules';
import { vacant } from '../widgets/useRanking';
import { shownOf, type TalentProps } from './lists';
import { COUNT } from './Rows';

const STEPS = [
  { place: 'second', size: 124, colour: '#E5EDFD' },
  { place: 'first', size: 160, colour: '#FFF4BF' },
  { place: 'third', size: 124, colour: '#FFE6E2' },
] as const;
const MIDDLE = 1;

interface PodiumProps extends TalentProps {
  data: readonly RankingItemCtrl[];
  isKnown?: boolean;
}
export const TalentPodium = ({ data, ...shared }: PodiumProps): ReactNode => (
  <View>
    <View style={BAND} />
    <View style={CARD}>
      {resolveTopThreeData(data).map((place, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: steps are identified by position.
        <TalentStep key={index} {...shared} index={index} data={place} />
      ))}
    </View>
  </View>
);

interface StepProps {
  index: number;
  data: Place;
  isKnown?: boolean;
}
export const TalentStep = (props: StepProps & TalentProps): ReactNode => (
  <View style={{ flex: 1, alignItems: 'center', marginTop: props.index === MIDDLE ? 0 : du(34) }}>
    <TalentStepHead {...props} />
    <TalentStepWords {...props} />
  </View>
);

export function TalentStepHead({ index, data }: StepProps): ReactNode {
  const { place, size, colour } = STEPS[index] ?? STEPS[MIDDLE];
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  return <Disc user={user} size={size} colour={colour} vacant={`talent_${place}`} medal={`talent_${place}_icon`} />;
}

export function TalentStepWords({ data, isKnown, rankingOperCtrl }: StepProps & TalentProps): ReactNode {
  const user = G.rankingMgr.getAccountInfoCtrl(data.accountId);
  if (!user) {
    return (
      <Text numberOfLines={2} style={VACANT}>
        {vacant(isKnown)}
      </Text>
    );
  }
  return (
    <>
      <Text numberOfLines={1} style={[PERSON, { marginTop: du(16), paddingHorizontal: du(12), textAlign: 'center' }]}>
        {user.nickname}
      </Text>
      <Text numberOfLines={1} style={COUNT}>
        {shownOf(data, rankingOperCtrl)}
      </Text>
    </>
  );
}

/** The list begins behind the lower half of the card. */
const BAND = { position: 'absolute', top: '50%', bottom: 0, width: '100%', backgroundColor: '#FFF' } as const;
const CARD = {
  flexDirection: 'row',
  marginHorizontal: du(32),
  marginBottom: du(24),
  paddingVertical: du(36),
  borderRadius: du(28),
  backgroundColor: '#FFF',
  boxShadow: '0 4px 18px rgba(120,110,160,0.16)',
} as const;
const VACANT = { color: GREY_550, fontSize: du(26), marginTop: du(16), textAlign: 'center' } as const;
