import type { ReactNode } from 'react';
import { BALANCES } from '../../../data/config/currency';
import { G } from '../../../framework';
import { Image, Text, TouchableOpacity, useData, View } from '../../../framework/rx';
import { rowOf } from '../../../model/tables';
import { Currency, du } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { Plus } from '../../../ui/community/Balances';
import { row } from '../../../ui/layout';

/** Longer amounts are smaller: cut off, they would be wrong. */
const SHORT = 6;

/** A balance; a press adds to it. */
function Amount({ type }: { type: Currency }): ReactNode {
  const balance = BALANCES[type];
  useData(G.accCtrl, [balance]);
  const amount = G.StringUtil.convertNum(Number(G.accCtrl.data[balance] ?? 0));
  const open = (): void =>
    G.moduleMgr.push('Recharge', type === Currency.eDmd ? undefined : { param: { tab: 'exchange' } });
  return (
    <TouchableOpacity role="button" aria-label={`${rowOf('c_item', type)?.name} ${amount}`} style={CELL} onPress={open}>
      <Image source={`dy/item/0000${type}.png`} style={{ width: du(44), height: du(44) }} />
      <Text numberOfLines={1} style={[NUMBER, amount.length > SHORT && { fontSize: du(30) }]}>
        {amount}
      </Text>
      <Plus isDark />
    </TouchableOpacity>
  );
}

/** All balances of the user. */
export const Wallet = (): ReactNode => (
  <View style={CARD}>
    <Text style={{ fontSize: du(26), fontWeight: '600', color: GREY_550 }}>{G.LANG.recharge_balance}</Text>
    <View style={{ ...row, justifyContent: 'space-between', gap: du(16) }}>
      {[Currency.eDmd, Currency.eGold, Currency.eBean].map((type) => (
        <Amount key={type} type={type} />
      ))}
    </View>
  </View>
);

const CARD = {
  gap: du(14),
  marginHorizontal: du(32),
  paddingHorizontal: du(32),
  paddingVertical: du(26),
  borderRadius: du(40),
  backgroundColor: '#FFF',
} as const;
const CELL = { ...row, flexShrink: 1, gap: du(10) } as const;
const NUMBER = { flexShrink: 1, fontSize: du(38), lineHeight: du(46), fontWeight: '700', color: GREY_800 } as const;
