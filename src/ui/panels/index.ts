export { openDialog, openDrawer } from './open';
export { askToDiscard, useKeptInput } from './useKeptInput';
