import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { TextInput as Field, KeyboardTypeOptions, TextInputProps } from 'react-native';
import { G, ke } from '../framework';
import { type StyleInput, TextInput, useData, View } from '../framework/rx';
import { CSvg } from './CSvg';
import { transformSize } from './design';
import { CBtnShell } from './press';

export interface CInputData {
  value: string | null;
  eyeOpen: boolean;
}
export type CInputProxy = ke.EmitterProxy<CInputData>;

export interface CInputProps
  extends Pick<TextInputProps, 'autoComplete' | 'onSubmitEditing' | 'returnKeyType' | 'textContentType'> {
  /** Through it the page reads the text and hears of focus, before and after the field is on screen. */
  proxy?: CInputProxy;
  value?: string;
  placeholder?: string;
  autoFocus?: boolean;
  ClearStyle?: boolean;
  pwdMode?: boolean;
  disClear?: boolean;
  disEye?: boolean;
  style?: StyleInput;
  inputStyle?: string;
  maxLength?: number;
  keyboardType?: KeyboardTypeOptions;
}

/** A one-line text field with a clear button, and an eye for passwords. */
export function CInput({
  proxy,
  value,
  placeholder,
  ClearStyle,
  pwdMode,
  disClear,
  disEye,
  style,
  inputStyle,
  keyboardType = 'default',
  ...field
}: CInputProps): ReactNode {
  const [ctrl] = useState(() => {
    const made = new ke.Emitter<CInputData>();
    made.setData({ value: value ?? null, eyeOpen: false });
    return made;
  });
  const input = useRef<Field>(null);
  proxy?.setTarget(ctrl);
  useEffect(() => {
    if (value !== undefined) ctrl.setData({ value });
  }, [ctrl, value]);
  useEffect(() => {
    const focus = () => input.current?.focus();
    ctrl.on('focus', focus);
    return () => ctrl.off('focus', focus);
  }, [ctrl]);
  useData(ctrl, ['value', 'eyeOpen']);

  const { value: text, eyeOpen } = ctrl.data;
  return (
    <View style={['_CInput_inner_root', style]}>
      <TextInput
        ref={input}
        selectionColor="#A29FF0"
        placeholderTextColor="#c0c4ce"
        underlineColorAndroid="transparent"
        accessibilityLabel={placeholder}
        {...field}
        placeholder={placeholder}
        keyboardType={keyboardType}
        value={text ?? ''}
        secureTextEntry={!!pwdMode && !eyeOpen}
        onChangeText={(next) => ctrl.setData({ value: next })}
        onFocus={() => ctrl.emit('onFocus')}
        onBlur={() => ctrl.emit('onBlur')}
        style={['_CInput_input', inputStyle, { outlineStyle: 'none' } as object]}
      />
      <View style="_CInput_inner_btnContainer">
        {!disClear && !!text && (
          <CBtnShell
            accessibilityLabel={G.LANG.common_btn_del}
            style="_CInput_Btn_base_root"
            onPress={() => ctrl.setData({ value: null })}
          >
            <View style={ClearStyle ? '_CInput_Btn_base_icoClearStyle' : '_CInput_Btn_base_ico'}>
              <CSvg source="common_search_delete" size={transformSize(40)} />
            </View>
          </CBtnShell>
        )}
        {pwdMode && disEye && <View style="_CInput_Btn_base_root" />}
        {pwdMode && !disEye && (
          <CBtnShell
            accessibilityLabel={G.LANG.password}
            style="_CInput_Btn_base_root"
            onPress={() => ctrl.setData({ eyeOpen: !eyeOpen })}
          >
            <CSvg source={eyeOpen ? 'common_eye_open' : 'common_eye_close'} size={transformSize(40)} />
          </CBtnShell>
        )}
      </View>
    </View>
  );
}
