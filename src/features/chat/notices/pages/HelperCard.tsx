import { type ReactNode, useEffect, useState } from 'react';
import { inFigures } from '../../../../data/locale/times';
import { G, ke } from '../../../../framework';
import { Image, Text, View } from '../../../../framework/rx';
import { BtnShell, CSvg, transformSize as du } from '../../../../ui';
import { FAINT, INK, VIOLET } from '../../../../ui/colours';
import type { Notice } from '../records';

type Data = NonNullable<Notice['expandData']>;

function Card({ icon, title, children, time }: { icon: ReactNode; title: string; children: ReactNode; time: string }) {
  return (
    <View style={CARD}>
      <View style={HEADER}>
        {icon}
        <Text style={{ fontSize: du(28), color: INK }}>{title}</Text>
      </View>
      <View style={{ gap: du(12), paddingVertical: du(24) }}>{children}</View>
      <Text style={FOOTER}>{time}</Text>
    </View>
  );
}
const CARD = { borderRadius: du(24), paddingHorizontal: du(28), backgroundColor: '#FFF' } as const;
const HEADER = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(12),
  paddingVertical: du(22),
  borderBottomWidth: 1,
  borderBottomColor: '#F0F0F4',
} as const;
const FOOTER = {
  paddingVertical: du(20),
  borderTopWidth: 1,
  borderTopColor: '#F0F0F4',
  fontSize: du(24),
  color: FAINT,
} as const;
const STRONG = { fontSize: du(30), lineHeight: du(42), fontWeight: '600', color: INK } as const;
const PLAIN = { fontSize: du(26), lineHeight: du(40), color: '#555a6b' } as const;

/** Diamonds that were bought have arrived. */
function Recharge({ createTime, expandData = {} }: Notice): ReactNode {
  const { recharge_service_msg, official_recharge_success, official_recharge_diamond, diamond_text } = G.LANG;
  const icon = <Image source="recharge_remind" style={{ width: du(44), height: du(44) }} />;
  return (
    <Card icon={icon} title={recharge_service_msg} time={inFigures(createTime)}>
      <Text style={STRONG}>{official_recharge_success}</Text>
      <Text style={PLAIN}>{`${official_recharge_diamond}: ${expandData.masonry ?? 0} ${diamond_text}`}</Text>
      <Text style={PLAIN}>{`${G.LANG.official_recharge_success_time}: ${inFigures(expandData.time)}`}</Text>
    </Card>
  );
}

const FAILED = 2;
/** With two decimals at least. */
function amountOf(money: Data['money'] = 0): string {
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
    <G.WithdrawNotice
      title={LANG.withdrawal_service}
      head={heads[withdrawStatus] ?? withdrawal_failed_notice}
      money={amountOf(expandData.money)}
      rows={[
        [LANG.application_time, inFigures(withdrawTime)],
        withdrawStatus === FAILED
          ? [LANG.reason_for_failure, reason]
          : [LANG.arrival_method, LANG.alipay + G.maskPayoutAccount(account)],
      ]}
      time={inFigures(sendTime)}
      onPress={open}
    />
  );
}

const INVITED = 1;
const DAY_MS = 86_400_000;
const ALREADY_JOINED = 4133;

/** What an agency's notice is called, and its text around the names of agencies. */
function wordingOf({ performersOrgStatus = 0, orgName = '', lastOrgName = '' }: Data): [title: string, text: string[]] {
  const { LANG } = G;
  const joined = [LANG.joined_the_mcn_1, orgName, LANG.quit_the_mcn_1];
  const left = LANG.have_left_the_mcn;
  const wordings: Readonly<Record<number, [string, string[]]>> = {
    1: [LANG.Invitation_letter, ['', orgName, LANG.invitation_join_the_mcn_1]],
    2: [LANG.join_the_mcn_notice, joined],
    3: [LANG.change_the_mcn_notice, [left, lastOrgName, LANG.mcn_join, orgName, LANG.mcn_join_2]],
    4: [LANG.quit_the_mcn_notice, [left, orgName, LANG.revenue_model_changes]],
    5: [LANG.cancel_cooperation_notice, [LANG.platform_mcn, orgName, LANG.cancel_cooperation]],
  };
  return wordings[performersOrgStatus] ?? ['', joined];
}

