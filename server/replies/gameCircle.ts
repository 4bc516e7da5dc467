import { PostType } from '../../src/data/config/posts';
import { CIRCLE_PAGES, GAME_CIRCLE_PAGES } from '../../src/data/requests/circles';
import { COMMUNITY_PAGES } from '../../src/data/requests/community';
import type { Request } from '../../src/data/requests/request';
import { CATEGORIES, COLUMNS, GAME_CIRCLE, PARTS, ROLE_CATEGORIES } from '../community/gameCircle';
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
  const { on, reads } = router.community();
  const ofGame = (request: Request, rows: (call: Call<Body>) => readonly object[]) =>
    reads(request, (call) => (isGame(call.body) ? rows(call) : []));
  ofGame(GAME_CIRCLE_PAGES.categoryList, () => CATEGORIES);
  ofGame(GAME_CIRCLE_PAGES.columnList, () => COLUMNS);
  reads(GAME_CIRCLE_PAGES.getChildCategories, ({ query }) =>
    PARTS.filter(({ categoryId }) => categoryId === Number(query.get('categoryId'))),
  );
  ofGame(GAME_CIRCLE_PAGES.getGameActivityList, ({ world, me }) => world.circles.game.activities(me));
  ofGame(GAME_CIRCLE_PAGES.getUserBindRoleInfo, ({ world, me }) => world.circles.game.rolesOf(me));
  on(GAME_CIRCLE_PAGES.getExchangeCode, ({ world, me }) => ({ exchangeCode: world.circles.game.code(me) }));
  on(GAME_CIRCLE_PAGES.setShowRoleInfo, ({ world, me, body }) => world.circles.game.show(me, body.roleId));
  on(GAME_CIRCLE_PAGES.unBindExchangeCode, ({ world, me }) => world.circles.game.unbind(me));
  ofGame(GAME_CIRCLE_PAGES.getCategoryList, () => ROLE_CATEGORIES);
  reads(GAME_CIRCLE_PAGES.getGuardList, (call) => {
    const { world, body } = call;
    const isOwnCircle = !body.type;
    const roles = world.circles.game.ranked();
    const shown = roles.filter(({ roleCategoryId }) => !isOwnCircle || roleCategoryId === Number(body.roleCategoryId));
    return pageOf(call, shown, ({ roleId }) => roleId);
  });
  ofGame(GAME_CIRCLE_PAGES.activityList, ({ world }) => {
    // The first question that was asked in the circle; users ask more.
    const riddle = world.posts.all.findLast(
      ({ circleId, type }) => circleId === GAME_CIRCLE && type === PostType.question,
    );
    return riddle ? [{ ...RIDDLE, contentId: riddle.id }] : [];
  });
  reads(GAME_CIRCLE_PAGES.getGuardDetail, () => []);
  on(CIRCLE_PAGES.editSpecialCircleList, () => []);
  // The game's forum is its circle, so a link to it needs no parameters.
  router.reads.on(COMMUNITY_PAGES.queryForumLinkParam, () => ({}));
}
