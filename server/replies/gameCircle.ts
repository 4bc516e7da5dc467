import { PostType } from '../../src/data/config/posts';
import { CIRCLE_PAGES, GAME_CIRCLE_PAGES } from '../../src/data/requests/circles';
import { COMMUNITY_PAGES } from '../../src/data/requests/community';
import { isAbroad } from '../builds';
import { CATEGORIES, COLUMNS, GAME_CIRCLE, PARTS, ROLE_CATEGORIES } from '../community/gameCircle';
import { inBothLanguages } from '../community/reader';
import type { Id } from '../ids';
import type { Call, Router } from '../router';
import { putSign } from '../signs';
import { pageOf } from './lists';

/** The type of an activity that leads to a post. */
const A_POST = 2;
const RIDDLE = {
  id: 1,
  type: A_POST,
  name: 'A riddle',
  photo: '',
  longPhoto: '',
};
putSign(inBothLanguages(RIDDLE, 'name'), 'photo', 'riddle', '333x190');
putSign(RIDDLE, 'longPhoto', 'riddle', '694x190');

/** Rows that other circles don't have. */
const ofGame =
  <Row>(rows: (call: Pick<Call, 'world' | 'me'>) => readonly Row[]) =>
  (call: Call<{ circleId?: Id }>): readonly Row[] =>
    Number(call.body.circleId) === GAME_CIRCLE ? rows(call) : [];

/** Features of game circles only: categories, columns, activities, codes and characters. */
export function gameCircle(router: Router): void {
  const { on, reads } = router.community();
  reads(
    GAME_CIRCLE_PAGES.categoryList,
    ofGame(() => CATEGORIES),
  );
  reads(
    GAME_CIRCLE_PAGES.columnList,
    ofGame(() => COLUMNS),
  );
  reads(GAME_CIRCLE_PAGES.getChildCategories, ({ query }) =>
    PARTS.filter(({ categoryId }) => categoryId === Number(query.get('categoryId'))),
  );
  reads(
    GAME_CIRCLE_PAGES.getGameActivityList,
    // The game itself is only in the build for China.
    ofGame(({ world, me }) => (isAbroad(me.packageName) ? [] : world.circles.game.activities(me))),
  );
  reads(
    GAME_CIRCLE_PAGES.getUserBindRoleInfo,
    ofGame(({ world, me }) => world.circles.game.rolesOf(me)),
  );
  on(GAME_CIRCLE_PAGES.getExchangeCode, ({ world, me }) => ({ exchangeCode: world.circles.game.code(me) }));
  on(GAME_CIRCLE_PAGES.setShowRoleInfo, ({ world, me, body }) => world.circles.game.show(me, body.roleId));
  on(GAME_CIRCLE_PAGES.unBindExchangeCode, ({ world, me }) => world.circles.game.unbind(me));
  reads(
    GAME_CIRCLE_PAGES.getCategoryList,
    ofGame(() => ROLE_CATEGORIES),
  );
  reads(GAME_CIRCLE_PAGES.getGuardList, (call) => {
    const { world, body } = call;
    const isOwnCircle = !body.type;
    const roles = world.circles.game.ranked();
    const shown = roles.filter(({ roleCategoryId }) => !isOwnCircle || roleCategoryId === Number(body.roleCategoryId));
    return pageOf(call, shown, ({ roleId }) => roleId);
  });
  reads(
    GAME_CIRCLE_PAGES.activityList,
    ofGame(({ world }) => {
      // The first question that was asked in the circle; users ask more.
      const riddle = world.posts.all.findLast(
        ({ circleId, type }) => circleId === GAME_CIRCLE && type === PostType.question,
      );
      return riddle ? [{ ...RIDDLE, contentId: riddle.id }] : [];
    }),
  );
  reads(GAME_CIRCLE_PAGES.getGuardDetail, () => []);
  on(CIRCLE_PAGES.editSpecialCircleList, () => []);
  // The game's forum is its circle, so a link to it needs no parameters.
  router.reads.on(COMMUNITY_PAGES.queryForumLinkParam, () => ({}));
}
