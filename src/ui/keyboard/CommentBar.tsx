import { type ReactNode, useState } from 'react';
import { Keyboard } from 'react-native';
import { G, ke } from '../../framework';
import { Image, useData, View } from '../../framework/rx';
import { CBtnShell, CLGBtn_001 } from '../buttons';
import { transformSize as du } from '../design';
import { InputField } from '../inputs/TextField';
import { LABELS } from '../labels';
import { CEmojiBoard } from './CommentStickers';
import { type KeyboardCtrl, type KeyboardData, KeyboardTemplate } from './KeyboardTemplate';
import { withoutLast, withSticker } from './stickers';

interface CKeyboard_001Props {
  /** Through it the page reads the text and hears "onSend". */
  proxy: ke.EmitterProxy<KeyboardData>;
}

/** Writes a short comment, with stickers. */
export function CKeyboard_001({ proxy }: CKeyboard_001Props): ReactNode {
  const [ctrl] = useState(() => {
    const made: KeyboardCtrl = new ke.Emitter<KeyboardData>();
    made.setData({ placeholder: G.LANG.comment_v2 });
    return made;
  });
  proxy.setTarget(ctrl);
  return <KeyboardTemplate ctrl={ctrl} InputComp={CKeyboard_Input_001} PanelComp={CKeyboard_Panel_001} />;
}

export const CKeyboard_Input_001 = ({ ctrl }: { ctrl: KeyboardCtrl }): ReactNode => (
  <View style="CKeyboard_Input_001-root">
    <View style={{ height: du(80) }}>
      <InputField ctrl={ctrl} placeholder={ctrl.data.placeholder} inputStyle="CKeyboard_Input_001-input" />
    </View>
    <KeyboardInputBottom ctrl={ctrl} />
  </View>
);

const ICON = { width: 21, height: 21 };

export function KeyboardInputBottom({ ctrl }: { ctrl: KeyboardCtrl }): ReactNode {
  useData(ctrl, ['panelShown']);
  const { panelShown, kbShown } = ctrl.data;
  const change = () => {
    ctrl.setData({ panelShown: !panelShown, kbShown: !kbShown });
    if (panelShown) ctrl.emit('focus');
    else Keyboard.dismiss();
  };
  return (
    <View style="_CKeyboard_Input_Bottom-root">
      <CBtnShell
        aria-label={panelShown ? LABELS.keyboard : LABELS.stickers}
        style="_CKeyboard_Input_Bottom-btn-emoji"
        onPress={change}
      >
        <Image source={panelShown ? 'keyboard' : 'emoji'} style={ICON} />
      </CBtnShell>
      <View style={{ flex: 1 }} />
      <CLGBtn_001
        title={G.LANG.send}
        style="_CKeyboard_Input_Bottom-Send-root"
        titleStyle="_CKeyboard_Input_Bottom-Send-Title"
        onPress={() => ctrl.emit('onSend')}
      />
    </View>
  );
}

export const CKeyboard_Panel_001 = ({ ctrl }: { ctrl: KeyboardCtrl }): ReactNode => (
  <CEmojiBoard
    onPickSticker={(sticker) => ctrl.setData({ value: withSticker(ctrl.data.value, sticker) })}
    onPickDelete={() => ctrl.setData({ value: withoutLast(ctrl.data.value ?? '') })}
  />
);
