/** What is read from `G` before the features are loaded. */

export { AreaCodePicker } from './binding/AreaCodePicker';
export { Tools } from './dialogs/tools';
export { du as transformSize, install, resolutionInfo, sheets, sizeValue } from './index';
export { modal, registerModal } from './panels/modal';
