import { G } from '../../framework';

export { gotoUserTagEditPage } from './tags/TagChoice';

export function install(): void {
  G.moduleMgr.register('CompleteUserInfo', { load: () => import('./completion/CompleteUserInfo') });
  G.moduleMgr.register('UserTagEdit', { load: () => import('./tags/UserTagEdit'), useShell: true });
}
