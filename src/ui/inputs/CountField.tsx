import { type ReactNode, useEffect, useRef } from 'react';
import type { TextInput as Input } from 'react-native';
import { G, ke } from '../../framework';
import { TextInput } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { BACKGROUND, GREY_800 } from '../colours';
import { du } from '../design';
import { quantityOf } from './quantity';

interface CountFieldProps {
  most: number;
  hint: string;
  /** Shown when the user enters more than `most`. */
  refusal: string;
  typed: string;
  /** Whether the field must not be empty. */
  isNeeded?: boolean;
  onType: (typed: string) => void;
  onDone: () => void;
}

/** A field for a custom amount, and its confirm button. */
export function CountField({ most, hint, refusal, typed, isNeeded, onType, onDone }: CountFieldProps): ReactNode {
  const follow = (text: string) => {
    const quantity = quantityOf(text, typed, most);
    if (quantity === undefined) ke.MSG.show(refusal);
    else onType(quantity);
  };
  const field = useRef<Input>(null);
  // An iPhone selects the text only when asked for the focus, not by `autoFocus`.
  useEffect(() => field.current?.focus(), []);
  return (
    <>
      <TextInput
        ref={field}
        autoFocus
        // The new quantity replaces the last one, which would otherwise become its first digits.
        selectTextOnFocus
        inputMode="numeric"
        clearButtonMode="while-editing"
        value={typed}
        placeholder={hint}
        onChangeText={follow}
        onSubmitEditing={onDone}
        style={FIELD}
      />
      <Button
        title={G.LANG.confirm}
        disabled={isNeeded && !typed}
        look="vivid"
        style={{ width: du(170), height: du(76), borderRadius: du(38) }}
        onPress={onDone}
      />
    </>
  );
}

const FIELD = {
  flex: 1,
  height: du(76),
  paddingHorizontal: du(28),
  borderRadius: du(38),
  backgroundColor: BACKGROUND,
  fontSize: du(26),
  color: GREY_800,
} as const;
