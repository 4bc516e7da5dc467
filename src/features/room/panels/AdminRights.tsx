import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { MsgDlg, Text, View } from '../../../framework/rx';
import { Button, ButtonShell, du } from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { DialogShell } from '../../../ui/dialogs/shells';
import { CardHead } from '../../../ui/kit/CardHead';
import { centred } from '../../../ui/layout';

/** Explains the rights of an administrator before somebody becomes one. */
export class AdminRights extends MsgDlg {
  static __className = 'G.MsgDlg_PartyManagerConfig';
  private readonly ok = () => this.doOk();
  private readonly cancel = () => this.doCancel();
  override _render(): ReactNode {
    return <Rights isPale={!!this.msg.param?.isTest} ok={this.ok} cancel={this.cancel} />;
  }
}

function Rights({ isPale, ok, cancel }: { isPale: boolean; ok: () => void; cancel: () => void }): ReactNode {
  const { LANG } = G;
  const rights = [
    LANG.admin_permission_description_2,
    LANG.admin_permission_description_3,
    LANG.admin_permission_description_4,
    LANG.admin_permission_description_5,
    LANG.admin_permission_description_6,
  ];
  return (
    <DialogShell label={LANG.make_admin} subStyle={[BOX, isPale && { opacity: 0.5 }]}>
      <CardHead style="PartyManagerConfig-ImageB" />
      <Text role="heading" style="PartyManagerConfig-Title">
        {LANG.make_admin}
      </Text>
      <View style="PartyManagerConfig-Content-Root">
        <Text style="PartyManagerConfig-SubTitle">{LANG.admin_permission_description_1}</Text>
        {rights.map((right) => (
          <View key={right} style="PartyManagerConfig-DesTitle-Root">
            <View style="PartyManagerConfig-Dot" />
            <Text style="PartyManagerConfig-Content">{right}</Text>
          </View>
        ))}
      </View>
      <View style="PartyManagerConfig-BtnRoot">
        <ButtonShell aria-label={LANG.cancel} onPress={cancel} style={['PartyManagerConfig-Btn-Contain', QUIET]}>
          <Text style="PartyManagerConfig-Btn-Text02">{LANG.cancel}</Text>
        </ButtonShell>
        <Button title={LANG.confirm} style="PartyManagerConfig-Btn-Contain" onPress={ok} />
      </View>
    </DialogShell>
  );
}

const BOX = { width: du(600), padding: 0, borderRadius: du(48), overflow: 'hidden', alignItems: 'center' } as const;
const QUIET = {
  borderRadius: du(43),
  backgroundColor: LILAC_BACKGROUND,
  ...centred,
} as const;
