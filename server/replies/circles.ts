import { holds } from '../../src/data/locale/finding';
import { CIRCLE_PAGES, CIRCLES } from '../../src/data/requests/circles';
import type { Face } from '../community/accountRecords';
import { CATALOGS, type Circle } from '../community/circles';
import { GAME_CIRCLE } from '../community/gameCircle';
import { languageRead } from '../community/reader';
import { AFFECT, talentsOf } from '../community/talents';
import { inLanguageOf, LANGUAGE_NAMES, languageOf } from '../community/words';
import type { Account } from '../community/world';
import { circleCover } from '../prints/addresses';
import { found, type Reader, type Router } from '../router';
import { pageOf } from './lists';

const FOR_FOUNDERS = {
  en: 'A circle needs a name, a picture and somebody who keeps it alive.',
  zh: '圈子需要一个名字、一张图片，和一位让它保持活跃的人。',
};

const NO_APPLICATION = 303;

/** In days. */
const WEEK = 7;
/** The category of the circles that the user has joined. Only the app's menus have it: no circle can be founded there. */
const JOINED = { id: 0, name: { en: 'My circles', zh: '我的圈子' } };
/** The default picture of a new circle. */
const NEW_CIRCLE = circleCover('sleep');
const BY_COMPANY = 0;
const BY_USERS = 1;

/** The publisher of a game's official circle. */
const COMPANY = {
  mainOpenAcc: '1',
  mainCompName: 'Castle of Riddles Ltd.',
  mainCompType: 0,
  mainCompLicenseCode: '91-2048-0007',
  mainCompCreate: '2019-03-14',
  mainCompEnd: '2039-03-13',
  mainCompBusiness: 'Games, and the riddles that belong to them.',
};

/** A circle from one user's point of view, in the format of the data model. */
function syncedRecord(shown: Circle, { world, me }: Reader) {
  const { fans, everybody: _, helperIds: _helpers, names: _names, catalogId: _catalog, ownerId, ...circle } = shown;
  // A founder may have deleted their account.
  const [owner] = world.whoOf([ownerId]);
  const fansCount = world.circles.membersOf(shown).length;
  const postCount = world.posts.countIn(circle.circleId, me);
  return {
    ...circle,
    ...(circle.circleId === GAME_CIRCLE
      ? { type: BY_COMPANY, sdkGameGroupId: world.circles.game.group, ...COMPANY }
      : { type: BY_USERS }),
    lang: languageRead(`${circle.name}${circle.title}`, owner),
    postCount,
    hotCount: postCount * 10 + fansCount,
    fansCount,
    isLogin: Number(fans.has(me.id)),
    isMine: Number(ownerId === me.id),
    background: circle.background ?? NEW_CIRCLE,
    adminAccountId: owner?.id,
    followStatus: Number(world.follows.has(me.id, ownerId)),
  };
}
/** The same with what pages show beside it. */
export function circleRecord(shown: Circle, call: Reader) {
  const { world, me } = call;
  const { catalogId } = shown;
  const circle = syncedRecord(shown, call);
  return {
    ...circle,
    date: circle.createTime,
    catalogId,
    catalogName: catalogOf(catalogId),
    hot: circle.hotCount,
    isFollow: circle.isLogin,
    ...(circle.adminAccountId && pictured(world.faceFor(me, circle.adminAccountId))),
    rankingHeadImages: talentsOf(world, circle.circleId, AFFECT, WEEK)
      .slice(0, 3)
      .map(([id]) => world.faceFor(me, id).headImage),
    fansList: world.circles
      .membersOf(shown)
      .slice(0, 5)
      .map((fan) => fanRecord(fan, call)),
  };
}
const catalogOf = (id: number): string | undefined => CATALOGS.find(({ catalogId }) => catalogId === id)?.name;
const pictured = ({ headImage, nickname }: Face) => ({ headImage, nickname });
const fanRecord = (fan: Account, { world, me }: Reader) => {
  const { accountId, nickname, signature, headImage: icon } = world.recordFor(me, fan);
  return { accountId, nickname, signature, icon };
};

const list = (call: Reader, isWanted: (circle: Circle) => boolean = () => true) =>
  call.world.circles.circles.filter(isWanted).map((circle) => circleRecord(circle, call));
const idOf = ({ circleId }: { circleId: number }): number => circleId;
const isJoined = ({ isLogin }: { isLogin: number }): boolean => isLogin === 1;
const byHeat = (call: Reader) => list(call).sort((a, b) => b.hot - a.hot);
const applications = ({ world, me }: Reader) =>
  world.circles.applicationsOf(me).map((one) => ({ ...one, catalogName: catalogOf(one.catalogId) }));
/** The circles in the format of the data model. */
const synced = (call: Reader) => {
  const shown = call.world.circles.circles.map((circle) => syncedRecord(circle, call));
  const map = Object.fromEntries(shown.map((circle) => [circle.circleId, circle]));
  return { circleListTot: { list: shown.map(({ circleId }) => circleId), map } };
};

