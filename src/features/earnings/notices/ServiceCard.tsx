import type { ReactNode } from 'react';
import { worded } from '../../../data';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { ButtonShell } from '../../../ui';
import { maskPayoutAccount } from '../account';
import { serviceFamily } from '../sheets';

const { names: S } = serviceFamily;

interface WithdrawNoticeProps {
  title: string;
  head: string;
  money: number | string;
  rows: readonly (readonly [label: string, value: string])[];
  /** The time of the message. */
  time: string;
  onPress?: () => void;
}

/** The assistant's message about a withdrawal. */
export const WithdrawNotice = ({ title, head, money, rows, time, onPress }: WithdrawNoticeProps): ReactNode => (
  <View style={S.Card}>
    <View style={S.Title}>
      <Image source="withdraw_message" style={S.Title_Icon} />
      <Text style={S.Title_Text}>{title}</Text>
    </View>
    <View style={S.Line} />
    <Text style={S.Head}>{head}</Text>
    <Text style={S.Sum_Label}>{G.LANG.withdrawal_amount}</Text>
    <View style={S.Sum}>
      <Text style={S.Sum_Sign}>¥</Text>
      <Text style={S.Sum_Figure}>{money}</Text>
    </View>
    {rows.map(([label, value]) => (
      <View key={label} style={S.Row}>
        <Text style={S.Row_Label}>{`${label}:`}</Text>
        <Text style={S.Row_Value}>{value}</Text>
      </View>
    ))}
    <View style={[S.Line, S.Line_Last]} />
    <View style={S.Footer}>
      <Text style={S.Footer_Time}>{time}</Text>
      <ButtonShell disabled={!onPress} style={S.Footer_Link} onPress={onPress}>
        <Text style={S.Footer_Text}>{G.LANG.view_details}</Text>
        <Image source="withdraw_arrow" style={S.Footer_Arrow} />
      </ButtonShell>
    </View>
  </View>
);

const HEADS: Readonly<Record<number, string>> = { 1: '提现申请提交', 2: '提现到账通知' };

/** An example of each message: 1 requested, 2 paid, others failed. */
export function ServiceCard({ nodeType }: { nodeType: number }): ReactNode {
  const head = HEADS[nodeType];
  const { arrival_method, alipay, reason_for_failure, payment_failed_hint, application_time } = G.LANG;
  const outcome = head
    ? ([arrival_method, `${alipay} ${maskPayoutAccount('13800138000')}`] as const)
    : ([reason_for_failure, payment_failed_hint] as const);
  return (
    <WithdrawNotice
      title={worded('提现服务')}
      head={worded(head ?? '提现失败通知')}
      money="100.00"
      rows={[[application_time, '2024-01-01 10:00:00'], outcome]}
      time="2024-01-01 10:00:00"
    />
  );
}
