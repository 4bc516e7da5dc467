export { openDialog, openDrawer } from './open';
