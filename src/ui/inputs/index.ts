export { CodeButton as CVerifyCodeBtn, CodeField as CVerifyCode_input } from './CodeField';
export {
  type AreaCodeProxy,
  EmailAndCode as CEmailInputGroup,
  PhoneAndCode as CPhoneInputGroup,
  PhoneField as CLoginPhoneInput,
} from './codeGroups';
export {
  requestEmailCode as onPress_CVerifyCode_input_email,
  requestPhoneCode as onPress_CVerifyCode_input,
} from './codeRequests';
export { MultilineInput, type MultilineInputProps } from './MultilineInput';
export {
  BareField as _CInput_input,
  TextField as CInput,
  type TextFieldData as CInputData,
  type TextFieldProps as CInputProps,
  type TextFieldProxy as CInputProxy,
} from './TextField';
export { Toggle } from './Toggle';
