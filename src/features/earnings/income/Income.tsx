import { type ReactNode, useState } from 'react';
import { G, ke } from '../../../framework';
import { ImageBackground, Text, useData, View } from '../../../framework/rx';
import { HelpButton, PageHeader } from '../../../ui';
import { GREY_850, SUBMIT_GRADIENT } from '../../../ui/colours';
import { useFresh } from '../../../ui/pages/useFresh';
import type { ScreenProps } from '../../../ui/screen';
import { countClick } from '../events';
import { MainButton } from '../parts';
import { incomeStyles as S } from '../sheets';
import { type Earner, openRecords } from '../withdrawal/openRecords';
import { EarningsList } from './EarningsList';

function explain(): void {
  countClick('收益说明');
  G.moduleMgr.push('RechargeAgreement', { param: { type: 'earnings_intro' } });
}

function withdraw(): void {
  countClick('收益提现');
  if (String(G.accCtrl.data.phone ?? '').length < 2) {
    return void G.CDraBindPhone.show({ content: G.LANG.withdraw_bind_the_phone });
  }
  const { withdrawableEarnings, totalEarnings } = G.withdrawalsCtrl.data.earningSummary ?? {};
  G.moduleMgr.navigate('CPagCWithdrawTrue', { param: { withdrawableEarnings, totalEarnings } });
}

/** The user's earnings from gifts. */
export default function Income({ route }: ScreenProps<Earner>): ReactNode {
  const [{ isPerformers = 0, orgId }, setEarner] = useState(route.params);
  const load = () => {
    G.withdrawalsCtrl.userEarningSummary({ orgId });
    // The user's agency may have closed since.
    G.accCtrl.getUserInfo(Number(G.accCtrl.data.accountId), 'normal', ({ data }) => setEarner(data), ke.quietly);
  };
  useFresh(load);
  return (
    <View style={S.page}>
      <ImageBackground source="withdraw_bj" style={S.ground}>
        <PageHeader navTitle={G.LANG.my_earnings} />
        <HelpButton icoColor={GREY_850} style={S.help} onPress={explain} />
        <IncomeCard isPerformers={isPerformers} orgId={orgId} />
      </ImageBackground>
      <EarningsList key={orgId} isPerformers={isPerformers} orgId={orgId} onRefresh={load} />
    </View>
  );
}

function IncomeCard({ isPerformers, orgId }: Earner): ReactNode {
  useData(G.withdrawalsCtrl, ['earningSummary']);
  const {
    withdrawableEarnings = '',
    todayEarnings = '',
    totalEarnings = '',
  } = G.withdrawalsCtrl.data.earningSummary ?? {};
  const { LANG } = G;
  const parts = isPerformers
    ? ([
        [LANG.today_earnings, todayEarnings],
        [LANG.cumulative_income_diamond, totalEarnings],
      ] as const)
    : ([
        [LANG.earnings_today, todayEarnings],
        [LANG.cumulative_income, totalEarnings],
      ] as const);
  return (
    <View style={S.card}>
      <Text style={S.label}>{isPerformers ? LANG.cashable_income_diamond : LANG.cashable_income}</Text>
      <View style={S.sum}>
        <Text numberOfLines={1} adjustsFontSizeToFit style={S.sumFigure}>
          {withdrawableEarnings}
        </Text>
        <MainButton
          title={isPerformers ? LANG.withdrawal_method : LANG.profit_withdrawal}
          // The page's ground has the colours of the usual one.
          colors={SUBMIT_GRADIENT}
          style={S.button}
          onPress={isPerformers ? () => openRecords({ isPerformers, orgId }) : withdraw}
        />
      </View>
      <View style={S.parts}>
        {parts.map(([label, figure]) => (
          <View key={label} style={S.part}>
            <Text style={S.label}>{label}</Text>
            <Text style={S.partFigure}>{figure}</Text>
          </View>
        ))}
      </View>
    </View>
  );
}
