import type { ReactNode } from 'react';
import { G } from '../../../../framework';
import { LinearGradient, Text, View } from '../../../../framework/rx';
import { MsgStatus } from '../../../../model/social/chatKinds';
import { ButtonShell, du, Icon } from '../../../../ui';
import { AnswerDrawer, AnswerMode } from '../answers/AnswerDrawer';
import { AnswerModal } from '../answers/AnswerModal';
import type { Swap } from '../answers/finish';
import { ACCENT } from '../look';
import { type BubbleProps, holding } from './bubble';

/** A question; the sender's answer is revealed to those who answer it too. */
export function AnswerSwapBubble(props: BubbleProps): ReactNode {
  const { message, chat } = props;
  const swap = message.record as Swap;
  const { Quesstion, Answer, SendAccountid } = swap;
  const isLocked = message.mark === MsgStatus.AnswerLocked && !message.isAnswered;
  const isSecret = isLocked && !message.isOwn;
  const canAnswer = isSecret && !chat.isReadOnly;
  const needTranslate = chat.needsTranslation;
  const open = () => {
    if (!isSecret) {
      const { headImage: Avatar } = message.isOwn ? G.accCtrl.data : chat.user;
      AnswerModal.show({ ...swap, Avatar, SendAccountId: SendAccountid, needTranslate });
      return;
    }
    AnswerDrawer.show({
      AnswerStatus: AnswerMode.AnswerAnswer,
      Quesstion,
      needTranslate,
      sendAnswerSwapCB: (answer) => chat.swapAnswer(answer, MsgStatus.AnswerSwapped),
    });
  };
  return (
    <ButtonShell
      {...holding(props)}
      aria-label={Quesstion}
      activeOpacity={0.95}
      onPress={canAnswer || !isSecret ? open : undefined}
    >
      <LinearGradient angle={150} colors={['#E9E5FF', '#FFF', '#FFF']} style="CBubble_AnswerSwap_Con">
        <View style="CBubble_AnswerSwap_Con_top">
          <Icon source="message_exchange_answer" size={du(32)} />
          <Text style="CBubble_AnswerSwap_Con_top_title">{G.LANG.exchange_answers}</Text>
        </View>
        <Text style="CBubble_AnswerSwap_Con_queesstion_text">{Quesstion}</Text>
        {isLocked ? (
          <View style="CBubble_AnswerSwap_CAnswerLocked_View">
            <Icon source="message_lock" size={du(28)} color={ACCENT} />
            <Text style="CBubble_AnswerSwap_CAnswerLocked_Text">
              {canAnswer ? G.LANG.exchange_answers_guide_1 : G.LANG.exchange_answers_guide_2}
            </Text>
          </View>
        ) : (
          <View style="CBubble_AnswerSwap_CAnswerSwapped_View">
            <Text numberOfLines={3} style="CBubble_AnswerSwap_CAnswerSwapped_Text">
              {Answer}
            </Text>
          </View>
        )}
      </LinearGradient>
    </ButtonShell>
  );
}
