import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { transformSize as du } from '../../../ui';
import { Couple } from '../Couple';
import { MIN_FREE_CONFIRM_INTIMACY_EXP, nameOfKind } from '../pair/kinds';
import { type SpaceProps, useLook } from './look';
import { CIntimacyProgressBar } from './ProgressBar';
import type { SpaceState } from './state';

/** How long the two have been together, or what is missing for it to begin. */
export function statusText(state: Partial<SpaceState>): string {
  const { isConfirm, intimacyType, establishDayCount: day = 0, intimacy = 0, intimacyLvl } = state;
  const { LANG } = G;
  const { placeholder } = ke.STR;
  const missing = MIN_FREE_CONFIRM_INTIMACY_EXP - intimacy;
  const level = isConfirm || intimacyLvl ? `Lv.${intimacyLvl} ` : '';
  if (isConfirm) {
    return level + placeholder(LANG.intimacy_become_relation_num_day, { relation: nameOfKind(intimacyType), day });
  }
  if (missing <= 0) return level + LANG.intimacy_free_certified_relation_1;
  return level + placeholder(LANG.intimacy_free_certified_relation, { num: missing });
}

/** In percent; nothing is left to do on the highest level. */
export const levelProgress = ({ curLvExp = 0, curLvNeedExp = 0 }: Partial<SpaceState>): number =>
  curLvNeedExp ? (curLvExp / curLvNeedExp) * 100 : 100;

export function CRelationStatusCard({ intimacyCtrl }: SpaceProps): ReactNode {
  const look = useLook(intimacyCtrl);
  const { data } = intimacyCtrl;
  const { otherAccountInfoCtrl: other, intimacy = 0, expToNextLvl = 0 } = data;
  return (
    <View style={[CARD, look.INTIMACY_RELATION_STATUS_CONTAINER_STYLE]}>
      {other && <Couple other={other} size={72} ring={look.AVATAR_CIRCLE_STYLE} />}
      <View style={{ flex: 1, gap: du(12) }}>
        <Text numberOfLines={2} style={[STATUS, look.INTIMACY_RELATION_STATUS_INFO_TEXT]}>
          {statusText(data)}
        </Text>
        <View>
          <CIntimacyProgressBar {...look.PROGRESS_COLOR} width="100%" height={du(24)} progress={levelProgress(data)} />
          <View style={OVER}>
            <Text style={POINTS}>{`${intimacy}/${expToNextLvl}`}</Text>
          </View>
        </View>
      </View>
    </View>
  );
}
const CARD = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  marginHorizontal: du(32),
  padding: du(22),
  borderRadius: du(30),
} as const;
const STATUS = { fontSize: du(26), lineHeight: du(34), fontWeight: '600' } as const;
/** The text lies partly on the pale end of the bar. */
const POINTS = {
  fontSize: du(18),
  fontWeight: '600',
  color: '#ffffff',
  textShadowColor: 'rgba(90,50,110,0.65)',
  textShadowRadius: 3,
  textShadowOffset: { width: 0, height: 0 },
} as const;
const OVER = {
  position: 'absolute',
  top: 0,
  left: 0,
  right: 0,
  bottom: 0,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
