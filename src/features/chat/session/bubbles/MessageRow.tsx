import { memo, type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator, Animated } from 'react-native';
import { G, ke } from '../../../../framework';
import { Boundary, styleMgr, Text, useData, useNativeDriver, View } from '../../../../framework/rx';
import type { AccountInfoCtrl } from '../../../../model/account/AccountInfoCtrl';
import { ButtonShell, du, FramedAvatar, Icon } from '../../../../ui';
import { isNotice, type Shown } from '../shown';
import { type BubbleProps, isRefused } from './bubble';
import { componentFor } from './kinds';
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

/** A message that was written just now rises into its place. */
function useRise(time: number) {
  const [risen] = useState(() => (Math.abs(ke.DATE.now() - time) < NEW_MS ? new Animated.Value(0) : undefined));
  useEffect(() => {
    if (risen) Animated.timing(risen, { toValue: 1, duration: RISE_MS, useNativeDriver }).start();
  }, [risen]);
  if (!risen) return undefined;
  const translateY = risen.interpolate({ inputRange: [0, 1], outputRange: [du(28), 0] });
  return { opacity: risen, transform: [{ translateY }] };
}
const NEW_MS = 800;
const RISE_MS = 180;

interface RowProps extends BubbleProps {
  /** Parts that the list renders itself. */
  own?: { day?: ReactNode; notice?: ReactNode; bubble?: ReactNode; hidesFace?: boolean };
}
export const rowId = (message: string): string => `message-${message}`;

/** A message with its date, avatar and delivery state. */
export const MessageRow = memo(({ own, ...props }: RowProps) => {
  const { message, chat } = props;
  const { kind, isOwn, day, time, goesOn } = message;
  const Content = componentFor(kind);
  const hidesFace = chat.isAnonymous && !chat.isReadOnly && !isOwn;
  const sender = isOwn ? G.accCtrl.accountInfoCtrl : chat.account;
  return (
    <Animated.View
      id={rowId(message.id)}
      style={[styleMgr.use(goesOn ? 'CChat_Bubble_Root_Next' : 'CChat_Bubble_Root'), useRise(time)]}
    >
      {own?.day ?? (!!day && <Text style="CBubble_Time_Text">{day}</Text>)}
      {isNotice(message) ? (
        (own?.notice ?? <Content {...props} />)
      ) : (
        <View role="article" style={['CChat_Bubble_Inner_Root', isOwn && { flexDirection: 'row-reverse' }]}>
          {!own?.hidesFace && <Face of={sender} isHidden={hidesFace} />}
          {own?.bubble ?? (
            <Boundary of={message} onFault={tell} instead={<TextBubble {...props} message={unreadable(message)} />}>
              <Content {...props} />
            </Boundary>
          )}
          {isOwn && <Delivery {...props} />}
        </View>
      )}
      <Tip {...props} />
    </Animated.View>
  );
});
