import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { du, EntryMenu, Icon } from '../../../ui';
import { GREY_900 } from '../../../ui/colours';

const ENTRIES = [
  { icon: 'message_add_chat', text: 'create_chat', screen: 'CreateChat' },
  { icon: 'message_add_friends', text: 'add_friend', screen: 'AddFriend' },
] as const;

/** The menu for finding somebody to chat with. */
export const AddMenu = (): ReactNode => (
  <EntryMenu
    width={du(300)}
    label={G.LANG.create_chat}
    entries={ENTRIES.map(({ icon, text, screen }) => ({
      icon,
      title: G.LANG[text],
      onPress: () => G.moduleMgr.navigate(screen),
    }))}
  >
    <View style={{ padding: du(16) }}>
      <Icon source="add" size={24} color={GREY_900} />
    </View>
  </EntryMenu>
);
