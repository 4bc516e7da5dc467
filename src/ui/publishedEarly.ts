/** What is read from `G` before the features are loaded. */
export { du as transformSize, install, resolutionInfo, sheets, sizeValue } from './index';
