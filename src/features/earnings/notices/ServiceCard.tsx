import type { ReactNode } from 'react';
import { worded } from '../../../data';
import { labelled } from '../../../data/lang/wording';
import { G } from '../../../framework';
import { Image, Text, View } from '../../../framework/rx';
import { ButtonShell } from '../../../ui';
import { maskPayoutAccount } from '../account';
import { serviceStyles as S } from '../sheets';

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
  <View style={S.card}>
    <View style={S.title}>
      <Image source="withdraw_message" style={S.titleIcon} />
      <Text style={S.titleText}>{title}</Text>
    </View>
    <View style={S.line} />
    <Text style={S.head}>{head}</Text>
    <Text style={S.sumLabel}>{G.LANG.withdrawal_amount}</Text>
    <View style={S.sum}>
      <Text style={S.sumSign}>¥</Text>
      <Text style={S.sumFigure}>{money}</Text>
    </View>
    {rows.map(([label, value]) => (
      <View key={label} style={S.row}>
        <Text style={S.rowLabel}>{labelled(label, '')}</Text>
        <Text style={S.rowValue}>{value}</Text>
      </View>
    ))}
    <View style={[S.line, S.lineLast]} />
    <View style={S.footer}>
      <Text style={S.footerTime}>{time}</Text>
      <ButtonShell disabled={!onPress} style={S.footerLink} onPress={onPress}>
        <Text style={S.footerText}>{G.LANG.view_details}</Text>
        <Image source="withdraw_arrow" style={S.footerArrow} />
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
