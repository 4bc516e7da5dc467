import { type ReactNode, useCallback, useEffect, useState } from 'react';
import { inFigures } from '../../../data/locale/times';
import type { RecordOf } from '../../../data/records';
import { G } from '../../../framework';
import { ScrollView, type StyleInput, Text, useHear, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import { ButtonShell, copyText, du, getBottomSpace, Icon, leaveToPage, PageHeader } from '../../../ui';
import { FormButton } from '../../../ui/kit/BoxedForm';
import { PaleGround } from '../../../ui/kit/PaleGround';
import { Failed, Nothing } from '../../../ui/lists/placeholders';
import type { ScreenProps } from '../../../ui/screen';
import { breakable, maskPayoutAccount } from '../account';
import { detailsStyles as S } from '../sheets';

type Withdrawal = RecordOf<'IWithdrawalsLog'>;

const STATE = { inReview: 1, failed: 2, arrived: 3 } as const;
const PAYMENT_FAILED = 'payment_failed_hint';

function askForHelp(): void {
  G.moduleMgr.push('Service');
  G.biCommunity.event('click_cs');
}

function useWithdrawal(withdrawId: Id = '') {
  const [withdrawal, show] = useState<Withdrawal | undefined>({ withdrawStatus: STATE.inReview });
  const [failure, fail] = useState<number | string>();
  const load = useCallback(() => {
    fail(undefined);
    G.withdrawalsCtrl.getWithdrawalsLog(
      { withdrawId },
      ({ withdrawalsTot }) => show(withdrawalsTot?.withdrawalsLog),
      (error) => fail(leaveToPage(error)),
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
    <View style={S.page}>
      <PaleGround />
      <PageHeader navTitle={LANG.withdrawal_detail} />
      {withdrawStatus === STATE.failed && (
        <ButtonShell aria-label={LANG.customer_service} style={S.help} onPress={askForHelp}>
          <Icon source="withdraw_customer" size={du(40)} />
        </ButtonShell>
      )}
      {failure !== undefined ? (
        <Failed code={failure} retry={load} />
      ) : !withdrawal ? (
        <Nothing />
      ) : (
        <ScrollView contentContainerStyle={{ flexGrow: 1, paddingBottom: getBottomSpace() }}>
          <View style={S.head}>
            <Text style={S.headLabel}>{LANG.withdrawal_amount}</Text>
            <Text style={S.headSum}>{money === undefined ? ' ' : `¥ ${money}`}</Text>
            {withdrawStatus === STATE.inReview && <Text style={S.headNote}>{LANG.cashing_out}</Text>}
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
  const past = isThere && S.stepPast;
  const reason = description === PAYMENT_FAILED ? LANG.payment_failed_hint : LANG.audit_not_passed;
  return (
    <View style={S.steps}>
      <Text style={S.stepsTitle}>{LANG.processing_progress}</Text>
      <View style={S.stepsList}>
        <Step mark={<Ring />} wire={S.wire} text={LANG.application_submitted} textStyle={past}>
          <Text style={[S.stepNote, past]}>{inFigures(withdrawTime)}</Text>
        </Step>
        <Step mark={<Ring />} wire={[S.wire, !isThere && S.wireAhead]} text={LANG.in_review} textStyle={past} />
        {withdrawStatus === STATE.inReview ? (
          <Step mark={<Ring isAhead />} text={LANG.withdrawal_success} textStyle={S.stepPast} />
        ) : isThere ? (
          <Step mark={<Icon source="withdraw_success" size={du(44)} />} text={LANG.withdrawal_has_arrived} />
        ) : (
          <Step
            mark={<Icon source="withdraw_fail" size={du(44)} />}
            text={LANG.withdrawal_failed}
            textStyle={S.stepFailed}
          >
            <Text style={S.stepReason}>{reason}</Text>
            <Text style={[S.stepNote, S.stepPast]}>{inFigures(endTime)}</Text>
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
  <View style={S.step}>
    <View style={S.stepMark}>
      {mark}
      {!!wire && <View style={wire} />}
    </View>
    <View style={S.stepTexts}>
      <Text style={[S.stepText, textStyle]}>{text}</Text>
      {children}
    </View>
  </View>
);

const Ring = ({ isAhead }: { isAhead?: boolean }): ReactNode => (
  <View style={[S.ring, isAhead && S.ringAhead]}>
    <View style={[S.dot, isAhead && S.dotAhead]} />
  </View>
);

function Footer({ withdrawId, account }: Withdrawal): ReactNode {
  const { LANG } = G;
  return (
    <>
      <View style={S.rows}>
        <View style={S.row}>
          <Text style={S.rowLabel}>{LANG.arrival_method}</Text>
          <View style={S.rowValue}>
            <Icon source="withdraw_alipay" size={du(42)} />
            <Text style={S.rowText}>{`${LANG.alipay} ${breakable(maskPayoutAccount(account))}`}</Text>
          </View>
        </View>
        <View style={S.row}>
          <Text style={S.rowLabel}>{LANG.withdrawal_order_number}</Text>
          <View style={S.rowValue}>
            <Text numberOfLines={1} style={S.rowText}>
              {withdrawId}
            </Text>
            <ButtonShell onPress={() => copyText(withdrawId)}>
              <Text style={S.rowLink}>{LANG.copy}</Text>
            </ButtonShell>
          </View>
        </View>
      </View>
      <FormButton title={LANG.back} style={S.button} onPress={() => G.moduleMgr.goBack()} />
    </>
  );
}
