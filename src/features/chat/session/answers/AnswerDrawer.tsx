import { type ReactNode, useState } from 'react';
import { Keyboard, Pressable } from 'react-native';
import { G, ke } from '../../../../framework';
import { type Dlg, LinearGradient, Text, TextInput, useHear, View } from '../../../../framework/rx';
import { MsgStatus } from '../../../../model/social/chatKinds';
import { Button, ButtonShell, du, getBottomSpace, Icon, LABELS, leaveToPage, Translated } from '../../../../ui';
import { GREY_550, VIOLET } from '../../../../ui/colours';
import { useBackOnline } from '../../../../ui/device/useBackOnline';
import { AboveKeyboard } from '../../../../ui/kit/AboveKeyboard';
import { noRing } from '../../../../ui/layout';
import { whyFailed } from '../../../../ui/lists/placeholders';
import { openDialog, useKeptInput } from '../../../../ui/panels';
import { useOnce } from '../../../../ui/useOnce';
import { conversationInFront } from '../current';
import type { Swap } from './finish';

/** Whether the user asks a new question and answers it first, or answers an existing one. */
export const AnswerMode = { ExchangeAnswer: 'ExchangeAnswer', AnswerAnswer: 'AnswerAnswer' } as const;

interface DrawerProps {
  AnswerStatus?: keyof typeof AnswerMode;
  Quesstion?: string;
  /** A rejected answer that has to be changed. */
  Answer?: string;
  needTranslate?: boolean;
  /** Called with the answer; the drawer stays open until it was accepted. */
  sendAnswerSwapCB?: (answer: Swap) => void;
}

const MOST_CHARACTERS = 30;
const ONE_ANSWER_MS = 2000;

function AnswerForm({ panel, ...props }: DrawerProps & { panel: Dlg }): ReactNode {
  const { AnswerStatus = AnswerMode.ExchangeAnswer, sendAnswerSwapCB, needTranslate } = props;
  const [question, setQuestion] = useState(props.Quesstion ?? '');
  /** Why there is no question yet. */
  const [failure, setFailure] = useState<number | string>();
  const [text, setText] = useState(props.Answer ?? '');
  useHear({ CLOSE_ANSWER_SWAP_DRAWER: () => panel.close() });
  const close = useKeptInput(panel, text !== (props.Answer ?? ''));
  const isAsking = AnswerStatus === AnswerMode.ExchangeAnswer;
  const ask = () =>
    G.chatShortcutMgr.getExchangeAnswer(
      () => {
        setQuestion(G.chatShortcutMgr.getExchangeAnswerContent() ?? '');
        // Only an answer to the last question goes, not what the user has written while waiting.
        setText((latest) => (latest === text ? '' : latest));
      },
      (error) => {
        if (!question) setFailure(leaveToPage(error));
      },
    );
  const askFirst = () => {
    if (isAsking && !question) ask();
  };
  useOnce(askFirst);
  useBackOnline(askFirst);
  const send = () => {
    const answer = { Quesstion: question, Answer: text.trim(), SendAccountid: G.accCtrl.accountId };
    if (isAsking || sendAnswerSwapCB) sendAnswerSwapCB?.(answer);
    else conversationInFront()?.swapAnswer(answer, MsgStatus.AnswerSwapped);
  };
  const { LANG } = G;
  return (
    <AboveKeyboard style={{ width: '100%', height: '100%' }}>
      <Pressable aria-hidden tabIndex={-1} style={{ flex: 1 }} onPress={() => panel.leave()} />
      <Pressable
        accessible={false}
        tabIndex={-1}
        role="dialog"
        aria-label={LANG.exchange_answers}
        onPress={Keyboard.dismiss}
      >
        <LinearGradient angle={180} colors={['#E4E0FF', '#FFF']} style="CAnswerSwapDrawer_View">
          <View style="CAnswerSwapDrawer_bottom_con_header">
            <View style={ROW}>
              <Icon source="message_exchange_answer" size={du(40)} />
              <Text style="CAnswerSwapDrawer_bottom_con_title">{LANG.exchange_answers}</Text>
            </View>
            <ButtonShell aria-label={LABELS.close} hitSlop={du(20)} onPress={close}>
              <Icon source="common_close" size={du(36)} color="#8d92a1" />
            </ButtonShell>
          </View>
          <View style="CAnswerSwapDrawer_bottom_content">
            <View style={{ minHeight: du(90), gap: du(12) }}>
              <Translated
                text={question || (failure === undefined ? '' : whyFailed(failure))}
                place="交换答案"
                style="CAnswerSwapDrawer_bottom_con_answerText"
                isOff={!needTranslate || !question}
              />
            </View>
            {isAsking && (
              <ButtonShell style={[ROW, { alignSelf: 'flex-start' }]} onPress={ask}>
                <Icon source="common_random" size={du(30)} color={VIOLET} />
                <Text style="CAnswerSwapDrawer_bottom_con_changeone">{LANG.exchange_answers_another}</Text>
              </ButtonShell>
            )}
            <TextInput
              autoFocus
              multiline
              maxLength={MOST_CHARACTERS}
              value={text}
              aria-label={LANG.exchange_answers_guide_1}
              placeholder={LANG.exchange_answers_guide_1}
              onChangeText={(next) => setText(next.replace(/[\r\n]+/g, ''))}
              style={['CAnswerSwapDrawer_bottom_con_input', noRing]}
            />
            <Text style={COUNT}>{`${text.length}/${MOST_CHARACTERS}`}</Text>
          </View>
          <Button
            look="answer"
            title={LANG.send}
            duration={ONE_ANSWER_MS}
            disabled={!text.trim() || !question}
            style="CAnswerSwapDrawer_box_send"
            onPress={send}
          />
        </LinearGradient>
      </Pressable>
      <View style={{ height: getBottomSpace(), backgroundColor: '#FFF' }} />
    </AboveKeyboard>
  );
}
const ROW = { flexDirection: 'row', alignItems: 'center', gap: du(12) } as const;
const COUNT = { alignSelf: 'flex-end', fontSize: du(22), color: GREY_550 } as const;

export const AnswerDrawer = Object.assign(AnswerForm, {
  show(props: DrawerProps): Dlg {
    // The keyboard would lift an open panel of the conversation above the drawer.
    ke.send('CHATHIDEKEYBOARD');
    return openDialog(AnswerForm, props, { bgColor: 'rgba(0,0,0,0.3)' });
  },
});
