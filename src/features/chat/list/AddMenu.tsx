import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { BtnShell, CSvg, transformSize as du, KePopover } from '../../../ui';
import { INK } from '../../../ui/colours';

const ENTRIES = [
  { icon: 'message_add_chat', text: 'create_chat', screen: 'CreateChat' },
  { icon: 'message_add_friends', text: 'add_friend', screen: 'AddFriend' },
] as const;

/** Ways to somebody to write to. */
export function AddMenu(): ReactNode {
  const [isOpen, setOpen] = useState(false);
  const entries = ENTRIES.filter(({ screen }) => G.moduleMgr.moduleItemMap.has(screen));
  const go = (screen: string) => () => {
    setOpen(false);
    G.moduleMgr.navigate(screen);
  };
  return (
    <KePopover
      visible={isOpen}
      onVisibleChange={setOpen}
      width={du(300)}
      maskStyle={{ backgroundColor: 'rgba(0,0,0,0.18)' }}
      popoverStyle={{ borderRadius: du(24), paddingVertical: du(8) }}
      content={entries.map(({ icon, text, screen }) => (
        <BtnShell key={screen} style={ROW} onPress={go(screen)}>
          <CSvg source={icon} size={du(40)} />
          <Text style={{ fontSize: du(28), color: INK }}>{G.LANG[text]}</Text>
        </BtnShell>
      ))}
    >
      <View role="img" aria-label={G.LANG.create_chat} style={{ padding: du(16) }}>
        <CSvg source="add" size={du(42)} />
      </View>
    </KePopover>
  );
}
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(88),
  paddingHorizontal: du(12),
} as const;
