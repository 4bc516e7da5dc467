import type { ReactNode } from 'react';
import { Pressable } from 'react-native';
import { G } from '../../framework';
import { Text, View } from '../../framework/rx';
import { ButtonShell, du, LABELS } from '../../ui';
import { BACKGROUND, GREY_600 } from '../../ui/colours';
import { centred, fill, row } from '../../ui/layout';

const COUNTS = [1, 10, 66] as const;
const LOOKS = {
  dark: { ground: '#54467F', pill: '#8B6CF0', text: '#FFF' },
  light: { ground: '#FFF', pill: BACKGROUND, text: GREY_600 },
};

/** Closes an overlay when the area outside of it is touched. */
export const Catcher = ({ close }: { close: () => void }): ReactNode => (
  <Pressable role="button" aria-label={LABELS.close} style={[fill, { cursor: 'auto' }]} onPress={close} />
);

interface CountMenuProps {
  look: keyof typeof LOOKS;
  /** The distance of its lower edge from that of the panel. */
  bottom: number;
  /** The position of the changed field, from the right edge. */
  pointsAt: number;
  onChoose: (count: number) => void;
  /** Called when the user wants to enter another number. */
  onType: () => void;
  close: () => void;
}

/** A menu with common quantities and a custom one; a touch outside changes nothing. */
export function CountMenu({ look, bottom, pointsAt, onChoose, onType, close }: CountMenuProps): ReactNode {
  const { ground: backgroundColor, pill, text } = LOOKS[look];
  const choices = [
    ...COUNTS.map((count) => ({ title: `x ${count}`, choose: () => onChoose(count) })),
    { title: G.LANG.gift_quantity, choose: onType },
  ];
  return (
    <>
      <Catcher close={close} />
      <View role="menu" style={[MENU, { bottom, backgroundColor }]}>
        {choices.map(({ title, choose }) => (
          <ButtonShell
            key={title}
            role="menuitem"
            aria-label={title}
            onPress={choose}
            style={[PILL, { backgroundColor: pill }]}
          >
            <Text style={{ fontSize: du(26), fontWeight: '500', color: text }}>{title}</Text>
          </ButtonShell>
        ))}
        <View style={[POINTER, { right: pointsAt, backgroundColor }]} />
      </View>
    </>
  );
}

const MENU = {
  ...row,
  position: 'absolute',
  right: du(28),
  gap: du(16),
  padding: du(18),
  borderRadius: du(48),
  boxShadow: '0 2px 14px rgba(60,50,120,0.2)',
} as const;
const PILL = {
  minWidth: du(100),
  height: du(60),
  paddingHorizontal: du(22),
  borderRadius: du(30),
  ...centred,
} as const;
const POINTER = {
  position: 'absolute',
  bottom: du(-10),
  width: du(22),
  height: du(22),
  transform: [{ rotate: '45deg' }],
} as const;
