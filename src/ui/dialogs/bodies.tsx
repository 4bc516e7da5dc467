import { type ReactNode, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { ke } from '../../framework';
import { du, type MessageRow, type StyleInput, Text, TouchableOpacity, View } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { wordingOf } from './wording';

/** A text higher than one and a half lines has two. */
const ONE_LINE = du(63);

/** Centres short texts; longer ones are aligned to the left for readability. */
export function DialogText({ children, style }: { children: string; style?: StyleInput }): ReactNode {
  const [isLong, setLong] = useState(false);
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    if (nativeEvent.layout.height > ONE_LINE) setLong(true);
  };
  return (
    <Text
      onLayout={measure}
      style={['MsgDlg_002_Confirm_Content_text', { textAlign: isLong ? 'left' : 'center' }, style]}
    >
      {children}
    </Text>
  );
}

/** The title and text of most dialogs. */
export function TitleAndText({ content, msg }: { content?: MessageRow; msg: ke.Msg }): ReactNode {
  const { title, text } = wordingOf({ content, msg });
  return (
    <View style="MsgDlg_002_Confirm_Box">
      {!!title && <Text style="MsgDlg_002_Confirm_title_text">{title}</Text>}
      <DialogText>{text}</DialogText>
    </View>
  );
}

interface Answers {
  doOk: () => void;
  doCancel: () => void;
}

/** A button that should not be pressed by mistake: small, but with a large touch area. */
export const QuietButton = ({ title, onPress }: { title: string; onPress: () => void }): ReactNode => (
  <TouchableOpacity accessibilityRole="button" style={QUIET} onPress={onPress}>
    <Text style={['MsgDlg_004_TextBtn', { marginTop: 0 }]}>{title}</Text>
  </TouchableOpacity>
);
const QUIET = { width: '100%', paddingVertical: du(24), marginTop: du(18), marginBottom: du(-24) } as const;

/** A large button, with a small cancel button below if the message has one. */
export const StackedButtons = ({
  content: { btn_ok, btn_cancel } = {},
  doOk,
  doCancel,
}: Answers & { content?: Pick<MessageRow, 'btn_ok' | 'btn_cancel'> }): ReactNode => (
  <View style={{ width: '100%', alignItems: 'center' }}>
    <Button look="answer" title={btn_ok} style={{ height: du(92) }} onPress={doOk} />
    {!!btn_cancel && <QuietButton title={btn_cancel} onPress={doCancel} />}
  </View>
);

/** The usual size of a title, and how many letters of that size a button has room for. */
const [SIZE, ROOM] = [30, 12.3];

interface ButtonPairProps extends Answers {
  /** A button without a title is left out. */
  ok?: string;
  okStyle?: StyleInput;
  cancel?: string;
  cancelStyle?: StyleInput;
  okFirst?: boolean;
}
/** Two buttons side by side. */
export function ButtonPair({
  ok = '',
  okStyle,
  cancel = '',
  cancelStyle,
  okFirst,
  doOk,
  doCancel,
}: ButtonPairProps): ReactNode {
  const longest = Math.max(ok.length, cancel.length);
  const tight = longest > ROOM && { fontSize: du((SIZE * ROOM) / longest) };
  const buttons = [
    { look: 'grey', title: cancel, own: cancelStyle, onPress: doCancel },
    { look: 'answer', title: ok, own: okStyle, onPress: doOk },
  ] as const;
  return (
    <View style="MsgDlg_Confirm_btnBox_Content">
      {(okFirst ? buttons.toReversed() : buttons).map(
        ({ own, ...button }) =>
          !!button.title && (
            <Button key={button.look} {...button} titleStyle={[tight, own]} style="MsgDlg_Confirm_btnBox_style" />
          ),
      )}
    </View>
  );
}
