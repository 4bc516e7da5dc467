import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../../framework';
import { ScrollView, Text, useData } from '../../../../framework/rx';
import { isChatBanned } from '../../../../model/account/chatBan';
import { currentSessionCtrl } from '../../../../model/social/currentSession';
import { ButtonShell, du, ThumbnailImage } from '../../../../ui';
import { GREY_850 } from '../../../../ui/colours';
import type { Conversation } from '../Conversation';
import { whole } from '../look';

const GREETING = 1;
const PHRASES = 2;
const ANSWERS = 3;
const SHOWN_PHRASES = 2;
const ONE_TAP_MS = 1000;

const Chip = ({ icon, text, onPress }: { icon?: string; text?: string; onPress: () => void }): ReactNode => (
  <ButtonShell interval={ONE_TAP_MS} style="QuickFnBar_wrapper" onPress={onPress}>
    {!!icon && <ThumbnailImage source={icon} style={{ width: du(32), height: du(32) }} />}
    <Text style={{ fontSize: du(26), color: GREY_850 }}>{text}</Text>
  </ButtonShell>
);

const scene = ({ isAnonymous }: Conversation): string => (isAnonymous ? '匿名聊天' : '实名聊天');

function say(chat: Conversation, greet_copywriting: string): void {
  if (!chat.outbox.write({ kind: 'TEXT', value: greet_copywriting })) return;
  G.biCommunity.event('chat_greet_copywriting', { greet_copywriting, use_scenes: scene(chat) });
}
function greet(chat: Conversation): void {
  const { icon } = G.chatShortcutMgr.getDetailConfigByType(GREETING) ?? {};
  if (!icon || !chat.outbox.write({ kind: 'QUICK_HELLO', value: icon })) return;
  G.biCommunity.event('chat_greet_expression', { use_scenes: scene(chat) });
}

/** The phrases stay the same during a visit. */
const offered = () => ({
  shortcuts: G.chatShortcutMgr.getAllCtrl(),
  phrases: G.chatShortcutMgr.getDetailConfigByType(PHRASES, SHOWN_PHRASES) ?? [],
});

/** Suggested phrases; greetings appear only at the beginning. Hidden while the user is typing. */
export function QuickBar({ chat, isAsleep }: { chat: Conversation; isAsleep?: boolean }): ReactNode {
  useData(currentSessionCtrl, ['withMessage']);
  const [{ shortcuts, phrases }, setOffer] = useState(offered);
  useEffect(() => {
    // The phrases may be missing if the app was offline at the start.
    if (!offered().shortcuts.length) G.chatShortcutMgr.init(() => setOffer(offered()), ke.quietly);
  }, []);
  const hasBegun = !!currentSessionCtrl.data.withMessage;
  const chips = shortcuts.flatMap(({ id, type, name, icon }) => {
    if (type === ANSWERS)
      return <Chip key={id} icon={icon} text={name} onPress={() => chat.askQuestion('聊天快捷功能栏')} />;
    if (hasBegun) return [];
    if (type === GREETING) return <Chip key={id} icon={icon} text={name} onPress={() => greet(chat)} />;
    if (type !== PHRASES) return <Chip key={id} text={name} onPress={() => isChatBanned()} />;
    return phrases.map(({ content = '' }) => <Chip key={content} text={content} onPress={() => say(chat, content)} />);
  });
  if (!chips.length) return null;
  return (
    <ScrollView
      horizontal
      aria-hidden={isAsleep}
      pointerEvents={isAsleep ? 'none' : 'auto'}
      showsHorizontalScrollIndicator={false}
      // Its place then shows more messages; before the first one, nothing has to move.
      style={[{ flexGrow: 0 }, isAsleep && (hasBegun ? { height: 0 } : { opacity: 0 })]}
      contentContainerStyle={ROW}
    >
      {chips}
    </ScrollView>
  );
}
const ROW = { alignItems: 'center', gap: du(16), height: whole(80), paddingHorizontal: du(32) } as const;
