import { memo, type ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import { G } from '../../../../framework';
import { Boundary, useData, View } from '../../../../framework/rx';
import type { AccountInfoCtrl } from '../../../../model/account/AccountInfoCtrl';
import { ButtonShell, du, FramedAvatar, Icon } from '../../../../ui';
import { dayLabel, isNotice, type Shown } from '../shown';
import { type BubbleProps, isRefused } from './bubble';
import { BUBBLES, NOTICES } from './kinds';
import { Line } from './Notices';
import { TextBubble } from './TextBubble';
import { Tip } from './Tip';

/** The delivery state beside the user's own message. */
function Delivery({ message, chat }: BubbleProps): ReactNode {
  const { id, state } = message;
  if (state === 'sending') return <ActivityIndicator size="small" color="#a3a8b8" style={MARK} />;
  if (state === 'arrived' && !isRefused(message)) return null;
  const mark = <Icon source="error_red" size={du(38)} />;
  if (isRefused(message)) return <View style={MARK}>{mark}</View>;
  return (
    <ButtonShell aria-label={G.LANG.retry} style={MARK} hitSlop={du(16)} onPress={() => chat.outbox.resend(id)}>
      {mark}
    </ButtonShell>
  );
}
const MARK = { alignSelf: 'center' } as const;

const tell = (error: unknown): void => G.log.error('A message could not be drawn', error);
/** A message that fails to render is shown like one of an unknown kind. */
const unreadable = (message: Shown): Shown => ({
  ...message,
  text: G.LANG.new_edition_restart_experience_app,
  isTooNew: true,
});

/** The sender's avatar. It is smaller inside a frame, so that the text starts at the same position. */
function Face({ of: sender, isHidden }: { of: AccountInfoCtrl; isHidden: boolean }): ReactNode {
  useData(sender, ['headFrame']);
  const room = sender.data.headFrame ? FRAME_ROOM : 0;
  return (
    <View style={{ padding: du(room) }}>
      <FramedAvatar
        isBare
        disShowVoiceRoomState
        data={sender}
        size={FACE - 2 * room}
        blur={isHidden}
        disableOnPress={isHidden}
      />
    </View>
  );
}
const FACE = 76;
const FRAME_ROOM = 8;

interface RowProps extends BubbleProps {
  /** Parts that the list renders itself. */
  own?: { day?: ReactNode; notice?: ReactNode; bubble?: ReactNode; hidesFace?: boolean };
}
/** A message with its date, avatar and delivery state. */
export const MessageRow = memo(({ own, ...props }: RowProps) => {
  const { message, chat } = props;
  const { kind, isOwn, startsDay, time } = message;
  const Notice = NOTICES[kind];
  const Bubble = BUBBLES[kind] ?? TextBubble;
  const hidesFace = chat.isAnonymous && !chat.isReadOnly && !isOwn;
  const sender = isOwn ? G.accCtrl.accountInfoCtrl : chat.account;
  return (
    <View style="CChat_Bubble_Root">
      {own?.day ?? (startsDay && time > 0 && <Line>{dayLabel(time)}</Line>)}
      {isNotice(message) && Notice ? (
        (own?.notice ?? <Notice {...props} />)
      ) : (
        <View role="listitem" style={['CChat_Bubble_Inner_Root', isOwn && { flexDirection: 'row-reverse' }]}>
          {!own?.hidesFace && <Face of={sender} isHidden={hidesFace} />}
          {own?.bubble ?? (
            <Boundary of={message} onFault={tell} instead={<TextBubble {...props} message={unreadable(message)} />}>
              <Bubble {...props} />
            </Boundary>
          )}
          {isOwn && <Delivery {...props} />}
        </View>
      )}
      <Tip {...props} />
    </View>
  );
});
