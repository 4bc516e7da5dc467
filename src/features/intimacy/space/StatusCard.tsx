import type { ReactNode } from 'react';
import { Text, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { row } from '../../../ui/layout';
import { Couple } from '../Couple';
import { type SpaceProps, useLook } from './look';
import { ProgressBar } from './ProgressBar';
import { levelProgress, levelText, statusText } from './progress';

export function StatusCard({ intimacyCtrl }: SpaceProps): ReactNode {
  const look = useLook(intimacyCtrl);
  const { data } = intimacyCtrl;
  const { otherAccountInfoCtrl: other, intimacy = 0, expToNextLvl = 0 } = data;
  return (
    <View style={[CARD, look.INTIMACY_RELATION_STATUS_CONTAINER_STYLE]}>
      {other && <Couple other={other} size={72} ring={look.AVATAR_CIRCLE_STYLE} />}
      <View style={{ flex: 1, gap: du(12) }}>
        <Text numberOfLines={2} style={[STATUS, look.INTIMACY_RELATION_STATUS_INFO_TEXT]}>
          <Text style={LEVEL}>{levelText(data)}</Text>
          {statusText(data)}
        </Text>
        <View style={{ ...row, gap: du(16) }}>
          <View style={{ flex: 1 }}>
            <ProgressBar {...look.PROGRESS_COLOR} width="100%" height={du(16)} progress={levelProgress(data)} />
          </View>
          <Text style={[POINTS, look.INTIMACY_RELATION_STATUS_INFO_TEXT]}>{`${intimacy}/${expToNextLvl}`}</Text>
        </View>
      </View>
    </View>
  );
}
const CARD = {
  ...row,
  gap: du(20),
  marginHorizontal: du(32),
  padding: du(22),
  borderRadius: du(30),
} as const;
const STATUS = { fontSize: du(26), lineHeight: du(34) } as const;
/** Stands out, as the text after it may begin with a number too. */
const LEVEL = { fontWeight: '700' } as const;
const POINTS = { fontSize: du(22), fontWeight: '600' } as const;
