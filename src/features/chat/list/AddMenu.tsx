import { type ReactNode, useState } from 'react';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { ButtonShell, du, Icon, PopoverMenu } from '../../../ui';
import { GREY_900 } from '../../../ui/colours';

const ENTRIES = [
  { icon: 'message_add_chat', text: 'create_chat', screen: 'CreateChat' },
  { icon: 'message_add_friends', text: 'add_friend', screen: 'AddFriend' },
] as const;

/** The menu for finding somebody to chat with. */
export function AddMenu(): ReactNode {
  const [isOpen, setOpen] = useState(false);
  const go = (screen: (typeof ENTRIES)[number]['screen']) => () => {
    setOpen(false);
    G.moduleMgr.navigate(screen);
  };
  return (
    <PopoverMenu
      visible={isOpen}
      onVisibleChange={setOpen}
      width={du(300)}
      maskStyle={{ backgroundColor: 'rgba(0,0,0,0.18)' }}
      popoverStyle={{ borderRadius: du(24), paddingVertical: du(8) }}
      content={ENTRIES.map(({ icon, text, screen }) => (
        <ButtonShell key={screen} style={ROW} onPress={go(screen)}>
          <Icon source={icon} size={du(40)} />
          <Text style={{ fontSize: du(28), color: GREY_900 }}>{G.LANG[text]}</Text>
        </ButtonShell>
      ))}
    >
      <View role="img" aria-label={G.LANG.create_chat} style={{ padding: du(16) }}>
        <Icon source="add" size={24} color={GREY_900} />
      </View>
    </PopoverMenu>
  );
}
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(88),
  paddingHorizontal: du(12),
} as const;