/** Circles, their members and their managers. */
export function circles(router: Router): void {
  const { on, reads } = router.community();

  reads(CIRCLE_PAGES.obtainCircleInfo, (call) => circleRecord(call.world.circles.need(call.body.circleId), call));
  reads(CIRCLE_PAGES.circleFollowStatus, (call) => {
    const { circleId, fans } = call.world.circles.need(call.body.circleId);
    return { [circleId]: Number(fans.has(call.me.id)) };
  });
  reads(CIRCLE_PAGES.mineCircleList, (call) => {
    call.world.circles.review();
    const order = call.me.circleOrder ?? [];
    const place = ({ circleId }: { circleId: number }) => order.indexOf(circleId) + 1 || order.length + 1;
    return list(call, ({ fans }) => fans.has(call.me.id)).sort((a, b) => place(a) - place(b));
  });
  on(CIRCLE_PAGES.editMyCircleListSort, ({ me, body }) => {
    const sorted = [...(body.newSortDtoList ?? [])].sort((a, b) => a.sort - b.sort);
    me.circleOrder = sorted.map(({ circleId }) => Number(circleId));
    return {};
  });
  reads(CIRCLE_PAGES.hotCircleList, byHeat);
  reads(CIRCLE_PAGES.recommendCircleList, (call) => byHeat(call).filter(({ isLogin }) => !isLogin));
  reads(CIRCLE_PAGES.circleList, (call) => pageOf(call, byHeat(call), idOf));
  reads(CIRCLE_PAGES.circleCatelogList, (call) => {
    const wanted = Number(call.body.catalogId);
    const isWanted =
      wanted === JOINED.id ? isJoined : ({ catalogId }: Pick<Circle, 'catalogId'>) => catalogId === wanted;
    return pageOf(call, byHeat(call).filter(isWanted), idOf);
  });
  reads(CIRCLE_PAGES.searchCircle, (call) =>
    list(call, ({ name }) => holds(name, call.body.name)).map((found) => ({ ...found, highLightName: found.name })),
  );
  reads(CIRCLE_PAGES.piazzaHotCircle, (call) =>
    pageOf(call, byHeat(call), idOf).map((circleInfo) => ({
      circleInfo,
      circleHotPostVo: call.world.posts
        .for(call.me)
        .filter(({ circleId }) => circleId === circleInfo.circleId)
        .slice(0, 3)
        .map((post) => call.world.posts.withAuthor(post, call.me)),
    })),
  );

  on(CIRCLE_PAGES.joinCircle, ({ world, me, body }) => world.circles.join(body.circleId, me));
  on(CIRCLE_PAGES.quitCircle, ({ world, me, body }) => world.circles.quit(body.circleId, me));
  reads(CIRCLE_PAGES.circleFansList, (call) => {
    const { circles } = call.world;
    const members = circles.membersOf(circles.need(call.body.circleId));
    return pageOf(call, members, ({ id }) => id).map((fan) => fanRecord(fan, call));
  });
  on(CIRCLE_PAGES.removeFan, ({ world, me, body }) =>
    world.circles.remove(body.circleId, body.accountId ?? body.fanAccountIds?.[0], me),
  );

  reads(CIRCLE_PAGES.createCircleThreshold, ({ world, me }) => world.circles.checkFounder(me));
  reads(CIRCLE_PAGES.circleInstructions, ({ me }) => `<p>${inLanguageOf(me, FOR_FOUNDERS)}</p>`);
  reads(CIRCLE_PAGES.circleNameCheck, ({ world, me, body: { name = '' } }) => world.circles.checkName(name, me));
  on(CIRCLE_PAGES.createCircle, ({ world, me, body }) =>
    world.circles.apply(me, { ...(body as object), circleId: undefined }),
  );
  on(CIRCLE_PAGES.editCircle, ({ world, me, body }) => world.circles.apply(me, body as object));
  on(CIRCLE_PAGES.updateCircleApply, ({ world, me, body }) => world.circles.applyAgain(me, body.id, body as object));
  reads(CIRCLE_PAGES.circleEditInfo, ({ world, me, body }) => {
    const { name, names, icon, title, catalogId } = world.circles.owned(body.circleId, me);
    const language = languageOf(name, me);
    const nameInfo = names?.length ? names : [{ language, langName: LANGUAGE_NAMES[language], name }];
    return { nameInfo, icon, title, catalogId, catalogName: catalogOf(catalogId) };
  });
  reads(CIRCLE_PAGES.circleAuditRecords, (call) => {
    const { status } = call.body;
    const shown = applications(call).filter((one) => !status || one.status === status);
    return { data: pageOf(call, shown, ({ id }) => id) };
  });
  reads(CIRCLE_PAGES.circleRecordDetail, (call) =>
    found(
      applications(call).find(({ id }) => id === Number(call.body.id)),
      NO_APPLICATION,
    ),
  );
  reads(CIRCLE_PAGES.langList, () => Object.entries(LANGUAGE_NAMES).map(([key, name]) => ({ key, name })));
  reads(CIRCLE_PAGES.catalogAllList, () => CATALOGS);
  reads(CIRCLE_PAGES.catelogList, (call) => {
    const own = { id: JOINED.id, name: inLanguageOf(call.me, JOINED.name) };
    return list(call).some(isJoined) ? [own, ...CATALOGS] : CATALOGS;
  });

  reads(CIRCLES.receiveList, synced);
  reads(CIRCLES.circleDetail, synced);
  on(CIRCLES.circleFollow, (call) => {
    call.world.circles.join(call.body.circleId, call.me);
    return synced(call);
  });
}
