export { CodeButton, CodeField } from './CodeField';
export { AreaCode, type AreaCodeProxy, EmailAndCode, PhoneAndCode, PhoneField } from './codeGroups';
export { requestEmailCode, requestPhoneCode } from './codeRequests';
export { MultilineInput, type MultilineInputProps } from './MultilineInput';
export { NameField } from './NameField';
export { SearchBar, type SearchBarProps, SearchField, SearchHeader } from './SearchBar';
export {
  BareField,
  OnEnter,
  TextField,
  type TextFieldData,
  type TextFieldProps,
  type TextFieldProxy,
} from './TextField';
export { Toggle } from './Toggle';
