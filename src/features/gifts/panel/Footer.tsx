import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { Text, useData, useEvents, View } from '../../../framework/rx';
import { Balances, Button, ButtonShell, du, getBottomSpace } from '../../../ui';
import { VIVID_GRADIENT } from '../../../ui/colours';
import { reportRechargeOpened } from '../../../ui/community/diamonds';
import { row } from '../../../ui/layout';
import { openMoney } from '../money';
import { reportGiftRechargeBI } from '../reports';
import type { Giving } from './Giving';
import { DIM, words } from './look';

/** The balance, the recharge button, and the button that gives. */
export function Footer({ giving, close }: { giving: Giving; close: () => void }): ReactNode {
  useData(G.accCtrl, ['headFrame']);
  useEvents(giving, ['UPDATE_GIFT_BTN_STATE']);
  const { isReady, isToWear, isWorn, lacksReceiver } = giving;
  const { count = 1, overlay } = giving.data;
  const { ownerSys, biType = '' } = giving.place;
  const { LANG } = G;
  const title = !isToWear ? LANG.give_gift : isWorn ? LANG.take_off : LANG.party_btn_wear;
  const topUp = () => {
    reportGiftRechargeBI(ownerSys);
    reportRechargeOpened(biType);
    close();
    openMoney(true);
  };
  const give = () => {
    if (lacksReceiver) return void ke.MSG.show(LANG.select_user);
    giving.send(close);
  };
  return (
    <View style={[FOOT, overlay === 'typing' && HALF_COVERED]}>
      <Balances isSmall style={{ flexShrink: 1 }} />
      <ButtonShell aria-label={LANG.recharge} onPress={topUp} style={{ paddingVertical: du(20) }}>
        <Text style={words(24, '#D9A8FF', '500')}>{LANG.recharge}</Text>
      </ButtonShell>
      <View style={{ flexGrow: 1 }} />
      <View style={PAIR}>
        {isReady && !isToWear && (
          <ButtonShell
            aria-label={`${LANG.gift_quantity}: ${count}`}
            onPress={() => giving.setData({ overlay: overlay ? undefined : 'counts' })}
            style={COUNT}
          >
            <Text style={words(26, '#FFF', '500')}>{count}</Text>
            <View style={ARROW} />
          </ButtonShell>
        )}
        <Button
          title={title}
          colors={isReady ? VIVID_GRADIENT : OFF}
          angle={90}
          disabledColors={OFF}
          titleStyle={!isReady && { color: '#D9CEF2' }}
          disabled={!isReady && !lacksReceiver}
          onPress={give}
          style={GIVE}
        />
      </View>
    </View>
  );
}

/** The button's gradient, faint on the panel's dark background. */
const OFF = ['#57448A', '#6D4496'];

export const FOOT_HEIGHT = du(110) + getBottomSpace();
const FOOT = {
  ...row,
  gap: du(10),
  height: FOOT_HEIGHT,
  paddingBottom: getBottomSpace(),
  paddingHorizontal: du(28),
} as const;
/** The field for a quantity lies over it, but is lower where Android has buttons. */
const HALF_COVERED = { opacity: 0 } as const;
const PAIR = { ...row, height: du(70), borderRadius: du(35), backgroundColor: DIM, overflow: 'hidden' } as const;
const COUNT = { ...row, gap: du(8), height: '100%', paddingHorizontal: du(18) } as const;
const ARROW = {
  width: du(12),
  height: du(12),
  borderTopWidth: du(3),
  borderLeftWidth: du(3),
  borderColor: '#FFF',
  marginTop: du(6),
  transform: [{ rotate: '45deg' }],
} as const;
const GIVE = { minWidth: du(136), height: du(70), borderRadius: 0 };
