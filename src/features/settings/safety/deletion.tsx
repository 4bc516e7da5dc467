import type { ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import { G, ke } from '../../../framework';
import { MsgDlg, ScrollView, Text, View } from '../../../framework/rx';
import { accountHistory } from '../../../model/account/history';
import { noteEndOfLogin } from '../../../model/lockout';
import { Button, CSTYLE, du, Failed, RnRenderHtml, TallActionSheet, useAnswer } from '../../../ui';
import { VIOLET } from '../../../ui/colours';
import { ButtonPair } from '../../../ui/dialogs/bodies';
import { DialogShell } from '../../../ui/dialogs/shells';

const HTML_WIDTH = du(450);

function Agreement(): ReactNode {
  const { data, pending, hasFailed, code, reload } = useAnswer(() => G.APIClient.getRechargeAgreement('logout_intro'), {
    skeleton: <ActivityIndicator color={VIOLET} style={{ marginTop: du(180) }} />,
  });
  return (
    <ScrollView style="AccLogoutIntro_CHtmlCont_cont">
      {hasFailed ? <Failed code={code} retry={() => void reload()} /> : pending}
      {!!data?.content && <RnRenderHtml.RenderHTML contentWidth={HTML_WIDTH} source={{ html: data.content }} />}
    </ScrollView>
  );
}

/** Errors with a known text have already been shown by the account server's client. */
function showRefusal({ status, msg }: { status?: number; msg?: ke.Subject }): void {
  if (!(Number(status) in G.userApi.ToastMap)) ke.MSG.show(msg);
}

/** Identifies the user by text message, if they have a phone number, then asks for a final confirmation. */
async function verifyAndAsk(): Promise<void> {
  const { phone } = G.accCtrl.data;
  const user = await ke.whileWanted(G.userApi.getUserInfo());
  if (user.status !== 0) return showRefusal(user);
  const confirm = () =>
    G.userApi.logoutBindGame().then(
      (games) => {
        if (games.status !== 0) return showRefusal(games);
        ke.MSG.show({ type: 'LogoutAccount' }, { appname: games.data?.[0]?.showName });
      },
      () => {},
    );
  const verify = () => {
    if (!phone) return void ke.MSG.show(G.LANG.unfinished_binding);
    G.moduleMgr.push('CPageUserVerifyPhone', { param: { userInfo: user.data, verifySuccess: confirm } });
  };
  // Whoever has no number must still be able to leave; the account can be restored for some days.
  const without = phone ? [] : [{ title: G.LANG.delete_without_phone, onPress: () => void confirm() }];
  TallActionSheet.show({
    title: G.LANG.complete_authentication,
    actions: [{ title: G.LANG.sms_verification, onPress: verify }, ...without],
  });
}

/** The first step of deleting an account: the agreement. */
export class DeletionAgreementDialog extends MsgDlg {
  static __className = 'G.MsgDlg_AccLogoutIntro';
  private readonly refuse = () => this.doCancel();
  private readonly agree = () => {
    this.doOk();
    void verifyAndAsk();
  };

  override _render(): ReactNode {
    return (
      <DialogShell back={this.refuse} label={G.LANG.account_cancellation_agreement}>
        <View style="AccLogoutIntro_CHtmlCont">
          <View style="AccLogoutIntro_CHtmlCont_tit">
            <Text style="AccLogoutIntro_CHtmlCont_tit_text">{G.LANG.account_cancellation_agreement}</Text>
          </View>
          <Agreement />
          <Text style="AccLogoutIntro_tip">{G.LANG.please_read_agreement}</Text>
          <ButtonPair cancel={G.LANG.disagree} ok={G.LANG.star_agree} doCancel={this.refuse} doOk={this.agree} />
        </View>
      </DialogShell>
    );
  }
}

const Notice = ({ text, children }: { text: string; children: ReactNode }): ReactNode => (
  <View style={{ padding: du(60), paddingBottom: du(48) }}>
    <Text style={[CSTYLE.FS_32, CSTYLE.C_222, { fontWeight: 'bold', textAlign: 'center', marginBottom: du(28) }]}>
      {G.LANG.kind_tips}
    </Text>
    <Text style={[CSTYLE.FS_28, CSTYLE.C_222, { lineHeight: du(42), marginBottom: du(48) }]}>{text}</Text>
    {children}
  </View>
);

/** The last step; afterwards the account can be restored only for a limited time. */
export class ConfirmDeletionDialog extends MsgDlg {
  static __className = 'G.MsgDlg_LogoutAccount';
  private readonly end = () => this.close();
  private readonly refuse = () => this.doCancel();
  private isAsking?: boolean;
  private readonly confirm = async () => {
    if (this.isAsking) return;
    this.isAsking = true;
    const takeBack = noteEndOfLogin();
    try {
      // Otherwise the server ends the visit, and the user reads that they were removed.
      await ke.succeeds(G.leaveParty);
      const reply = await G.userApi.logoutAccount();
      this.doOk();
      if (reply.status !== 0) {
        takeBack();
        return showRefusal(reply);
      }
      void G.forgetMessages().catch(ke.quietly);
      accountHistory.forget(G.accCtrl.data.name ?? '');
      ke.MSG.show({ type: 'LogoutAccount_Success' });
    } catch (error) {
      takeBack();
      // The user has already been told the reason.
      G.log.info('The account was not deleted', error);
    } finally {
      this.isAsking = false;
    }
  };

  override _render(): ReactNode {
    return (
      <DialogShell close={this.end} back={this.refuse} label={G.LANG.kind_tips}>
        <Notice text={G.LANG.confirm_logout_app}>
          <ButtonPair cancel={G.LANG.cancel} ok={G.LANG.confirm_logout} doCancel={this.refuse} doOk={this.confirm} />
        </Notice>
      </DialogShell>
    );
  }
}

export class AccountDeletedDialog extends MsgDlg {
  static __className = 'G.MsgDlg_LogoutAccount_002';
  override get outlivesLogin(): boolean {
    return true;
  }
  private readonly leave = () => {
    this.doOk();
    ke.send('LOGIN_EXPIRE');
  };
  override _render(): ReactNode {
    return (
      <DialogShell label={G.LANG.kind_tips}>
        <Notice text={G.LANG.safety_time_instructions_1}>
          <Button look="answer" title={G.LANG.confirm} style={{ height: du(92) }} onPress={this.leave} />
        </Notice>
      </DialogShell>
    );
  }
}
