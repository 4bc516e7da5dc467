import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { inFigures } from '../../../data/locale/times';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { ScrollView, type StyleInput, Text, useHear, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { ButtonShell, copyText, du, Icon, PageHeader } from '../../../ui';
import { Failed, Nothing } from '../../../ui/lists/PagedList';
import type { ScreenProps } from '../../../ui/screen';
import { maskPayoutAccount } from '../account';
import { MainButton } from '../parts';
import { detailsFamily } from '../sheets';

type Withdrawal = RecordOf<'IWithdrawalsLog'>;

const STATE = { inReview: 1, failed: 2, arrived: 3 } as const;
const PAYMENT_FAILED = 'payment_failed_hint';
const { names: S } = detailsFamily;

function askForHelp(): void {
  G.moduleMgr.push('Service');
  G.biCommunity.event('click_cs');
}

function useWithdrawal(withdrawId: Id = '') {
  const [withdrawal, show] = useState<Withdrawal | undefined>({ withdrawStatus: STATE.inReview });
  const [failure, fail] = useState<ke.NetError>();
  const load = useCallback(() => {
    fail(undefined);
    G.withdrawalsCtrl.getWithdrawalsLog(
      { withdrawId },
      ({ withdrawalsTot }) => show(withdrawalsTot?.withdrawalsLog),
      (error) => {
        ke.quietly(error);
        fail(error);
      },
    );
  }, [withdrawId]);
  useEffect(load, [load]);
  // The bank has completed or rejected the payment.
  useHear({
    WS_SYSTEM_MSG: ({ type }) => {
      if (type === 'sysQgHelper') load();
    },
  });
  return { withdrawal, failure, load };
}

/** The progress of a withdrawal. */
export default function Details({ route }: ScreenProps<{ withdrawId?: Id }>): ReactNode {
  const { withdrawId } = route.params;
  const { withdrawal, failure, load } = useWithdrawal(withdrawId);
  const { LANG } = G;
  const { money, withdrawStatus, account } = withdrawal ?? {};
  return (
    <View style={S.Page}>
      <PageHeader navTitle={LANG.withdrawal_detail} />
      {withdrawStatus === STATE.failed && (
        <ButtonShell aria-label={LANG.customer_service} style={S.Help} onPress={askForHelp}>
          <Icon source="withdraw_customer" size={du(40)} />
        </ButtonShell>
      )}
      {failure ? (
        <Failed code={failure.code} retry={load} />
      ) : !withdrawal ? (
        <Nothing />
      ) : (
        <ScrollView contentContainerStyle={{ flexGrow: 1 }}>
          <View style={S.Head}>
            <Text style={S.Head_Label}>{LANG.withdrawal_amount}</Text>
            <Text style={S.Head_Sum}>{money === undefined ? ' ' : `¥ ${money}`}</Text>
            {withdrawStatus === STATE.inReview && <Text style={S.Head_Note}>{LANG.cashing_out}</Text>}
          </View>
          <Progress {...withdrawal} />
          <Footer withdrawId={withdrawId} account={account} />
        </ScrollView>
      )}
    </View>
  );
}

function Progress({ withdrawStatus, withdrawTime, endTime, description }: Withdrawal): ReactNode {
  const { LANG } = G;
  const isThere = withdrawStatus === STATE.arrived;
  const past = isThere && S.Step_Past;
  const reason = description === PAYMENT_FAILED ? LANG.payment_failed_hint : LANG.audit_not_passed;
  return (
    <View style={S.Steps}>
      <Text style={S.Steps_Title}>{LANG.processing_progress}</Text>
      <View style={S.Steps_List}>
        <Step mark={<Ring />} wire={S.Wire} text={LANG.application_submitted} textStyle={past}>
          <Text style={[S.Step_Note, past]}>{inFigures(withdrawTime)}</Text>
        </Step>
        <Step mark={<Ring />} wire={[S.Wire, !isThere && S.Wire_Ahead]} text={LANG.in_review} textStyle={past} />
        {withdrawStatus === STATE.inReview ? (
          <Step mark={<Ring isAhead />} text={LANG.withdrawal_success} textStyle={S.Step_Past} />
        ) : isThere ? (
          <Step mark={<Icon source="withdraw_success" size={du(44)} />} text={LANG.withdrawal_has_arrived} />
        ) : (
          <Step
            mark={<Icon source="withdraw_fail" size={du(44)} />}
            text={LANG.withdrawal_failed}
            textStyle={S.Step_Failed}
          >
            <Text style={S.Step_Reason}>{reason}</Text>
            <Text style={[S.Step_Note, S.Step_Past]}>{inFigures(endTime)}</Text>
          </Step>
        )}
      </View>
    </View>
  );
}

interface StepProps {
  mark: ReactNode;
  /** The line to the next step; undefined for the last. */
  wire?: StyleInput;
  text: string;
  textStyle?: StyleInput;
  children?: ReactNode;
}
const Step = ({ mark, wire, text, textStyle, children }: StepProps): ReactNode => (
  <View style={S.Step}>
    <View style={S.Step_Mark}>
      {mark}
      {!!wire && <View style={wire} />}
    </View>
    <View style={S.Step_Texts}>
      <Text style={[S.Step_Text, textStyle]}>{text}</Text>
      {children}
    </View>
  </View>
);

const Ring = ({ isAhead }: { isAhead?: boolean }): ReactNode => (
  <View style={[S.Ring, isAhead && S.Ring_Ahead]}>
    <View style={[S.Dot, isAhead && S.Dot_Ahead]} />
  </View>
);

function Footer({ withdrawId, account }: Withdrawal): ReactNode {
  const { LANG } = G;
  return (
    <>
      <View style={S.Rows}>
        <View style={S.Row}>
          <Text style={S.Row_Label}>{LANG.arrival_method}</Text>
          <View style={S.Row_Value}>
            <Icon source="withdraw_alipay" size={du(42)} />
            <Text numberOfLines={1} style={S.Row_Text}>
              {`${LANG.alipay} ${maskPayoutAccount(account)}`}
            </Text>
          </View>
        </View>
        <View style={S.Row}>
          <Text style={S.Row_Label}>{LANG.withdrawal_order_number}</Text>
          <View style={S.Row_Value}>
            <Text numberOfLines={1} style={S.Row_Text}>
              {withdrawId}
            </Text>
            <ButtonShell onPress={() => void copyText(withdrawId)}>
              <Text style={S.Row_Link}>{LANG.copy}</Text>
            </ButtonShell>
          </View>
        </View>
      </View>
      <MainButton title={LANG.back} style={S.Button} onPress={() => G.moduleMgr.goBack()} />
    </>
  );
}
