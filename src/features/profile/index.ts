import { G } from '../../framework';

export { gotoUserTagEditPage } from './tags/TagChoice';

const SAMPLE_TAG = { id: 1, tagName: 'Jazz', status: 1 };
const SAMPLE_TYPE = { id: 1, typeName: 'Music', userTags: [SAMPLE_TAG, { id: 2, tagName: 'Rap', status: 1 }] };

export function install(): void {
  G.moduleMgr.register('CompleteUserInfo', { load: () => import('./completion/CompleteUserInfo') });
  G.moduleMgr.register('UserTagEdit', {
    load: () => import('./tags/UserTagEdit'),
    useShell: true,
    sample: () => ({ ctrl: G.createEmitter({ tagList: [SAMPLE_TAG], tagListArr: [SAMPLE_TYPE] }) }),
  });
}