/** An invitation is good for a day, and only for who has no agency. */
function useInvitation({ orgId, createTime }: Data): { isOver: boolean; isJoined: boolean; join: () => void } {
  const [isOver, setOver] = useState(false);
  const [isJoined, setJoined] = useState(false);
  useEffect(() => {
    G.dataInfoCtrl.getSysTime(() =>
      setOver(Number(G.dataInfoCtrl.data.sysNowtime ?? 0) - Number(createTime ?? 0) > DAY_MS),
    );
    const { id } = G.accCtrl.data;
    if (id !== undefined) {
      G.accCtrl.getUserInfo(id, 'normal', ({ data }) => setJoined(!!orgId && String(data.orgId) === String(orgId)));
    }
  }, [orgId, createTime]);
  return { isOver, isJoined, join: () => setJoined(true) };
}

function Agency({ createTime, expandData = {} }: Notice): ReactNode {
  const { orgId = '', orgName = '', performersOrgStatus } = expandData;
  const sentAt = expandData.createTime ?? createTime;
  const { isOver, isJoined, join } = useInvitation({ orgId, createTime: sentAt });
  const { LANG } = G;
  const isInvitation = performersOrgStatus === INVITED;
  const [title, text] = wordingOf(expandData);
  const ask = () =>
    G.accCtrl.getUserInfo(G.accCtrl.data.id ?? 0, 'normal', ({ data }) => {
      if (data.isPerformers) ke.MSG.show(ALREADY_JOINED);
      else G.CAgencyNotice.show({ orgId, orgName, onBtnPress: join });
    });
  return (
    <Card
      icon={<CSvg source="common_artist" size={du(44)} />}
      title={LANG.artist_services}
      time={[inFigures(sentAt), ...(isInvitation && isJoined ? [LANG.joined_the_mcn] : [])].join('   ')}
    >
      <View style={{ flexDirection: 'row', alignItems: 'baseline', gap: du(16) }}>
        <Text style={STRONG}>{title}</Text>
        {isInvitation && (
          <Text style={{ fontSize: du(24), color: FAINT }}>
            {isOver && !isJoined ? LANG.expired_mcn : LANG.invitation_period}
          </Text>
        )}
      </View>
      <Text style={PLAIN}>
        {text[0]}
        <Text style={{ color: VIOLET }}>{text[1]}</Text>
        {text[2]}
        <Text style={{ color: VIOLET }}>{text[3]}</Text>
        {text[4]}
      </Text>
      {isInvitation && <Text style={PLAIN}>{LANG.join_the_mcn_complete_information}</Text>}
      {isInvitation && !isOver && !isJoined && (
        <BtnShell style={BUTTON} onPress={ask}>
          <Text style={{ fontSize: du(28), color: '#FFF' }}>{LANG.join_the_organization}</Text>
        </BtnShell>
      )}
    </Card>
  );
}
const BUTTON = {
  alignItems: 'center',
  marginTop: du(12),
  paddingVertical: du(18),
  borderRadius: du(40),
  backgroundColor: '#7087FF',
} as const;

const CARDS: Readonly<Record<number, (notice: Notice) => ReactNode>> = { 1: Recharge, 2: Withdrawal };

/** What the community's assistant writes: about money, and about agencies. */
export function HelperCard({ notice }: { notice: Notice }): ReactNode {
  const Shown = CARDS[notice.showStatus ?? 0] ?? Agency;
  return (
    // The card of a withdrawal keeps its own distance.
    <View style={{ paddingHorizontal: du(36), paddingTop: Shown === Withdrawal ? 0 : du(24) }}>
      <Shown {...notice} />
    </View>
  );
}
