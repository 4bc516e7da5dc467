export { CVerifyCode_input, CVerifyCodeBtn } from './CodeField';
export { type AreaCodeProxy, CEmailInputGroup, CLoginPhoneInput, CPhoneInputGroup } from './codeGroups';
export { onPress_CVerifyCode_input, onPress_CVerifyCode_input_email } from './codeRequests';
export { MultilineInput, type MultilineInputProps } from './MultilineInput';
export { CInput, type CInputData, type CInputProps, type CInputProxy, InputField as _CInput_input } from './TextField';
export { Toggle } from './Toggle';
