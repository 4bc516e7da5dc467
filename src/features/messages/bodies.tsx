import { type ReactNode, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import type { ke } from '../../framework';
import { type MessageRow, type StyleInput, Text, TouchableOpacity, View } from '../../framework/rx';
import { CBtn_Gray, CBtn_LG, transformSize } from '../../ui';
import { wordingOf } from './wording';

/** The height in points above which a text has more than one line. */
const ONE_LINE = 25;

/** A short text stands in the middle; one that needs more lines is easier to read justified. */
export function DialogText({ children, style }: { children: string; style?: StyleInput }): ReactNode {
  const [isLong, setLong] = useState(false);
  const measure = ({ nativeEvent }: LayoutChangeEvent) => {
    if (nativeEvent.layout.height > ONE_LINE) setLong(true);
  };
  return (
    <Text
      onLayout={measure}
      style={['MsgDlg_002_Confirm_Content_text', { textAlign: isLong ? 'justify' : 'center' }, style]}
    >
      {children}
    </Text>
  );
}

/** The heading and text of most dialogs. */
export function CMsgDlg_Warp_Content({ content, msg }: { content?: MessageRow; msg: ke.Msg }): ReactNode {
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

/** One large button, with a quiet way out under it where the row names one. */
export const CMsgDlg_004_Confirm_Btn = ({
  content,
  doOk,
  doCancel,
}: Answers & { content?: Pick<MessageRow, 'btn_ok' | 'btn_cancel'> }): ReactNode => (
  <View style={{ width: '100%', alignItems: 'center' }}>
    <CBtn_LG
      title={content?.btn_ok}
      titleStyle="MsgDlg_Toast_btnBox_text_ok"
      style={{ height: transformSize(92) }}
      onPress={doOk}
    />
    {!!content?.btn_cancel && (
      <TouchableOpacity accessibilityRole="button" onPress={doCancel}>
        <Text style="MsgDlg_004_TextBtn">{content.btn_cancel}</Text>
      </TouchableOpacity>
    )}
  </View>
);

/** A half of the card has room for this many letters of the usual size. */
const ROOMY = 12;

/** Two buttons side by side. */
export function ButtonPair({
  ok,
  cancel,
  okFirst,
  doOk,
  doCancel,
}: Answers & { ok: string; cancel: string; okFirst?: boolean }): ReactNode {
  const tight = Math.max(ok.length, cancel.length) > ROOMY && { fontSize: transformSize(26) };
  const row = [
    <CBtn_Gray
      key="cancel"
      title={cancel}
      titleStyle={['MsgDlg_Confirm_btnBox_text_cancle', tight]}
      style="MsgDlg_Confirm_btnBox_style"
      onPress={doCancel}
    />,
    <CBtn_LG
      key="ok"
      title={ok}
      titleStyle={['MsgDlg_Toast_btnBox_text_ok', tight]}
      style="MsgDlg_Confirm_btnBox_style"
      onPress={doOk}
    />,
  ];
  return <View style="MsgDlg_Confirm_btnBox_Content">{okFirst ? row.reverse() : row}</View>;
}
