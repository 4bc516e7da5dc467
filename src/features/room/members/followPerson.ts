import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';

/**
 * Follows somebody. A late success harms nobody, so the user needn't wait; `isAwaited` then says that they have gone back, and
 * may have pressed again.
 */
export function followPerson(followedUserId: Id, followed: (isAwaited: boolean) => void): void {
  let isAwaited = true;
  const hideLoading = ke.showLoading('default', () => {
    isAwaited = false;
  });
  const done = () => {
    hideLoading();
    followed(isAwaited);
  };
  G.accCtrl.followOwner({ followedUserId, sceneType: 1, status: 1 }, done, hideLoading);
}
