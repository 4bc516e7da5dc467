import type { ReactNode } from 'react';
import { MIN_FREE_CONFIRM_INTIMACY_EXP } from '../../../data/config/intimacy';
import { G, ke } from '../../../framework';
import { type Dlg, Text, useHear, View } from '../../../framework/rx';
import { Button, ButtonShell, du, Icon, LABELS } from '../../../ui';
import { GREY_300, GREY_550, GREY_850 } from '../../../ui/colours';
import { DarkBars } from '../../../ui/device/DarkPage';
import { openDialog } from '../../../ui/panels';

interface DissolveProps {
  onConfirm?: () => void;
  onCancel?: () => void;
}

/** Explains what is lost when a relation ends. */
function Dissolve({ panel, onConfirm, onCancel }: DissolveProps & { panel: Dlg }): ReactNode {
  const stay = () => panel.close(onCancel);
  useHear({ LOGIN_EXPIRE: stay });
  const { LANG } = G;
  const points = { num: MIN_FREE_CONFIRM_INTIMACY_EXP, intimacy_num: MIN_FREE_CONFIRM_INTIMACY_EXP };
  const losses = [
    ke.STR.placeholder(LANG.intimacy_disconnect_close_friend_1, points),
    LANG.intimacy_disconnect_close_friend_2,
    LANG.intimacy_disconnect_close_friend_3,
    LANG.intimacy_disconnect_close_friend_4,
  ];
  return (
    <View role="alertdialog" aria-label={LANG.intimacy_disconnect_close_friend} style={CARD}>
      <Text style={TITLE}>{LANG.intimacy_disconnect_close_friend}</Text>
      <View style={{ gap: du(14), marginVertical: du(20) }}>
        {losses.map((loss) => (
          <View key={loss} style={{ flexDirection: 'row', gap: du(14) }}>
            <View style={DOT} />
            <Text style={{ flex: 1, fontSize: du(26), lineHeight: du(38), color: GREY_550 }}>{loss}</Text>
          </View>
        ))}
      </View>
      <Button title={LANG.intimacy_i_consider} style={{ height: du(88) }} onPress={stay} />
      <ButtonShell style={{ padding: du(18), alignItems: 'center' }} onPress={() => panel.close(onConfirm)}>
        <Text style={{ fontSize: du(28), color: GREY_550 }}>{LANG.intimacy_sure_lifted}</Text>
      </ButtonShell>
      <ButtonShell aria-label={LABELS.close} style={CLOSE} onPress={stay}>
        <Icon source="common_close" size={du(30)} color={GREY_300} />
      </ButtonShell>
    </View>
  );
}

export const DissolveDialog = Object.assign(Dissolve, {
  show: (props: DissolveProps): Dlg => openDialog(Dissolve, props, { bgColor: 'rgba(0,0,0,0.46)', Before: DarkBars }),
});

const CARD = {
  width: du(590),
  padding: du(40),
  paddingBottom: du(20),
  borderRadius: du(40),
  backgroundColor: '#FFF',
} as const;
const TITLE = { fontSize: du(34), fontWeight: '700', color: GREY_850, textAlign: 'center' } as const;
const DOT = { width: du(10), height: du(10), borderRadius: du(5), marginTop: du(14), backgroundColor: '#FF9CC8' };
const CLOSE = { position: 'absolute', top: du(10), right: du(10), padding: du(18) } as const;
