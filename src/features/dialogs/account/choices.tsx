import type { ReactNode } from 'react';
import { G, ke } from '../../../framework';
import { ImageBackground, MsgDlg, Text, View } from '../../../framework/rx';
import { Button, CSTYLE, du } from '../../../ui';
import { ButtonPair, DialogText } from '../../../ui/dialogs/bodies';
import { DialogShell } from '../../../ui/dialogs/shells';
import { Cross } from '../Cross';
import { DialogHeader } from '../header';

/** The phone number already belongs to another account. */
export class PhoneTakenDialog extends MsgDlg<{ username?: string; onChangeBind?: () => void }> {
  static __className = 'G.MsgDlg_BindGameAccount';
  private readonly leave = () => this.doCancel();
  private readonly goOn = () => {
    this.doOk();
    const { onChangeBind } = this.given;
    if (onChangeBind) onChangeBind();
    else G.moduleMgr.navigate('Service');
  };

  override _render(): ReactNode {
    const { username: nickname, onChangeBind } = this.given;
    const stays = nickname ? G.LANG.swapping_leads_disappearance : G.LANG.number_of_another_account;
    const text = onChangeBind ? G.LANG.binding_to_other_accounts : stays;
    return (
      <DialogShell back={this.leave} label={G.LANG.kind_tips}>
        <DialogHeader title={G.LANG.kind_tips} />
        <View style={{ padding: du(48), paddingTop: du(36) }}>
          <DialogText>{ke.STR.placeholder(text, { nickname })}</DialogText>
          <View style={{ height: du(48) }} />
          <ButtonPair
            cancel={G.LANG.cancel}
            ok={onChangeBind ? G.LANG.are_you_sure_to_switch : G.LANG.contact_customer_service}
            doCancel={this.leave}
            doOk={this.goOn}
          />
        </View>
      </DialogShell>
    );
  }
}

const WITHOUT_SERVICE = 'aud-aos';

/** The ways to recover an account without its password. */
export class RecoverPasswordDialog extends MsgDlg {
  static __className = 'G.MsgDlg_Password';
  private readonly end = () => this.close();

  override _render(): ReactNode {
    const hasService = ke.SYS.isIOS || G.appInfo.env !== WITHOUT_SERVICE;
    const ways = [
      [G.LANG.sms_retrieval, 'FindPwdOnPhone', true],
      [G.LANG.email_recovery, 'FindPwdOnEmail', G.isZirvol],
      [G.LANG.customer_service, 'Service', hasService],
    ] as const;
    return (
      <DialogShell close={this.end} back={this.end} label={G.LANG.recover_password}>
        <ImageBackground
          source="modal_common"
          resizeMode="cover"
          style={{ width: '100%', paddingBottom: du(32), alignItems: 'center' }}
          imageStyle={{ borderRadius: 15 }}
        >
          <View style={{ alignSelf: 'flex-end', padding: du(8) }}>
            <Cross ico="icon_close" size={du(32)} onPress={this.end} />
          </View>
          <Text style={[CSTYLE.FS_36, CSTYLE.C_222, { fontWeight: 'bold', marginBottom: du(48) }]}>
            {G.LANG.recover_password}
          </Text>
          {ways.map(
            ([title, route, isOffered]) =>
              isOffered && (
                <Button
                  key={route}
                  title={title}
                  look="quiet"
                  style={{ width: du(472), height: du(92), marginBottom: du(28) }}
                  onPress={() => {
                    G.moduleMgr.navigate(route);
                    this.close();
                  }}
                />
              ),
          )}
        </ImageBackground>
      </DialogShell>
    );
  }
}
