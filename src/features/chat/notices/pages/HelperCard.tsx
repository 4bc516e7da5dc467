import type { ReactNode } from 'react';
import { labelled } from '../../../../data/lang/wording';
import { inFigures } from '../../../../data/locale/times';
import type { Notice } from '../../../../data/requests/notices';
import { G, ke } from '../../../../framework';
import { Image, Text, View } from '../../../../framework/rx';
import { du } from '../../../../ui';
import { AgencyCard } from './AgencyCard';
import { HEADLINE, NoticeCard, NoticeHead, WORDS } from './NoticeCard';

/** A purchase of diamonds was delivered. */
function Recharge({ createTime, expandData = {} }: Notice): ReactNode {
  const { recharge_service_msg, official_recharge_success, official_recharge_diamond, diamond_text } = G.LANG;
  const masonry = expandData.masonry ?? 0;
  const icon = <Image source="recharge_remind" style={{ width: du(44), height: du(44) }} />;
  return (
    <NoticeCard head={<NoticeHead icon={icon} title={recharge_service_msg} />} time={inFigures(createTime)}>
      <Text style={HEADLINE}>{official_recharge_success}</Text>
      <Text style={WORDS}>
        {labelled(official_recharge_diamond, `${masonry} ${ke.STR.plural(diamond_text, masonry)}`)}
      </Text>
      <Text style={WORDS}>{labelled(G.LANG.official_recharge_success_time, inFigures(expandData.time))}</Text>
    </NoticeCard>
  );
}

const FAILED = 2;
/** Formats an amount with at least two decimals. */
function amountOf(money: string | number = 0): string {
  const [whole, cents = ''] = String(money).split('.');
  return `${whole}.${cents.padEnd(2, '0')}`;
}
function Withdrawal({ expandData = {} }: Notice): ReactNode {
  const { withdrawStatus = 0, withdrawId, withdrawTime, sendTime, account = '', msg } = expandData;
  const { withdrawal_application_submission, withdrawal_to_account, withdrawal_failed_notice, ...LANG } = G.LANG;
  const heads: Readonly<Record<number, string>> = { 1: withdrawal_application_submission, 3: withdrawal_to_account };
  const reason = msg === 'payment_failed_hint' ? LANG.payment_failed_hint : LANG.audit_not_passed;
  const open = () => {
    G.biCommunity.event('assistant_message_click', { click_type: '提现服务' });
    G.moduleMgr.push('CPagCWithdrawDetails', { param: { withdrawId } });
  };
  return (
    <View style={{ marginHorizontal: du(32) }}>
      <G.WithdrawNotice
        title={LANG.withdrawal_service}
        head={heads[withdrawStatus] ?? withdrawal_failed_notice}
        money={amountOf(expandData.money)}
        rows={[
          [LANG.application_time, inFigures(withdrawTime)],
          withdrawStatus === FAILED
            ? [LANG.reason_for_failure, reason]
            : [LANG.arrival_method, `${LANG.alipay} ${G.maskPayoutAccount(account)}`],
        ]}
        time={inFigures(sendTime)}
        onPress={open}
      />
    </View>
  );
}

const CARDS: Readonly<Record<number, (notice: Notice) => ReactNode>> = { 1: Recharge, 2: Withdrawal };

/** The assistant's messages about money and agencies. */
export function HelperCard({ notice }: { notice: Notice }): ReactNode {
  const Shown = CARDS[notice.showStatus ?? 0] ?? AgencyCard;
  return <Shown {...notice} />;
}
