export {
  CInputPanel,
  CInputPanel_FromPage,
  type CInputPanelProps,
  DEFAULT_ANI_DURA,
  maxInputHeight,
  minInputHeight,
} from './Composer';
export { replaceUserNameWithId } from './mention';
