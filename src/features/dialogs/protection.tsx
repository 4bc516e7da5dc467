import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { Image, ImageBackground, MsgDlg, Text, TouchableOpacity, useHear, View } from '../../framework/rx';
import { identityState } from '../../model/account/identity';
import { Button, du, Icon } from '../../ui';
import { GREY_550 } from '../../ui/colours';
import { DialogShell } from '../../ui/dialogs/shells';
import { AlertDialog } from '../../ui/dialogs/tools';
import { wordingOf } from '../../ui/dialogs/wording';
import { useCountdown } from '../../ui/useCountdown';
import { remaining } from './playTime';

const RAISED = { width: du(590), borderRadius: du(48), marginTop: du(-160) };

const CloseIcon = ({ onPress }: { onPress: () => void }): ReactNode => (
  <TouchableOpacity
    accessibilityRole="button"
    accessibilityLabel={G.LANG.cancel}
    style="GameAuthentication-Btn-close"
    onPress={onPress}
  >
    <Icon source="common_close" color={GREY_550} size={18} />
  </TouchableOpacity>
);

/** Asks for a verified name before a game. */
export class RealNameDialog extends MsgDlg {
  static __className = 'G.MsgDlg_GameAuthentication';
  override _render(): ReactNode {
    const { verified, verified_game, verified_game_hint_1, verified_game_hint_2, verified_game_hint_3 } = G.LANG;
    return (
      <DialogShell subStyle={RAISED} label={verified} back={() => this.doCancel()}>
        <View style="GameAuthentication-Title-Root">
          <Text style="GameAuthentication-Title">{verified}</Text>
        </View>
        <View style="GameAuthentication-Content-Root">
          <View style="GameAuthentication-SubTitle-Root">
            <Text style="GameAuthentication-SubTitle">{verified_game}</Text>
          </View>
          {[verified_game_hint_1, verified_game_hint_2, verified_game_hint_3].map((hint) => (
            <View key={hint} style="GameAuthentication-DesTitle-Root">
              <View style="GameAuthentication-Dot" />
              <Text style="GameAuthentication-Content">{hint}</Text>
            </View>
          ))}
        </View>
        <View style="GameAuthentication-BtnRoot">
          <Button look="answer" title={G.LANG.btn_certification} onPress={() => this.doOk()} />
        </View>
        <CloseIcon onPress={() => this.doCancel()} />
      </DialogShell>
    );
  }
}

const openIdentityForm = (): void =>
  G.canCheckFaces() ? G.moduleMgr.push('CPagCWithdrawVerified') : G.versionFeatureNotSupport();

/** What users are too young for, why the community thinks so, and where they can show that they are older. */
export class AgeDialog extends AlertDialog {
  static override __className = 'G.MsgDlg_023_Age';
  protected override get options() {
    const { btn_certification, age_by_birthday, age_by_birthday_until_verified } = G.LANG;
    const { text, ok } = wordingOf(this);
    const cancel = () => this.doCancel();
    // An identity card stays as it is.
    if (identityState()) return { content: text, yesText: ok, confirm: cancel };
    if (!G.appInfo.isCN) return { content: `${text}\n${age_by_birthday}`, yesText: ok, confirm: cancel };
    const confirm = () => {
      this.doOk();
      openIdentityForm();
    };
    const content = `${text}\n${age_by_birthday_until_verified}`;
    return { content, yesText: btn_certification, noText: ok, confirm, cancel };
  }
}

interface TimeInfo {
  action?: () => void;
  /** The remaining play time in seconds. */
  num?: number;
  isEnterGame?: boolean;
}

interface LimitProps {
  title: string;
  text: string;
  button: string;
  onPress: () => void;
  children?: ReactNode;
}
const Limit = ({ title, text, button, onPress, children }: LimitProps): ReactNode => (
  <View style="MsgDlg_Anti_Addiction">
    <View style="MsgDlg_Anti_Addiction_tit_box">
      <Text style="MsgDlg_Anti_Addiction_tit">{title}</Text>
    </View>
    <Text style="MsgDlg_Anti_Addiction_cont">{text}</Text>
    <View style="MsgDlg_Anti_Addiction_btn_box">
      <Button look="answer" title={button} style="MsgDlg_Anti_Addiction_btn" onPress={onPress} />
    </View>
    {children}
  </View>
);

