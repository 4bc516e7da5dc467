export { CodeButton as CVerifyCodeBtn, CodeField as CVerifyCode_input } from './CodeField';
export { type AreaCodeProxy, CEmailInputGroup, CLoginPhoneInput, CPhoneInputGroup } from './codeGroups';
export { onPress_CVerifyCode_input, onPress_CVerifyCode_input_email } from './codeRequests';
export { MultilineInput, type MultilineInputProps } from './MultilineInput';
export {
  BareField as _CInput_input,
  TextField as CInput,
  type TextFieldData as CInputData,
  type TextFieldProps as CInputProps,
  type TextFieldProxy as CInputProxy,
} from './TextField';
export { Toggle } from './Toggle';
