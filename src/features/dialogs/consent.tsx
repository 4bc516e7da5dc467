import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { Image, ImageBackground, MsgDlg, ScrollView, Text, TouchableOpacity, View } from '../../framework/rx';
import { Button, CSTYLE, du, LinkedText, openNoticeSettings } from '../../ui';
import { GREY_900, VIOLET_TEXT } from '../../ui/colours';
import { DialogShell } from '../../ui/dialogs/shells';
import { SoftEdge } from '../../ui/kit/SoftEdge';

/** Asks the user to accept the agreements before anything else. */
export class ConsentDialog extends MsgDlg {
  static __className = 'G.MsgDlg_UserAgreement';
  private readonly agree = () => this.doOk();
  private readonly refuse = () => this.doCancel();

  private open(page: 'protocol' | 'privacy', title: string): void {
    this.close();
    const url = G.sdkCfg.appConfigData.agreementConfig?.htmlConfig?.[page] ?? '';
    G.moduleMgr.navigate('CommonWebView', { param: { url, title, isNeedEmit: true } });
  }

  override _render(): ReactNode {
    const { LANG, appInfo } = G;
    const title = appInfo.isCN ? LANG.welcome_to_zirvol_app : LANG.welcome_to_zirvol_app_zirvol;
    const content = appInfo.isCN ? LANG.welcome_to_zirvol_app_content : LANG.welcome_to_zirvol_app_content_zirvol;
    const links = {
      [LANG.user_agreement]: () => this.open('protocol', LANG.about_userAgreement),
      [LANG.privacy_agreement]: () => this.open('privacy', LANG.about_privacyPolicy),
    };
    return (
      <DialogShell label={title}>
        <ImageBackground source="home_top_bg" style="MsgDlg_UserAgreement_Bg" imageStyle="MsgDlg_UserAgreement_Bg_Img">
          <View style="MsgDlg_UserAgreement_Container">
            <View style="MsgDlg_UserAgreement_Title_Container">
              <Text style="MsgDlg_UserAgreement_Title">{title}</Text>
            </View>
            <View style="MsgDlg_UserAgreement_Content_Container">
              <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={MIDDLE}>
                <LinkedText text={content} links={links} style={CONTENT} linkStyle={LINK} />
              </ScrollView>
              <SoftEdge at="bottom" height={du(24)} />
            </View>
            <View style="MsgDlg_UserAgreement_BtnOk_Container">
              <Button title={LANG.star_agree} style={{ height: du(84), width: '100%' }} onPress={this.agree} />
            </View>
            <TouchableOpacity
              accessibilityRole="button"
              style="MsgDlg_UserAgreement_BtnCancel_Container"
              onPress={this.refuse}
            >
              <Text style={[CSTYLE.FS_28, CSTYLE.C_6E6]}>{ke.SYS.isIOS ? LANG.disagree : LANG.disagree_and_exit}</Text>
            </TouchableOpacity>
          </View>
        </ImageBackground>
      </DialogShell>
    );
  }
}
/** A short text stands in the middle; a long one scrolls. */
const MIDDLE = { flexGrow: 1, justifyContent: 'center', paddingTop: du(20) } as const;
const CONTENT = {
  fontSize: du(28),
  lineHeight: du(39),
  textAlign: 'center',
  color: GREY_900,
} as const;
const LINK = { color: VIOLET_TEXT, fontSize: du(28) };

const ANSWER = { open: 2, later: 3 } as const;

/** Asks for permission to send notifications. */
export class NotificationsDialog extends MsgDlg {
  static __className = 'G.MsgDlg_Notify';
  private get nickname(): unknown {
    return this.msg.param?.nickname;
  }
  private report(behavior_type: number): void {
    G.biCommunity?.event('push_permission_popup', { behavior_type, popup_type: this.nickname ? 1 : 2 });
  }
  private readonly allow = () => {
    this.report(ANSWER.open);
    openNoticeSettings();
    this.doCancel();
  };
  private readonly notNow = () => {
    this.report(ANSWER.later);
    this.doCancel();
  };
  private readonly beside = () => {
    this.report(ANSWER.later);
    this.close();
  };

  override _render(): ReactNode {
    const { LANG } = G;
    const name = this.nickname;
    const [notice = '', ...lines] = name
      ? [ke.STR.placeholder(LANG.chat_push_permission_1, { name }), LANG.chat_push_permission_2]
      : [LANG.chat_push_permission_3, LANG.chat_push_permission_4, LANG.chat_push_permission_5];
    return (
      <DialogShell close={this.beside} back={this.beside} label={notice} subStyle="MsgDlg_Notify_bg_style">
        <ImageBackground
          source="message_message_remind_bg"
          style="MsgDlg_Notify_bg"
          imageStyle={{ borderRadius: du(40) }}
        >
          <View style="MsgDlg_Notify_container">
            <Image source="message_message_remind" resizeMode="contain" style="MsgDlg_Notify_ling" />
            <Text style="MsgDlg_Notify_notice">{notice}</Text>
            <View style={{ width: '100%', marginVertical: du(40), alignItems: 'center', flexGrow: 1 }}>
              {lines.map((line) => (
                <Text key={line} style="MsgDlg_Notify_msg">
                  {line}
                </Text>
              ))}
            </View>
            <Button look="answer" title={LANG.goto_open} style="MsgDlg_Notify_open_btn" onPress={this.allow} />
            <TouchableOpacity accessibilityRole="button" style={NOT_NOW} onPress={this.notNow}>
              <Text style="MsgDlg_Notify_nextTime">{LANG.next_time}</Text>
            </TouchableOpacity>
          </View>
        </ImageBackground>
      </DialogShell>
    );
  }
}
const NOT_NOW = { width: '80%', marginVertical: du(24) } as const;
