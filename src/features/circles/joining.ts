import { G, ke } from '../../framework';
import { oneAtATime } from '../../model/oneAtATime';
import { joinCircle, quitCircle } from '../../model/rest/services';
import type { CircleInfo } from './records';

interface Welcome {
  isFirst?: number;
  number?: number;
  name?: string;
}

/** How often the user has come into a circle or out of one. */
let changes = 0;
export const tellOthers = (circle: CircleInfo): void => {
  changes += 1;
  ke.send('REFRESH_CIRCLE_LIST', circle);
  ke.send('CircleJoinedStatusChanged', circle);
};

/** What the server says of circles. An answer that was under way while the user joined or left one may be older: it is asked for anew. */
export async function upToDate<Answer>(ask: () => Promise<Answer>): Promise<Answer> {
  const before = changes;
  const answer = await ask();
  return before === changes ? answer : upToDate(ask);
}

/** A first time in a circle is celebrated. */
export const CheerModalUtil = {
  showCheer: (number: number, circleName?: string) => void G.modal.show('cheer', { number, circleName }),
};

const once = oneAtATime();
/** `from`: the page, as the statistics number it. */
export async function join(circle: CircleInfo, from: number): Promise<boolean> {
  const { circleId: circle_id, name: circle_name } = circle;
  const welcome = await once(circle_id, () => joinCircle<Welcome>(circle_id).catch(() => undefined));
  if (!welcome) return false;
  const { isFirst, number, name = circle_name } = welcome;
  if (isFirst === 1 && number) CheerModalUtil.showCheer(number, name);
  else ke.MSG.show(G.LANG.join_sucess);
  G.biCommunity.event('join_circle', { join_circle_type: from, circle_name, circle_id });
  tellOthers({ ...circle, isLogin: 1 });
  return true;
}

const ALREADY_LEFT = 311;
/** Answers whether the user was still in the circle; nothing when they could not leave it. */
export async function quit(circle: CircleInfo): Promise<boolean | undefined> {
  const { circleId: circle_id, name: circle_name } = circle;
  try {
    await quitCircle(circle_id);
  } catch (error) {
    if (ke.OBJ.getValue(error, 'status') !== ALREADY_LEFT) return undefined;
    ke.quietly(error);
    ke.MSG.show(G.LANG.api_error_code_311);
    return false;
  }
  ke.MSG.show(G.LANG.quit_circle_success);
  G.biCommunity.event('quit_circle', { circle_id, circle_name });
  tellOthers({ ...circle, isLogin: 0 });
  return true;
}
