import { G } from '../../framework';

export { CPostImage } from './card/Pictures';
export { CPost } from './card/PostCard';
export { PraiseBtn } from './card/PraiseBtn';
export { PostListType } from './feed/feeds';
export { PostListView } from './feed/PostListView';
export { transformTopics } from './post';
export { Square } from './square/Square';
export { getTranslateAsync, getTranslateObjAsync, getTranslateResult } from './translation';

export function install(): void {
  G.moduleMgr.register('PostDetail', {
    load: () => import('./detail/PostDetail'),
    useShell: true,
    sample: () => ({ data: { id: 1 } }),
  });
  G.moduleMgr.register('Publish', { load: () => import('./publish/Publish'), routeOptions: { gestureEnabled: false } });
}