interface UsedUpProps {
  info: TimeInfo;
  close: () => void;
  isShowClose?: boolean;
  onClose?: () => void;
}

/** Today's play time is used up. */
export function PlayTimeOver({ info, close, isShowClose, onClose }: UsedUpProps): ReactNode {
  const end = (then?: () => void) => () => {
    close();
    then?.();
  };
  return (
    <Limit
      title={G.LANG.game_time_limit}
      text={G.LANG.game_time_limit_text}
      button={G.LANG.confirm}
      onPress={end(info.action)}
    >
      {isShowClose && <CloseIcon onPress={end(onClose)} />}
    </Limit>
  );
}

/** Counts down the rest of today's play time. */
export function PlayTimeLeft({ info, close }: Pick<UsedUpProps, 'info' | 'close'>): ReactNode {
  const left = useCountdown(Number(info.num ?? 0));
  useHear({ Anti_Addiction_Close: close });

  const { num, unit } = remaining(left);
  const goOn = (): void => {
    close();
    if (!left) {
      const action = info.isEnterGame ? undefined : info.action;
      ke.MSG.show({ type: 'Anti_Addiction' }, { info: { action } });
    } else if (info.isEnterGame) info.action?.();
  };
  return (
    <Limit
      title={G.LANG.game_remaining_time_limit}
      text={ke.STR.placeholder(G.LANG.game_remaining_time_limit_text, { num, time: G.LANG[unit] })}
      button={G.LANG.i_know}
      onPress={goOn}
    />
  );
}

export class PlayTimeOverDialog extends MsgDlg<Omit<UsedUpProps, 'close'>> {
  static __className = 'G.MsgDlg_Anti_Addiction';
  override _render(): ReactNode {
    return (
      <DialogShell subStyle={RAISED} label={G.LANG.game_time_limit}>
        <PlayTimeOver {...this.given} close={() => this.close()} />
      </DialogShell>
    );
  }
}

export class PlayTimeLeftDialog extends MsgDlg<{ info?: TimeInfo }> {
  static __className = 'G.MsgDlg_Anti_Addiction_002';
  override _render(): ReactNode {
    const { info = {} } = this.given;
    return (
      <DialogShell subStyle={RAISED} label={G.LANG.game_remaining_time_limit}>
        <PlayTimeLeft info={info} close={() => this.close()} />
      </DialogShell>
    );
  }
}

/** Offers the teenager mode; the main tabs wait for the answer. */
export class TeenModeDialog extends MsgDlg {
  static __className = 'G.MsgDlg_AdolescentModel';
  private enter(): void {
    G.moduleMgr.push('CTeenagersOpen');
    this.close();
  }
  private goOn(): void {
    this.doOk();
    ke.send('ON_CLOSE_TEENAGER');
  }
  override _render(): ReactNode {
    return (
      <DialogShell label={G.LANG.teen_mode} back={() => this.goOn()}>
        <View style="Teenagers-AdolescentModel-contioner-style">
          <ImageBackground
            source="teenager_head_bg"
            resizeMode="cover"
            style="Teenagers-AdolescentModel-contioner-bg-img"
          >
            <View style="Teenagers-AdolescentModel-contioner-img-contioner">
              <Image source="teenager_head_new" resizeMode="contain" style="Teenagers-AdolescentModel-contioner-img" />
            </View>
          </ImageBackground>
          <Text style="Teenagers-AdolescentModel-contioner-title_text">{G.LANG.teen_mode}</Text>
          <Text style="Teenagers-AdolescentModel-contioner-text">{G.LANG.teenage_mode_password}</Text>
          <View style="Teenagers-AdolescentModel-btn-contioner">
            <TouchableOpacity
              accessibilityRole="button"
              style="Teenagers-AdolescentModel-textbtn-cont"
              onPress={() => this.enter()}
            >
              <Text style="Teenagers-AdolescentModel-textBtn-style">{G.LANG.enter_teen_mode} </Text>
            </TouchableOpacity>
            <Button
              look="answer"
              title={G.LANG.i_know}
              style="Teenagers-AdolescentModel-ClgBtn-style"
              onPress={() => this.goOn()}
            />
          </View>
        </View>
      </DialogShell>
    );
  }
}
