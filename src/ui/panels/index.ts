export { openDialog, openDrawer } from './open';
export { useKeptInput } from './useKeptInput';
