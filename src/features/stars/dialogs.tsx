import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard } from 'react-native';
import { G } from '../../framework';
import { type Dlg, Image, ScrollView, Text, useHear, View } from '../../framework/rx';
import { Button, ButtonShell, du } from '../../ui';
import { GREY_550, GREY_900, PALE_BLUE } from '../../ui/colours';
import { centred, row } from '../../ui/layout';
import { openDialog } from '../../ui/panels';
import { NO_ASK_AGAIN } from './actions';

const SHADE = 'rgba(0,0,0,0.46)';
/** The stored value when the user wants no more questions; the one for sending counts for catching too. */
const CHOSEN = { emit: '2', pick: '1' } as const;

const useLogout = (panel: Dlg): void =>
  useHear({
    LOGIN_EXPIRE: () => {
      Keyboard.dismiss();
      panel.close();
    },
  });

interface TimesProps {
  title: string;
  content: string;
  cancel: string;
  confirm: string;
  isEmit?: boolean;
  onCancel?: () => void;
  onConfirm?: () => void;
}
/** Asks whether to pay for the next star, and whether to ask again. */
function PriceQuestion({ panel, title, content, cancel, confirm, isEmit, ...props }: TimesProps & { panel: Dlg }) {
  const [noAskAgain, setNoAskAgain] = useState(true);
  useLogout(panel);
  const report = isEmit ? 'emit_star_pay_confirm' : 'harvest_stars_pay_confirm';
  useEffect(() => G.biCommunity.event(report, { behavior_type: '弹出', is_ask: true }), [report]);
  const refuse = (): void => {
    props.onCancel?.();
    panel.close();
    G.biCommunity.event(report, { behavior_type: '点击取消', is_ask: false });
  };
  const accept = (): void => {
    props.onConfirm?.();
    G.biCommunity.event(report, { behavior_type: '点击确认', is_ask: noAskAgain });
    if (noAskAgain) {
      void G.LocalStorage.setItem(NO_ASK_AGAIN + G.accCtrl.data.id, CHOSEN[isEmit ? 'emit' : 'pick']);
    }
    panel.close();
  };
  return (
    <View role="dialog" aria-label={title} style={CARD}>
      <Text style={TITLE}>{title}</Text>
      <Text style={CONTENT}>{content}</Text>
      <View style={{ flexDirection: 'row', gap: du(22), marginTop: du(48) }}>
        <ButtonShell style={[BUTTON, { backgroundColor: PALE_BLUE }]} onPress={refuse}>
          <Text style={{ fontSize: du(32), color: GREY_550 }}>{cancel}</Text>
        </ButtonShell>
        <Button title={confirm} style={BUTTON} onPress={accept} />
      </View>
      <ButtonShell
        role="checkbox"
        aria-checked={noAskAgain}
        aria-label={G.LANG.no_ask_again}
        style={AGAIN}
        onPress={() => setNoAskAgain(!noAskAgain)}
      >
        <Image
          source={noAskAgain ? 'img_icon_choose' : 'img_icon_unchoose'}
          style={{ width: du(32), height: du(32) }}
        />
        <Text style={{ fontSize: du(26), color: GREY_550 }}>{G.LANG.no_ask_again}</Text>
      </ButtonShell>
    </View>
  );
}
export const PriceDialog = Object.assign(PriceQuestion, {
  show: (props: TimesProps): Dlg => openDialog(PriceQuestion, props, { bgColor: SHADE }),
});

interface RulesProps {
  onConfirm?: () => void;
}
/** Explains the feature. */
function Introduction({ panel, onConfirm }: RulesProps & { panel: Dlg }): ReactNode {
  useLogout(panel);
  const { LANG } = G;
  const rules = [
    LANG.star_secret_illustrate1,
    LANG.star_secret_illustrate2,
    LANG.star_secret_illustrate3,
    LANG.star_secret_illustrate4,
    LANG.star_secret_illustrate6,
    LANG.star_secret_illustrate5,
  ];
  return (
    <View role="dialog" aria-label={LANG.star_secret_illustrate} style={CARD}>
      <Text style={TITLE}>{LANG.star_secret_illustrate}</Text>
      <ScrollView style={{ maxHeight: du(640), marginTop: du(24) }} contentContainerStyle={{ gap: du(16) }}>
        {rules.map((rule) => (
          <Text key={rule} style={{ fontSize: du(28), lineHeight: du(40), color: GREY_550 }}>
            {rule}
          </Text>
        ))}
      </ScrollView>
      <Button
        title={LANG.i_know}
        style={{ height: du(92), marginTop: du(40) }}
        onPress={() => {
          onConfirm?.();
          panel.close();
        }}
      />
    </View>
  );
}
export const IntroductionDialog = Object.assign(Introduction, {
  show: (props: RulesProps = {}): Dlg => openDialog(Introduction, props, { bgColor: SHADE }),
});

const CARD = {
  width: du(590),
  padding: du(40),
  paddingTop: du(56),
  borderRadius: du(32),
  backgroundColor: '#FFF',
} as const;
const TITLE = {
  fontSize: du(32),
  lineHeight: du(44),
  fontWeight: '700',
  color: GREY_900,
  textAlign: 'center',
} as const;
const CONTENT = {
  marginTop: du(20),
  fontSize: du(28),
  lineHeight: du(40),
  color: GREY_900,
  textAlign: 'center',
} as const;
const BUTTON = {
  flex: 1,
  height: du(88),
  borderRadius: du(44),
  ...centred,
} as const;
const AGAIN = {
  ...row,
  justifyContent: 'center',
  gap: du(12),
  marginTop: du(32),
} as const;
