import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { LIMITS } from '../../../data/config/limits';
import { cited } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { Image, MsgDlg, Text, TextInput, useData, View } from '../../../framework/rx';
import { Button, ButtonShell, du, LABELS } from '../../../ui';
import { BACKGROUND, GREY_300, GREY_600, GREY_850, VIVID_GRADIENT } from '../../../ui/colours';
import { askOnceForMicrophone } from '../../../ui/device/permissions';
import { DialogShell } from '../../../ui/dialogs/shells';
import { row } from '../../../ui/layout';
import { partyMgr } from '../entry/PartyMgr';

/** Creates a party in one step: a name and the agreement. */
export class OpenPartyDialog extends MsgDlg {
  static __className = 'G.MsgDlg_OpenParty';
  private readonly leave = () => this.close();
  private readonly read = () => {
    this.close();
    (this.msg.param?.onGoPage as (() => void) | undefined)?.();
  };
  override _render(): ReactNode {
    return <OpenParty close={this.leave} readAgreement={this.read} />;
  }
}

interface Form {
  [field: string]: unknown;
  partyName?: string;
  partyProtocolIsSelect?: boolean;
  type: number;
}

function open(form: ke.Emitter<Form>, close: () => void): void {
  const { partyName = '', partyProtocolIsSelect } = form.data;
  if (!partyProtocolIsSelect) return void ke.MSG.show(G.LANG.statement_of_live_broadcast_service);
  if (!partyName.trim()) return void ke.MSG.show(G.LANG.party_name_fill_in);
  Keyboard.dismiss();
  const start = () => {
    close();
    partyMgr.createRoom(form);
  };
  ke.waitToSee((ok, fail) => G.commonCtrl.checkSensitiveWord({ content: partyName }, () => ok(undefined), fail), start);
}

function OpenParty({ close, readAgreement }: { close: () => void; readAgreement: () => void }): ReactNode {
  const title = ke.leftToRight(ke.STR.placeholder(G.LANG.party_title, { nickname: G.accCtrl.data.nickname }));
  const [form] = useState(() => {
    const emitter = new ke.Emitter<Form>();
    emitter.setData({ partyName: title, type: 0 });
    return emitter;
  });
  useData(form, ['partyName', 'partyProtocolIsSelect']);
  useEffect(() => {
    void askOnceForMicrophone();
    // Users who already have a room have accepted the agreement before.
    G.userRoomInfoCtrl.init({}, () => G.userRoomInfoCtrl.code && form.setData({ partyProtocolIsSelect: true }));
  }, [form]);
  const isAgreed = !!form.data.partyProtocolIsSelect;
  return (
    <DialogShell back={close} label={G.LANG.party_start} subStyle={PANEL}>
      <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} style={{ alignSelf: 'flex-end' }} onPress={close}>
        <Image source="party_shut" style={{ width: du(36), height: du(36) }} />
      </ButtonShell>
      <Text role="heading" style={{ fontSize: du(36), fontWeight: 'bold', color: GREY_850, textAlign: 'center' }}>
        {G.LANG.party_start}
      </Text>
      <TextInput
        value={form.data.partyName}
        placeholder={title}
        maxLength={LIMITS.texts.partyName.first}
        style={FIELD}
        onChangeText={(partyName) => form.setData({ partyName })}
      />
      <ButtonShell
        role="checkbox"
        aria-checked={isAgreed}
        style={{ ...row, gap: du(12) }}
        onPress={() => form.setData({ partyProtocolIsSelect: !isAgreed })}
      >
        {isAgreed ? <Image source="party_checked" style={TICK} /> : <View style={[TICK, RING]} />}
        <Text style={{ flex: 1, fontSize: du(24), color: GREY_600 }}>
          {G.LANG.party_statement}
          <Text role="link" style={{ color: VIVID_GRADIENT[0] }} onPress={readAgreement}>
            {cited(G.LANG.party_use_protocol)}
          </Text>
        </Text>
      </ButtonShell>
      <View style={{ flex: 1 }} />
      <Button
        title={G.LANG.mic_open}
        look="vivid"
        style={{ width: '100%', height: du(86) }}
        onPress={() => open(form, close)}
      />
    </DialogShell>
  );
}

const PANEL = { width: du(650), height: du(480), padding: du(46), paddingTop: du(36), borderRadius: du(38) };
const FIELD = {
  height: du(86),
  marginVertical: du(28),
  paddingHorizontal: du(28),
  borderRadius: du(43),
  backgroundColor: BACKGROUND,
  fontSize: du(28),
} as const;
const TICK = { width: du(32), height: du(32) };
const RING = { borderRadius: du(16), borderWidth: 1, borderColor: GREY_300 };
