export {
  Composer as CInputPanel,
  type ComposerProps as CInputPanelProps,
  DEFAULT_ANI_DURA,
  FROM_PAGE as CInputPanel_FromPage,
  maxInputHeight,
  minInputHeight,
} from './Composer';
export { replaceUserNameWithId } from './mention';
