import { G, ke } from '../../framework';
import { joinCircle, quitCircle } from '../../model/rest/services';
import type { CircleInfo } from './records';

interface Welcome {
  isFirst?: number;
  number?: number;
  name?: string;
}

const tellOthers = (circle: CircleInfo): void => {
  ke.emit('REFRESH_CIRCLE_LIST', circle);
  ke.emitter.emit('CircleJoinedStatusChanged', circle);
};

/** `from`: the page, as the statistics number it. */
export async function join(circle: CircleInfo, from: number): Promise<boolean> {
  const { circleId: circle_id, name: circle_name } = circle;
  const welcome = await joinCircle<Welcome>(circle_id).catch(() => undefined);
  if (!welcome) return false;
  ke.MSG.show(G.LANG.join_sucess);
  G.biCommunity.event('join_circle', { join_circle_type: from, circle_name, circle_id });
  tellOthers({ ...circle, isLogin: 1 });
  return true;
}

export async function quit(circle: CircleInfo): Promise<boolean> {
  const { circleId: circle_id, name: circle_name } = circle;
  const hasLeft = await quitCircle(circle_id).then(
    () => true,
    () => false,
  );
  if (!hasLeft) return false;
  G.biCommunity.event('quit_circle', { circle_id, circle_name });
  tellOthers({ ...circle, isLogin: 0 });
  return true;
}

export function openPerson(accountId: number | string | undefined): void {
  if (accountId === undefined) return;
  G.accCtrl.getUserInfo(accountId, 'normal', (ctrl) =>
    G.moduleMgr.push('CPersonalPage', { param: { userId: accountId, ctrl } }),
  );
}
