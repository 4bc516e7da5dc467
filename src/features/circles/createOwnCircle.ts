import { G, ke } from '../../framework';
import { createCircleThreshold } from '../../model/rest/services';

/** The server decides whether the user may create a circle now. */
export async function createOwnCircle(): Promise<void> {
  G.biCommunity.event('click_create_circle', { create_circle_position: '圈子-我的圈子' });
  try {
    await createCircleThreshold();
    G.moduleMgr.push('CreateCircle');
  } catch (error) {
    const { status } = error as { status?: number };
    if (!status) return;
    // Some of the errors open dialogs, which the request doesn't do by itself.
    ke.quietly(error);
    if (!ke.isPageLeft()) ke.MSG.show(status);
  }
}
