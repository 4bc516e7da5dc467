import { type ReactNode, useState } from 'react';
import { Image, ScrollView, Text } from '../../framework/rx';
import { ButtonShell } from '../buttons/press';
import { GREY_900, VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { Icon, type IconName } from '../pictures/Icon';
import { PopoverMenu } from './PopoverMenu';

interface Entry {
  title: string;
  icon?: IconName;
  /** What applies at the moment, in a menu that offers values. */
  isChosen?: boolean;
  onPress: () => void;
}
interface EntryMenuProps {
  entries: readonly Entry[];
  width: number;
  /** As in `PopoverMenu`. */
  label?: string;
  /** The trigger. */
  children: ReactNode;
}

/** A small menu of entries, which closes when one is pressed. */
export function EntryMenu({ entries, width, label, children }: EntryMenuProps): ReactNode {
  const [isOpen, setOpen] = useState(false);
  const content = (
    <ScrollView style={{ maxHeight: MOST_ROWS * ROW.minHeight }}>
      {entries.map(({ title, icon, isChosen, onPress }) => (
        <ButtonShell
          key={title}
          aria-pressed={isChosen}
          style={ROW}
          onPress={() => {
            setOpen(false);
            onPress();
          }}
        >
          {icon && <Icon source={icon} size={du(40)} />}
          <Text style={{ flex: 1, fontSize: du(28), color: isChosen ? VIOLET_TEXT : GREY_900 }}>{title}</Text>
          {isChosen && <Image source="img_icon_choose" style={{ width: du(32), height: du(32) }} />}
        </ButtonShell>
      ))}
    </ScrollView>
  );
  return (
    <PopoverMenu
      visible={isOpen}
      onVisibleChange={setOpen}
      width={width}
      label={label}
      maskStyle={{ backgroundColor: 'rgba(0,0,0,0.18)' }}
      popoverStyle={{ borderRadius: du(16), paddingVertical: du(8) }}
      content={content}
    >
      {children}
    </PopoverMenu>
  );
}
/** The half row shows that there is more. */
const MOST_ROWS = 6.5;
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  minHeight: du(88),
  paddingHorizontal: du(12),
} as const;
