import { PostType } from '../../src/data/config/posts';
import { CATEGORIES, COLUMNS, GAME_CIRCLE, ROLE_CATEGORIES } from '../community/gameCircle';
import { inBothLanguages } from '../community/reader';
import type { Id } from '../ids';
import type { Call, Router } from '../router';
import { putSign } from '../signs';
import { pageOf } from './lists';

interface Body {
  circleId?: Id;
  roleId?: Id;
  roleCategoryId?: Id;
  type?: number;
  currentPage?: number;
  pageSize?: number;
}

/** The type of an activity that leads to a post. */
const A_POST = 2;
const RIDDLE = {
  id: 1,
  type: A_POST,
  name: 'Riddle of the week',
  photo: '',
  longPhoto: '',
};
putSign(inBothLanguages(RIDDLE, 'name'), 'photo', 'riddle', '333x190');
putSign(RIDDLE, 'longPhoto', 'riddle', '694x190');

const isGame = ({ circleId }: Body): boolean => Number(circleId) === GAME_CIRCLE;

/** Features of game circles only: categories, columns, activities, codes and characters. */
export function gameCircle(router: Router): void {
  const { on, reads } = router.under<Body>('/post/');
  const ofGame = (path: string, rows: (call: Call<Body>) => readonly object[]) =>
    reads(path, (call) => (isGame(call.body) ? rows(call) : []));
  ofGame('circle/category/list', () => CATEGORIES);
  ofGame('circle/column/list', () => COLUMNS);
  ofGame('gameActivity/getGameActivityList', ({ world, me }) => world.circles.game.activities(me));
  ofGame('exchange/getUserBindRoleInfo', ({ world, me }) => world.circles.game.rolesOf(me));
  on('exchange/createExchangeCode', ({ world, me }) => ({ exchangeCode: world.circles.game.code(me) }));
  on('exchange/setShowRoleInfo', ({ world, me, body }) => world.circles.game.show(me, body.roleId));
  on('exchange/unBindExchangeCode', ({ world, me }) => world.circles.game.unbind(me));
  ofGame('guard/category/list', () => ROLE_CATEGORIES);
  reads('guard/list', (call) => {
    const { world, body } = call;
    const isOwnCircle = !body.type;
    const roles = world.circles.game.ranked();
    const shown = roles.filter(({ roleCategoryId }) => !isOwnCircle || roleCategoryId === Number(body.roleCategoryId));
    return pageOf(call, shown, ({ roleId }) => roleId);
  });
  ofGame('activity/list', ({ world }) => {
    // The first question that was asked in the circle; users ask more.
    const riddle = world.posts.all.findLast(
      ({ circleId, type }) => circleId === GAME_CIRCLE && type === PostType.question,
    );
    return riddle ? [{ ...RIDDLE, contentId: riddle.id }] : [];
  });
  reads('guard/detail', () => []);
  on('circle/special/edit', () => []);
  // The game's forum is its circle, so a link to it needs no parameters.
  router.reads.on('community', '/kesu/api/query_forumLinkParam', () => ({}));
}
