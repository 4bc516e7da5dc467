import { RANKING, STAR_RANKING } from '../../src/data/config/rankings';
import { GUARD, GUARDS, POST_GIFTS } from '../../src/data/requests/gifts';
import { CHAMPIONS, RANKING_LISTS, RANKINGS, STARS_OF_DAY, TALENTS } from '../../src/data/requests/rankings';
import type { Query } from '../community/rankings';
import type { Call, Router } from '../router';

const FRESH_MS = 15_000;

/** Rankings. */
export function rankings(router: Router): void {
  const people = ({ world, me }: Pick<Call, 'world' | 'me'>, ids: Iterable<number>) => {
    const records = world.people(
      [...new Set(ids)].flatMap((id) => world.accounts.get(id) ?? []),
      me,
    );
    return Object.fromEntries(
      Object.entries(records ?? {}).map(([id, record]) => [
        id,
        { ...record, ...world.rankings.cheersFor(Number(id), me) },
      ]),
    );
  };
  /** In lists of users, the app shows the reader's own data from their account. */
  const own = ({ world, me }: Call<unknown>) => ({ accTot: { data: world.rankings.cheersFor(me.id, me) } });
  const answer = (given?: number) => (call: Call<Query>) => {
    const { world, me, body } = call;
    const type = given ?? Number(body.type ?? body.rankType ?? 0);
    const { circleId, pageNum = 0 } = body;
    const lists = world.rankings.lists(type, me, body);
    const map = lists.map(([each, rows]) => {
      const id = circleId ? `${circleId}_${each}` : each + pageNum;
      const expireMs = world.now() + FRESH_MS;
      // In the hall of fame a user can appear on several days.
      const keyed = Object.fromEntries(rows.map((row) => [pageNum ? row.index : row.accountId, row]));
      return [id, { id, type: each + pageNum, ms: world.now(), expireMs, map: keyed }] as const;
    });
    const shown = lists.flatMap(([, rows]) => rows.map(({ accountId }) => accountId));
    return { ...own(call), rankingTot: { map: Object.fromEntries(map), accountInfoMap: people(call, shown) } };
  };
  for (const request of [...Object.values(RANKING_LISTS), RANKINGS.partyActiveRanking]) {
    router.reads.on(request, answer());
  }
  /** The same list including the users' data and the reader's own position. */
  const listed = (type: number, { world, me, body }: Call<Query>) => {
    const [[, rows] = []] = world.rankings.lists(type, me, body);
    const list = (rows ?? [])
      .filter(({ index }) => index)
      .map(({ accountId, value, index: sort, ext }) => {
        const userInfo = world.recordFor(me, accountId);
        return {
          userInfo,
          value,
          sort,
          date: ext?.date,
          monthDate: ext?.monthDate,
          isFirstRecharge: ext?.isFirstRecharge,
        };
      });
    return { list, selfData: list.find(({ userInfo }) => userInfo.accountId === me.id) };
  };
  router.reads.on(STARS_OF_DAY.initInfo, (call) => {
    return {
      ...answer()(call),
      hofInfo: { ...listed(STAR_RANKING.popularity.yesterday, call), time: call.world.now() },
    };
  });
  router.reads.on(CHAMPIONS.receiveList, (call) => {
    return { ...answer()(call), firstHofInfo: { list: listed(STAR_RANKING.popularity.ever, call).list } };
  });
  router.reads.on(TALENTS.initInfo, (call) => {
    const type = Number(call.body.type ?? call.body.rankType ?? 0);
    return { ...answer()(call), rankListInfo: { ...listed(type, call), updateTime: call.world.now() } };
  });
  router.reads.on(GUARD.initInfo, (call) => {
    const roleInfo = call.world.circles.game.role(call.body.roleId);
    return { ...answer(RANKING.guardians)(call), guardDetailInfo: { ...listed(RANKING.guardians, call), roleInfo } };
  });
  router.reads.on(GUARDS.guardList, (call) => {
    const guarded = call.world.circles.game.roles().map((roleInfo) => {
      const body = { ...call.body, roleId: roleInfo.roleId };
      return { roleInfo, guardians: listed(RANKING.guardians, { ...call, body }).list };
    });
    return { guardListInfo: { list: guarded } };
  });
  router.reads.on(POST_GIFTS.initInfo, (call) => ({
    ...answer(RANKING.postGivers)(call),
    postTipListInfo: { ...listed(RANKING.postGivers, call), type: RANKING.postGivers },
  }));
  router.on(RANKINGS.stick, (call) => {
    const { world, me, body } = call;
    world.rankings.cheer(me, body.stickAccountId, body.stickType);
    return { ...own(call), rankingTot: { accountInfoMap: people(call, [Number(body.stickAccountId)]) } };
  });
}
