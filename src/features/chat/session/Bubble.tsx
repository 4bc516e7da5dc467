import { memo, type ReactNode } from 'react';
import { ActivityIndicator } from 'react-native';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { BtnShell, CAccountHead_001, CCacheImage, CSvg, transformSize as du, type ShownUser } from '../../../ui';
import { SendStatus } from '../vocabulary/enums';
import { dayLabel, type Shown } from './shown';

type LangKey = keyof typeof G.LANG;

/** What is said below a message that did not go the usual way. */
const TIPS: Readonly<Record<number, LangKey>> = {
  [SendStatus.Rejceted]: 'chat_illegal_text',
  [SendStatus.ChatLimited]: 'new_user_chat_restrictions_tips',
  [SendStatus.Start]: 'star_light_up_favorability',
};
const GREETING: readonly LangKey[] = ['expand_greet_hint1', 'expand_greet_hint2'];
function tipOf({ status, isOwn, isNotice }: Shown): LangKey | undefined {
  if (isNotice) return undefined;
  if (status === SendStatus.Expanded) return GREETING[Number(isOwn)];
  if (status === SendStatus.Sensitive) return isOwn ? undefined : 'anti_fraud_tips';
  return TIPS[status];
}

const Line = ({ children }: { children: ReactNode }): ReactNode => <Text style="CChat_Bubble_Line">{children}</Text>;

/** How an own message is doing, beside it. */
function Delivery({ message, onResend }: { message: Shown; onResend: (id: string) => void }): ReactNode {
  if (message.state === 'sending') return <ActivityIndicator size="small" color="#a3a8b8" style={MARK} />;
  const isRejected = message.status === SendStatus.Rejceted;
  if (message.state === 'arrived' && !isRejected) return null;
  const mark = <CSvg source="error_red" size={du(38)} />;
  if (isRejected) return <View style={MARK}>{mark}</View>;
  return (
    <BtnShell aria-label={G.LANG.retry} style={MARK} hitSlop={du(16)} onPress={() => onResend(message.id)}>
      {mark}
    </BtnShell>
  );
}
const MARK = { alignSelf: 'center' } as const;

const STICKER = 'localGif:';
const LONGEST_SIDE = 340;

/** In the shape that its address tells; a press shows it whole. */
function Picture({ address, label }: { address: string; label: string }): ReactNode {
  if (address.startsWith(STICKER)) return <CCacheImage source={{ uri: address }} style={STICKER_BOX} />;
  const { width = 1, height = 1 } = G.getSizeFromImgUrl(address) ?? {};
  const scale = du(LONGEST_SIDE) / Math.max(width, height, 1);
  const uri = G.ImagePathUtil.getRealImagePath(address) ?? address;
  return (
    <BtnShell
      aria-label={label}
      onPress={() =>
        G.CDraImageViewer.show({ selectPhoto: { image: { uri, width, height, filename: '', fileSize: 0 } } })
      }
    >
      <CCacheImage
        resizeMode="cover"
        source={{ uri: address }}
        style={{ width: width * scale, height: height * scale, borderRadius: du(24), backgroundColor: '#E8E9F0' }}
      />
    </BtnShell>
  );
}
const STICKER_BOX = { width: du(240), height: du(240) };

interface BubbleProps {
  message: Shown;
  /** Who wrote it. */
  sender: ShownUser;
  isAnonymous: boolean;
  onResend: (id: string) => void;
}
export const Bubble = memo(({ message, sender, isAnonymous, onResend }: BubbleProps) => {
  const { isOwn, isNotice, startsDay, text, time, picture } = message;
  const own = isOwn ? '__Own' : '';
  const tip = tipOf(message);
  return (
    <View style={{ paddingVertical: du(10) }}>
      {startsDay && time > 0 && <Line>{dayLabel(time)}</Line>}
      {isNotice ? (
        <Line>{text}</Line>
      ) : (
        <View role="listitem" style={['CChat_Bubble_Row', isOwn && 'CChat_Bubble_Row__Own']}>
          <CAccountHead_001
            data={sender}
            size={72}
            blur={isAnonymous && !isOwn}
            disableOnPress={isAnonymous || isOwn}
          />
          {picture ? (
            <Picture address={picture} label={text} />
          ) : (
            <View style={`CChat_Bubble${own}`}>
              <G.CommentRichText selectable content={text} style={`CChat_Bubble_Text${own}`} />
            </View>
          )}
          {isOwn && <Delivery message={message} onResend={onResend} />}
        </View>
      )}
      {tip && <Line>{G.LANG[tip]}</Line>}
    </View>
  );
});
