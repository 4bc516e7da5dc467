import type { ReactNode } from 'react';
import { BALANCES } from '../../data/config/currency';
import { G } from '../../framework';
import { Image, ScrollView, type StyleInput, Text, TouchableOpacity, useData, View } from '../../framework/rx';
import { rowOf } from '../../model/tables';
import { GREY_550, GREY_800, LILAC_BACKGROUND } from '../colours';
import { du } from '../design';
import { row, spread } from '../layout';
import { Icon } from '../pictures/Icon';

export enum Currency {
  eGold = 1,
  eBean = 3,
  eDmd = 4,
}

export interface WalletChipProps {
  /** Pressing it opens the recharge page. */
  needOperation?: boolean;
  /** For light backgrounds. */
  isDark?: boolean;
  /** For a row that also contains buttons. */
  isSmall?: boolean;
  onPress?: (type: Currency) => void;
  /** "002" draws a pill. */
  StyleType?: string;
}

/** A balance in few signs: "25.0M" and not "25.0Million", but "2.5千万" and not "2500.0万". */
export function useBalance(type: Currency): string {
  const balance = BALANCES[type];
  useData(G.accCtrl, [balance]);
  const value = Number(G.accCtrl.data[balance] ?? 0);
  const [usual, brief] = [G.convertNum(value), G.StringUtil.convertNum(value)];
  return brief.length < usual.length ? brief : usual;
}

/** Marks a balance that opens the recharge page. */
export const Plus = ({ isDark }: Pick<WalletChipProps, 'isDark'>): ReactNode => (
  <View style={['flex_center', PLUS, { backgroundColor: isDark ? '#F2F5F8' : 'rgba(255,255,255,.3)' }]}>
    <Icon source="add" size={du(20)} color={isDark ? GREY_550 : 'white'} />
  </View>
);

function Chip({
  type,
  needOperation,
  isDark,
  isSmall,
  onPress,
  StyleType,
}: WalletChipProps & { type: Currency }): ReactNode {
  const amount = useBalance(type);
  const isPill = StyleType === '002';
  const colour = isDark ? GREY_800 : 'white';

  function open(): void {
    if (!needOperation) return;
    G.moduleMgr.push('Recharge', type === Currency.eDmd ? undefined : { param: { tab: 'exchange' } });
    onPress?.(type);
  }
  return (
    <TouchableOpacity
      role={needOperation ? 'button' : 'none'}
      aria-label={`${rowOf('c_item', type)?.name} ${amount}`}
      activeOpacity={1}
      style={isPill ? PILL : [ROW, isSmall && { marginRight: du(16) }]}
      onPress={open}
    >
      <Image source={`dy/item/0000${type}.png`} style={isSmall ? SMALL_ICON : ICON} />
      <Text
        numberOfLines={1}
        style={
          isPill
            ? { ...PILL_TEXT, marginHorizontal: du(8) }
            : { fontSize: du(isSmall ? 24 : 28), color: colour, marginLeft: 3 }
        }
      >
        {amount}
      </Text>
      {isPill && <Image source="home_add" style={ICON} />}
      {!isPill && needOperation && (
        <View style={{ marginLeft: 4 }}>
          <Plus isDark={isDark} />
        </View>
      )}
    </TouchableOpacity>
  );
}
const ICON = { width: du(32), height: du(32) };
const SMALL_ICON = { width: du(26), height: du(26) };
const ROW = { ...row, flexShrink: 1, marginRight: du(25) } as const;
const PILL = {
  ...row,
  height: du(40),
  borderRadius: du(30),
  backgroundColor: 'rgba(255,255,255,0.26)',
  marginRight: du(20),
  paddingHorizontal: du(6),
} as const;
const PILL_TEXT = { color: GREY_800, fontSize: du(24) };
const PLUS = { width: du(25), height: du(25), borderRadius: 4 };

export const GoldBalance = (props: WalletChipProps): ReactNode => <Chip {...props} type={Currency.eGold} />;
export const DiamondBalance = (props: WalletChipProps): ReactNode => <Chip {...props} type={Currency.eDmd} />;
export const BeanBalance = (props: WalletChipProps): ReactNode => <Chip {...props} type={Currency.eBean} />;

/** All balances of the user. */
export const Balances = ({ style, ...props }: WalletChipProps & { style?: StyleInput }): ReactNode => (
  <ScrollView horizontal showsHorizontalScrollIndicator={false} style={[{ flexGrow: 0 }, style]}>
    <DiamondBalance {...props} />
    <GoldBalance {...props} />
    <BeanBalance {...props} />
  </ScrollView>
);

/** The same as a card with a title. */
export const BalanceCard = ({ style, ...props }: WalletChipProps & { style?: StyleInput }): ReactNode => (
  <View style={[CARD, style]}>
    <Text style={{ fontSize: du(26), color: GREY_550, marginRight: du(16) }}>{G.LANG.recharge_balance}</Text>
    <DiamondBalance isDark isSmall={props.needOperation} {...props} />
    <GoldBalance isDark isSmall={props.needOperation} {...props} />
    <BeanBalance isDark isSmall={props.needOperation} {...props} />
  </View>
);
const CARD = {
  ...spread,
  height: du(100),
  marginHorizontal: du(30),
  paddingHorizontal: du(26),
  borderRadius: du(28),
  backgroundColor: LILAC_BACKGROUND,
} as const;
