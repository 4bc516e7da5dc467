import { createContext, type ReactNode, type RefObject, useContext, useEffect, useRef, useState } from 'react';
import type { TextInput as Field, TextInputProps } from 'react-native';
import { LABELS } from '../../data/lang/labels';
import { withUsualDigits } from '../../data/locale/digits';
import { ke } from '../../framework';
import { type StyleInput, Text, TextInput, TouchableOpacity, useData, useListener, View } from '../../framework/rx';
import { LILAC } from '../colours';
import { du } from '../design';
import { noRing } from '../layout';
import { Icon } from '../pictures/Icon';

export interface TextFieldData {
  /** The text; null after it was cleared. */
  value: string | null;
  eyeOpen: boolean;
  /** An error message below the field, shown until the text changes. */
  note?: string;
}
/** Lets a page read the text, listen to "onFocus" and "onBlur", and emit "focus", even before the field is mounted. */
export type TextFieldProxy = ke.EmitterProxy<TextFieldData>;

type FieldProps =
  | 'autoCapitalize'
  | 'autoComplete'
  | 'autoFocus'
  | 'inputAccessoryViewButtonLabel'
  | 'keyboardType'
  | 'maxLength'
  | 'onSubmitEditing'
  | 'placeholder'
  | 'returnKeyType'
  | 'textContentType';

export interface TextFieldProps extends Pick<TextInputProps, FieldProps> {
  proxy?: TextFieldProxy;
  value?: string;
  /** Corrects a text that was typed, pasted or filled in by the phone. */
  clean?: (text: string) => string;
  ClearStyle?: boolean;
  pwdMode?: boolean;
  disClear?: boolean;
  disEye?: boolean;
  style?: StyleInput;
  inputStyle?: StyleInput;
}

/** Holds what the Enter key does in the fields of a form: the same as its button, if that can be pressed. */
export const OnEnter = createContext<RefObject<(() => void) | undefined> | undefined>(undefined);

const ICON = du(40);

/** What phones and clipboards add to a text: spaces between the digits of a code, or behind a name. */
const ADDED: Readonly<Partial<Record<string, RegExp>>> = {
  'one-time-code': /\D/g,
  username: /\s/g,
  'username-new': /\s/g,
  email: /\s/g,
};

interface BareFieldProps extends Pick<TextFieldProps, FieldProps | 'clean' | 'inputStyle' | 'pwdMode'> {
  ctrl: ke.Emitter<TextFieldData>;
}

/** The bare text field; `ctrl` holds its text and focus. */
export function BareField({ ctrl, pwdMode, inputStyle, clean, maxLength, ...field }: BareFieldProps): ReactNode {
  const input = useRef<Field>(null);
  const added = ADDED[field.autoComplete ?? ''];
  const cleaned = clean ?? (added && ((text: string) => text.replace(added, '').slice(0, maxLength)));
  const take = (text: string) => {
    const typed = field.keyboardType === 'numeric' ? withUsualDigits(text) : text;
    ctrl.setData({ value: cleaned ? cleaned(typed) : typed });
  };
  const onEnter = useContext(OnEnter);
  useListener(ctrl, ['focus'], () => input.current?.focus());
  useData(ctrl, ['value', 'eyeOpen']);
  return (
    <TextInput
      ref={input}
      selectionColor={LILAC}
      underlineColorAndroid="transparent"
      aria-label={field.placeholder}
      onSubmitEditing={() => onEnter?.current?.()}
      {...field}
      // Shortened only after it was cleaned: a code with a space would lose its last digit.
      maxLength={cleaned ? undefined : maxLength}
      value={ctrl.data.value ?? ''}
      secureTextEntry={!!pwdMode && !ctrl.data.eyeOpen}
      onChangeText={take}
      onFocus={() => ctrl.emit('onFocus')}
      onBlur={() => ctrl.emit('onBlur')}
      style={['_CInput_input', inputStyle, noRing]}
    />
  );
}

/** A single-line text field with a clear button, and a visibility toggle for passwords. */
export function TextField({
  proxy,
  value,
  ClearStyle,
  pwdMode,
  disClear,
  disEye,
  style,
  inputStyle,
  ...field
}: TextFieldProps): ReactNode {
  const [ctrl] = useState(() => {
    const made = new ke.Emitter<TextFieldData>();
    made.setData({ value: value ?? null, eyeOpen: false });
    return made;
  });
  proxy?.setTarget(ctrl);
  useEffect(() => {
    if (value !== undefined) ctrl.setData({ value });
  }, [ctrl, value]);
  useListener(ctrl, ['value'], () => {
    if (ctrl.data.note) ctrl.setData({ note: '' });
  });
  useData(ctrl, ['value', 'eyeOpen', 'note']);

  const { value: text, eyeOpen, note } = ctrl.data;
  return (
    <View style={['_CInput_inner_root', style]}>
      <BareField {...field} ctrl={ctrl} pwdMode={pwdMode} inputStyle={inputStyle} />
      <View style="_CInput_inner_btnContainer">
        {!disClear && !!text && (
          <Key
            label={LABELS.clear}
            icon="common_search_delete"
            iconStyle={ClearStyle ? '_CInput_Btn_base_icoClearStyle' : '_CInput_Btn_base_ico'}
            onPress={() => {
              ctrl.setData({ value: null });
              ctrl.emit('focus');
            }}
          />
        )}
        {pwdMode && disEye && <View style="_CInput_Btn_base_root" />}
        {pwdMode && !disEye && (
          <Key
            label={eyeOpen ? LABELS.hide : LABELS.show}
            icon={eyeOpen ? 'common_eye_open' : 'common_eye_close'}
            onPress={() => ctrl.setData({ eyeOpen: !eyeOpen })}
          />
        )}
      </View>
      {!!note && (
        <Text role="alert" numberOfLines={1} style="_CInput_note">
          {note}
        </Text>
      )}
    </View>
  );
}

interface KeyProps {
  label: string;
  icon: string;
  iconStyle?: StyleInput;
  onPress: () => void;
}
const Key = ({ label, icon, iconStyle, onPress }: KeyProps): ReactNode => (
  <TouchableOpacity
    role="button"
    aria-label={label}
    hitSlop={AROUND_KEY}
    style="_CInput_Btn_base_root"
    onPress={onPress}
  >
    <View style={iconStyle}>
      <Icon source={icon} size={ICON} />
    </View>
  </TouchableOpacity>
);
/** Up to the next one. */
const AROUND_KEY = { left: du(24), right: du(36) };
