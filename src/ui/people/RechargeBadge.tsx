import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { Image, type StyleInput, View } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import type { ShownUser } from './user';

const FIRST_RECHARGE = 3005;
const DIGITS = 5;

interface Props {
  accoutInfoCtrl: ShownUser;
  iconStyle?: StyleInput;
}
/** The badge of users who have bought diamonds; a press explains it. */
export const RechargeBadge = ({ accoutInfoCtrl, iconStyle = { width: du(32), height: du(32) } }: Props): ReactNode => (
  <View style={{ flexDirection: 'row' }}>
    {accoutInfoCtrl.userBageList
      ?.filter(({ configDataId }) => Number(configDataId) === FIRST_RECHARGE)
      .map(({ configDataId: itemId = '' }, index) => {
        const { name = '', desc } = (G.dataInfoCtrl.getItemnInfo({ itemId }) ?? {}) as { name?: string; desc?: string };
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: badges of one kind are identical.
          <ButtonShell key={index} aria-label={name} onPress={() => desc && ke.MSG.show(desc)}>
            <Image
              source={`dy/item/${String(itemId).padStart(DIGITS, '0')}.png`}
              resizeMode="contain"
              style={iconStyle}
            />
          </ButtonShell>
        );
      })}
  </View>
);
