import { CFG_ID } from '../../data/messages';
import type { CircleInfo } from '../../data/requests/circles';
import { G, ke } from '../../framework';
import { oneAtATime } from '../../model/oneAtATime';
import { joinCircle, quitCircle } from '../../model/rest/services';
import { modal } from '../../ui/panels/modal';

/** Counts how often the user has joined or left a circle. */
let changes = 0;
export const announceCircle = (circle: CircleInfo): void => {
  changes += 1;
  ke.send('REFRESH_CIRCLE_LIST', circle);
  ke.send('CircleJoinedStatusChanged', circle);
};

/**
 * Repeats a request about circles if the user has joined or left one while it was running, as the answer may be
 * outdated.
 */
export async function upToDate<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const before = changes;
  const answer = await ask();
  return before === changes ? answer : upToDate(ask);
}

/** Celebrates joining a circle for the first time. */
export const CheerModalUtil = {
  showCheer: (number: number, circleName?: string) => void modal.show('cheer', { number, circleName }),
};

const once = oneAtATime();
/** `from` is the page's number in the statistics. */
export async function join(circle: CircleInfo, from: number): Promise<boolean> {
  const { circleId: circle_id, name: circle_name } = circle;
  // The answer may be empty.
  const request = () => joinCircle(circle_id).then((welcome = {}) => welcome);
  const welcome = await once(circle_id, () => request().catch(() => undefined));
  if (!welcome) return false;
  const { isFirst, number, name = circle_name } = welcome;
  if (isFirst === 1 && number && !ke.isPageLeft()) CheerModalUtil.showCheer(number, name);
  else ke.MSG.show(G.LANG.join_sucess);
  G.biCommunity.event('join_circle', { join_circle_type: from, circle_name, circle_id });
  announceCircle({ ...circle, isLogin: 1 });
  return true;
}

const { CIRCLE_USER_HAD_OUT } = CFG_ID.c_msgCode;
/** Resolves with whether the user was still a member; undefined if leaving has failed or is already running. */
export async function quit(circle: CircleInfo): Promise<boolean | undefined> {
  const { circleId: circle_id, name: circle_name } = circle;
  try {
    const hasLeft = await once(circle_id, () => quitCircle(circle_id).then(() => true));
    if (!hasLeft) return undefined;
  } catch (error) {
    if (ke.OBJ.getValue(error, 'status') !== CIRCLE_USER_HAD_OUT) return undefined;
    ke.quietly(error);
    ke.MSG.show(G.LANG.api_error_code_311);
    return false;
  }
  ke.MSG.show(G.LANG.quit_circle_success);
  G.biCommunity.event('quit_circle', { circle_id, circle_name });
  announceCircle({ ...circle, isLogin: 0 });
  return true;
}
