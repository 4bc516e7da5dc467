import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { LABELS } from '../../data/lang/labels';
import { G, ke } from '../../framework';
import { Image, useData, View } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { BareField } from '../inputs/TextField';
import { CommentStickers } from './CommentStickers';
import { type KeyboardCtrl, type KeyboardData, KeyboardTemplate } from './KeyboardTemplate';
import { withoutLast, withSticker } from './stickers';

interface CommentBarProps {
  /** Lets the page read the text and listen to "onSend". */
  proxy: ke.EmitterProxy<KeyboardData>;
}

/** An input for a short comment, with stickers. */
export function CommentBar({ proxy }: CommentBarProps): ReactNode {
  const [ctrl] = useState(() => {
    const made: KeyboardCtrl = new ke.Emitter<KeyboardData>();
    made.setData({ placeholder: G.LANG.comment_v2 });
    return made;
  });
  proxy.setTarget(ctrl);
  return <KeyboardTemplate ctrl={ctrl} InputComp={CommentInput} PanelComp={CommentPanel} />;
}

export const CommentInput = ({ ctrl }: { ctrl: KeyboardCtrl }): ReactNode => (
  <View style="CKeyboard_Input_001-root">
    <View style={{ height: du(80) }}>
      <BareField ctrl={ctrl} placeholder={ctrl.data.placeholder} inputStyle="CKeyboard_Input_001-input" />
    </View>
    <CommentKeys ctrl={ctrl} />
  </View>
);

const ICON = { width: 21, height: 21 };

export function CommentKeys({ ctrl }: { ctrl: KeyboardCtrl }): ReactNode {
  useData(ctrl, ['panelShown']);
  const { panelShown } = ctrl.data;
  const change = () => {
    ctrl.setData({ panelShown: !panelShown, kbShown: !ctrl.data.kbShown });
    if (panelShown) ctrl.emit('focus');
    else Keyboard.dismiss();
  };
  return (
    <View style="_CKeyboard_Input_Bottom-root">
      <ButtonShell
        aria-label={panelShown ? LABELS.keyboard : LABELS.stickers}
        style="_CKeyboard_Input_Bottom-btn-emoji"
        onPress={change}
      >
        <Image source={panelShown ? 'keyboard' : 'emoji'} style={ICON} />
      </ButtonShell>
      <View style={{ flex: 1 }} />
      <Button title={G.LANG.send} style="_CKeyboard_Input_Bottom-Send-root" onPress={() => ctrl.emit('onSend')} />
    </View>
  );
}

export const CommentPanel = ({ ctrl }: { ctrl: KeyboardCtrl }): ReactNode => (
  <CommentStickers
    onPickSticker={(sticker) => ctrl.setData({ value: withSticker(ctrl.data.value, sticker) })}
    onPickDelete={() => ctrl.setData({ value: withoutLast(ctrl.data.value ?? '') })}
  />
);
