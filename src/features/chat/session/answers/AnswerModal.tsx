import type { ReactNode } from 'react';
import { G } from '../../../../framework';
import { type Dlg, LinearGradient, Text, View } from '../../../../framework/rx';
import { isOwnId } from '../../../../model/account/own';
import { ButtonShell, du, Icon, Avatar as KitAvatar, LABELS, Translated } from '../../../../ui';
import { DarkBars } from '../../../../ui/device/DarkPage';
import { openDialog } from '../../../../ui/panels';

interface ModalProps {
  Quesstion: string;
  Answer: string;
  Avatar?: string;
  sex?: number | string;
  isHide?: boolean;
  SendAccountId?: number | string;
  needTranslate?: boolean;
}

/** One user's question and answer, after both have answered. */
function AnswerCard({ panel, ...swap }: ModalProps & { panel: Dlg }): ReactNode {
  const { Quesstion, Answer, Avatar: headImage, sex, isHide, SendAccountId, needTranslate } = swap;
  const isOwn = isOwnId(SendAccountId);
  return (
    <View style={PAGE}>
      <LinearGradient angle={160} colors={['#C9C2FF', '#F3DDFF']} style="CWatchAnswer_Content">
        <View style="CWatchAnswer_Content_View">
          <View style="CWatchAnswer_Content_View_top">
            <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(12) }}>
              <Icon source="message_exchange_answer" size={du(32)} />
              <Text style="CAnswerSwapDrawer_bottom_con_title">{G.LANG.exchange_answers}</Text>
            </View>
            <KitAvatar
              disableOnPress
              size={64}
              blur={!!isHide && !isOwn}
              data={{ headImage, sex: Number(sex), accountId: SendAccountId }}
            />
          </View>
          <Text style="CWatchAnswer_Content_View_queesstion">{Quesstion}</Text>
          <View style="CWatchAnswer_Content_View_answer_View">
            <Translated
              text={Answer}
              place="交换答案"
              numberOfLines={3}
              isOff={isOwn || !needTranslate}
              style="CWatchAnswer_Content_View_answer"
            />
          </View>
        </View>
      </LinearGradient>
      <ButtonShell aria-label={LABELS.close} style={CLOSE} onPress={() => panel.close()}>
        <Icon source="common_close_round" size={du(40)} color="#FFF" />
      </ButtonShell>
    </View>
  );
}
const PAGE = { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center', gap: du(40) } as const;
const CLOSE = {
  width: du(76),
  height: du(76),
  alignItems: 'center',
  justifyContent: 'center',
  borderWidth: 1,
  borderRadius: du(38),
  borderColor: '#FFF',
} as const;

export const AnswerModal = Object.assign(AnswerCard, {
  show(props: ModalProps): Dlg {
    return openDialog(AnswerCard, props, { bgColor: 'rgba(0,0,0,0.46)', Before: DarkBars });
  },
});
