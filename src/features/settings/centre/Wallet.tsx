import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, TouchableOpacity, View } from '../../../framework/rx';
import { rowOf } from '../../../model/tables';
import { Currency, du } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { Plus, useBalance } from '../../../ui/community/Balances';
import { row } from '../../../ui/layout';

const LARGEST = 38;
/** What the three amounts have together, in units of a sign's width at size 1. */
const ROOM = 500;
const WIDE = /[万千亿]/g;
/** Long amounts are smaller: cut off, they would be wrong. */
const sizeFor = (amounts: readonly string[]): number =>
  Math.min(LARGEST, ROOM / amounts.join('').replace(WIDE, 'MM').length);

/** A balance; a press adds to it. */
function Amount({ type, amount, size }: { type: Currency; amount: string; size: number }): ReactNode {
  const open = (): void =>
    G.moduleMgr.push('Recharge', type === Currency.eDmd ? undefined : { param: { tab: 'exchange' } });
  return (
    <TouchableOpacity role="button" aria-label={`${rowOf('c_item', type)?.name} ${amount}`} style={CELL} onPress={open}>
      <Image source={`dy/item/0000${type}.png`} style={{ width: du(44), height: du(44) }} />
      <Text numberOfLines={1} style={[NUMBER, { fontSize: du(size) }]}>
        {amount}
      </Text>
      <Plus isDark />
    </TouchableOpacity>
  );
}

/** All balances of the user. */
export function Wallet(): ReactNode {
  const [diamonds, gold, beans] = [useBalance(Currency.eDmd), useBalance(Currency.eGold), useBalance(Currency.eBean)];
  const size = sizeFor([diamonds, gold, beans]);
  return (
    <View style={CARD}>
      <Text style={{ fontSize: du(26), fontWeight: '600', color: GREY_550 }}>{G.LANG.recharge_balance}</Text>
      <View style={{ ...row, justifyContent: 'space-between', gap: du(16) }}>
        <Amount type={Currency.eDmd} amount={diamonds} size={size} />
        <Amount type={Currency.eGold} amount={gold} size={size} />
        <Amount type={Currency.eBean} amount={beans} size={size} />
      </View>
    </View>
  );
}

const CARD = {
  gap: du(14),
  marginHorizontal: du(32),
  paddingHorizontal: du(32),
  paddingVertical: du(26),
  borderRadius: du(40),
  backgroundColor: '#FFF',
} as const;
const CELL = { ...row, flexShrink: 1, gap: du(10) } as const;
const NUMBER = { flexShrink: 1, lineHeight: du(46), fontWeight: '700', color: GREY_800 } as const;
