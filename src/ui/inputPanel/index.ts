export { CInputPanel, CInputPanel_FromPage, type CInputPanelProps } from './CInputPanel';
export { replaceUserNameWithId } from './mention';
