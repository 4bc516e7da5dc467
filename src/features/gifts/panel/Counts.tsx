import { type ReactNode, useEffect, useState } from 'react';
import { Keyboard, Platform, Pressable } from 'react-native';
import { G } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import { CBtnShell, transformSize as du, getBottomSpace, LABELS } from '../../../ui';
import { centred, fill, row } from '../../../ui/layout';
import { CountField } from '../CountField';
import { countOf } from '../quantity';
import { type Giving, isBlindBox, mostOf } from './Giving';
import { keyboardRoom } from './keyboardRoom';
import { words } from './look';

const COUNTS = [1, 10, 66] as const;

const Catcher = ({ close }: { close: () => void }): ReactNode => (
  <Pressable aria-label={LABELS.close} style={[fill, { cursor: 'auto' }]} onPress={close} />
);

/** How many: a few usual counts, or any other. */
export function CountChooser({ giving }: { giving: Giving }): ReactNode {
  const type = () => {
    // The chat behind the panel leaves this keyboard alone.
    G.GIFT_SHOW_KEYBOARD = giving.place.ownerSys === G.GIFT_OWNER_SYS.chat;
    giving.setData({ overlay: 'typing' });
  };
  return (
    <>
      <Catcher close={() => giving.setData({ overlay: undefined })} />
      <View style={BAR}>
        {COUNTS.map((count) => (
          <Pill key={count} title={`x ${count}`} onPress={() => giving.setData({ count, overlay: undefined })} />
        ))}
        <Pill title={G.LANG.gift_quantity} onPress={type} />
        <View style={POINTER} />
      </View>
    </>
  );
}
const Pill = ({ title, onPress }: { title: string; onPress: () => void }): ReactNode => (
  <CBtnShell aria-label={title} onPress={onPress} style={PILL}>
    <Text style={words(26, '#FFF', '500')}>{title}</Text>
  </CBtnShell>
);

/** Any other count; whoever puts the keyboard away keeps the last one. */
export function CountInput({ giving }: { giving: Giving }): ReactNode {
  const { typed = '' } = giving.data;
  const [bottom, setBottom] = useState(0);
  useEffect(() => {
    const orders = [
      Keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
        // The bar stands above the keyboard by itself.
        G.NativeUtil.inputResize(0);
        setBottom(keyboardRoom(endCoordinates.height));
      }),
      Keyboard.addListener('keyboardDidHide', () => giving.setData({ overlay: undefined })),
    ];
    return () => {
      for (const order of orders) order.remove();
      // The conversation behind the panel relies on it.
      if (giving.place.ownerSys === G.GIFT_OWNER_SYS.chat) G.NativeUtil.inputResize(1);
    };
  }, [giving]);
  const { item } = giving.data;
  const most = mostOf(item);
  const hint = isBlindBox(item) ? G.LANG.gift_quantity_highest_3 : G.LANG.gift_quantity_highest_1;
  return (
    <>
      <Catcher close={() => giving.setData({ overlay: undefined })} />
      <View style={[INPUT_BAR, { bottom }]}>
        <CountField
          most={most}
          hint={hint}
          refusal={hint}
          typed={typed}
          onType={(text) => giving.setData({ typed: text })}
          onDone={() => giving.setData({ count: Math.min(countOf(typed), most), overlay: undefined })}
        />
      </View>
    </>
  );
}

const BAR = {
  ...row,
  position: 'absolute',
  right: du(28),
  bottom: du(Platform.OS === 'android' ? 124 : 104) + getBottomSpace(),
  gap: du(16),
  padding: du(18),
  borderRadius: du(48),
  backgroundColor: '#4B4B4B',
} as const;
const PILL = {
  minWidth: du(100),
  height: du(60),
  paddingHorizontal: du(22),
  borderRadius: du(30),
  backgroundColor: '#8B6CF0',
  ...centred,
} as const;
const POINTER = {
  position: 'absolute',
  right: du(200),
  bottom: du(-10),
  width: du(22),
  height: du(22),
  backgroundColor: '#4B4B4B',
  transform: [{ rotate: '45deg' }],
} as const;
const INPUT_BAR = {
  ...row,
  position: 'absolute',
  left: 0,
  right: 0,
  height: du(137),
  paddingHorizontal: du(30),
  gap: du(20),
  backgroundColor: 'white',
} as const;
