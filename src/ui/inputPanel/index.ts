export {
  CInputPanel,
  CInputPanel_FromPage,
  type CInputPanelProps,
  DEFAULT_ANI_DURA,
  maxInputHeight,
  minInputHeight,
} from './CInputPanel';
export { replaceUserNameWithId } from './mention';
