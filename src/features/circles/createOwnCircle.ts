import { G, ke } from '../../framework';
import { createCircleThreshold } from '../../model/rest/services';

/** The server decides whether the user may create a circle now. */
export function createOwnCircle(): void {
  G.biCommunity.event('click_create_circle', { create_circle_position: '圈子-我的圈子' });
  createCircleThreshold().then(
    () => G.moduleMgr.push('CreateCircle'),
    (error: { status?: number }) => {
      if (!error.status) return;
      // Some of the errors open dialogs, which the request doesn't do by itself.
      ke.quietly(error);
      ke.MSG.show(error.status);
    },
  );
}
