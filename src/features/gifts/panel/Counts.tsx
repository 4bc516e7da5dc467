import { type ReactNode, useEffect } from 'react';
import { Keyboard, Platform } from 'react-native';
import { G } from '../../../framework';
import { View } from '../../../framework/rx';
import { du, getBottomSpace } from '../../../ui';
import { useKeyboardSpace } from '../../../ui/inputPanel/keyboardSpace';
import { CountField } from '../../../ui/inputs/CountField';
import { countOf } from '../../../ui/inputs/quantity';
import { row } from '../../../ui/layout';
import { Catcher, CountMenu } from '../CountMenu';
import { GIFT_OWNER_SYS } from '../places';
import { type Giving, isBlindBox, mostOf } from './Giving';

/** Selects the quantity: a common one, or a custom one. */
export function CountChooser({ giving }: { giving: Giving }): ReactNode {
  return (
    <CountMenu
      look="dark"
      bottom={du(Platform.OS === 'android' ? 124 : 104) + getBottomSpace()}
      pointsAt={du(160)}
      onChoose={(count) => giving.setData({ count, overlay: undefined })}
      onType={() => giving.setData({ overlay: 'typing' })}
      close={() => giving.setData({ overlay: undefined })}
    />
  );
}

/** The field for a custom quantity; closing the keyboard keeps the last one. */
export function CountInput({ giving }: { giving: Giving }): ReactNode {
  const { typed = '' } = giving.data;
  // On phones, the drawer itself makes room for the keyboard.
  const bottom = useKeyboardSpace(0);
  useEffect(() => {
    const orders = [
      Keyboard.addListener('keyboardDidShow', () => G.NativeUtil.inputResize(0)),
      Keyboard.addListener('keyboardDidHide', () => giving.setData({ overlay: undefined })),
    ];
    return () => {
      for (const order of orders) order.remove();
      // The conversation behind the panel relies on the other mode.
      if (giving.place.ownerSys === GIFT_OWNER_SYS.chat) G.NativeUtil.inputResize(1);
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

const INPUT_BAR = {
  ...row,
  position: 'absolute',
  left: 0,
  right: 0,
  height: du(137),
  paddingHorizontal: du(30),
  gap: du(20),
  borderTopLeftRadius: du(40),
  borderTopRightRadius: du(40),
  backgroundColor: 'white',
} as const;
