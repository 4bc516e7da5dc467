export { openDialog, openDrawer } from './open';
export { askToDiscard, useKeptInput, useKeptPage } from './useKeptInput';
