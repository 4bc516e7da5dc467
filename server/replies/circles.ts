import type { SyncData } from '../../src/data/records';
import { CATALOGS, type Circle, type Circles, type Id, type Topic } from '../community/circles';
import { CATEGORIES, COLUMNS, GAME_CIRCLE, ROLE_CATEGORIES } from '../community/gameCircle';
import { languageOf } from '../community/words';
import { type Account, publicInfo, type World } from '../community/world';
import { type Call, Refusal, type Router } from '../router';
import { pageOf } from './lists';

interface Body {
  circleId?: Id;
  accountId?: Id;
  fanAccountIds?: Id[];
  gambitId?: Id;
  gambitName?: string;
  gambitCategoryId?: Id;
  roleId?: Id;
  roleCategoryId?: Id;
  type?: number;
  catalogId?: Id;
  id?: Id;
  name?: string;
  status?: number;
  currentPage?: number;
  pageSize?: number;
  newSortDtoList?: { circleId: Id; sort: number }[];
}

const [NO_TOPIC, NO_APPLICATION] = [901, 303];
function found<Thing>(thing: Thing | undefined, otherwise: number): Thing {
  if (thing) return thing;
  throw new Refusal(otherwise);
}

const BY_COMPANY = 0;
const BY_USERS = 1;
const LANGUAGES = { zh: '中文', en: 'English', ja: '日本語', ko: '한국어', th: 'ไทย' };

const WEEK_MS = 7 * 86_400_000;
const A_POST = 2;
const picture = (name: string, size: string): string => `custom/sign/${size}/${name}.svg`;
/** What goes on around the topics of that kind. */
const EVENT = '活动';
const FIRST_SNOW = {
  activityStatus: 1,
  activityIntro: 'Show the first snow of your city. One flake is enough.',
  guideIntro: 'How it began',
  activityImg: picture('events', '200x200'),
  type: A_POST,
};

/** How topics are sorted: the first kind holds all of them. */
const TOPIC_KINDS: readonly { id: number; type: number; gambitCategoryName: string; tag?: string }[] = [
  { id: 1, type: 1, gambitCategoryName: 'Popular' },
  { id: 2, type: 2, gambitCategoryName: 'Hot topics', tag: '热议' },
  { id: 3, type: 2, gambitCategoryName: 'Events', tag: EVENT },
];

/** Who answers for the circle of a game. */
const COMPANY = {
  mainOpenAcc: '1',
  mainCompName: 'Castle of Riddles Ltd.',
  mainCompType: 0,
  mainCompLicenseCode: '91-2048-0007',
  mainCompCreate: '2019-03-14',
  mainCompEnd: '2039-03-13',
  mainCompBusiness: 'Games, and the riddles that belong to them.',
};

const RIDDLE = {
  id: 1,
  type: A_POST,
  name: 'Riddle of the week',
  photo: picture('riddle', '333x190'),
  longPhoto: picture('riddle', '694x190'),
};

/** A circle as one user sees it, in the one form that all lists and pages read. */
export function circleRecord(
  { fans, everybody: _, ownerId, ...circle }: Circle,
  { world, me }: Pick<Call, 'world' | 'me'>,
) {
  const owner = publicInfo(world.accounts.get(ownerId) ?? world.guide);
  const postCount = world.posts.all.filter(({ circleId }) => circleId === circle.circleId).length;
  const hot = postCount * 10 + fans.size;
  const isFan = Number(fans.has(me.id));
  const people = [...fans].flatMap((id) => world.accounts.get(id) ?? []);
  return {
    ...circle,
    ...(circle.circleId === GAME_CIRCLE
      ? { type: BY_COMPANY, sdkGameGroupId: world.circles.game.group, ...COMPANY }
      : { type: BY_USERS }),
    lang: languageOf(`${circle.name}${circle.title}`),
    date: circle.createTime,
    catalogName: catalogOf(circle.catalogId),
    postCount,
    hot,
    hotCount: hot,
    fansCount: fans.size,
    isLogin: isFan,
    isFollow: isFan,
    isMine: Number(ownerId === me.id),
    background: `custom/scene/750x420/${circle.circleId + 60}.svg`,
    adminAccountId: ownerId,
    headImage: owner.headImage,
    nickname: owner.nickname,
    followStatus: Number(world.follows.has(me.id, ownerId)),
    rankingHeadImages: people.slice(0, 3).map(({ headImage }) => headImage),
    fansList: people.slice(0, 5).map(fanRecord),
  };
}
const catalogOf = (id: number): string | undefined => CATALOGS.find(({ catalogId }) => catalogId === id)?.name;
const fanRecord = ({ id: accountId, nickname, signature, headImage: icon }: Account) => ({
  accountId,
  nickname,
  signature,
  icon,
});

export function topicRecord(topic: Topic, { world, me }: Pick<Call, 'world' | 'me'>) {
  const { gambitId, gambitName, gambitTypeName, followers, creatorId } = topic;
  const posts = world.posts.all.filter(({ gambitIds }) => gambitIds.includes(gambitId));
  const postCount = posts.length;
  const now = world.now();
  const [from, to] = [now - WEEK_MS, now + WEEK_MS];
  return {
    ...(gambitTypeName === EVENT && {
      ...FIRST_SNOW,
      introStartTime: from,
      introEndTime: to,
      actStartTime: from,
      actEndTime: to,
      contentId: posts.at(-1)?.id,
    }),
    gambitId,
    gambitName,
    gambitTypeName,
    postCount,
    discussCount: postCount,
    isFollow: Number(followers.has(me.id)),
    creatorName: world.accounts.get(creatorId ?? 0)?.nickname ?? 'Zirvol',
  };
}

const named = (name = '', text = ''): boolean => name.toLowerCase().includes(text.trim().toLowerCase());

/** Circles, who is in them, who keeps them, and topics. */
export function circles(router: Router): void {
  const on = (path: string, run: (call: Call<Body>) => unknown) => router.on<Body>('community', `/post/${path}`, run);
  const all = ({ world }: { world: World }): Circles => world.circles;
  const list = (call: Call<Body>, isWanted: (circle: Circle) => boolean = () => true) =>
    all(call)
      .circles.filter(isWanted)
      .map((circle) => circleRecord(circle, call));
  const byHeat = (call: Call<Body>) => list(call).sort((a, b) => b.hot - a.hot);

  on('circle/detail', (call) => circleRecord(all(call).need(call.body.circleId), call));
  on('circle/followStatus', (call) => {
    const { circleId, fans } = all(call).need(call.body.circleId);
    return { [circleId]: Number(fans.has(call.me.id)) };
  });
  on('circle/mine/list', (call) => {
    all(call).review();
    const order = call.me.circleOrder ?? [];
    const place = ({ circleId }: { circleId: number }) => order.indexOf(circleId) + 1 || order.length + 1;
    return list(call, ({ fans }) => fans.has(call.me.id)).sort((a, b) => place(a) - place(b));
  });
  on('circle/save/sort', ({ me, body }) => {
    const sorted = [...(body.newSortDtoList ?? [])].sort((a, b) => a.sort - b.sort);
    me.circleOrder = sorted.map(({ circleId }) => Number(circleId));
    return {};
  });
  on('circle/hot/list', byHeat);
  on('circle/recommend/list', (call) => byHeat(call).filter(({ isLogin }) => !isLogin));
  on('circle/list', (call) => pageOf(byHeat(call), call.body));
  on('circle/catalog/list', (call) =>
    pageOf(
      byHeat(call).filter(({ catalogId }) => catalogId === Number(call.body.catalogId)),
      call.body,
    ),
  );
  on('circle/search', (call) =>
    list(call, ({ name }) => named(name, call.body.name)).map((found) => ({ ...found, highLightName: found.name })),
  );
  on('piazza/recommendCircleList', (call) =>
    pageOf(byHeat(call), call.body).map((circleInfo) => ({
      circleInfo,
      circleHotPostVo: call.world.posts.all
        .filter(({ circleId }) => circleId === circleInfo.circleId)
        .slice(0, 3)
        .map((post) => call.world.posts.withAuthor(post, call.me)),
    })),
  );

  on('circle/join', ({ world, me, body }) => world.circles.join(body.circleId, me));
  on('circle/quit', ({ world, me, body }) => world.circles.quit(body.circleId, me));
  on('circle/fan/list', ({ world, body }) => {
    const fans = [...world.circles.need(body.circleId).fans].flatMap((id) => world.accounts.get(id) ?? []);
    return pageOf(fans, body).map(fanRecord);
  });
  on('circle/fan/remove', ({ world, me, body }) =>
    world.circles.remove(body.circleId, body.accountId ?? body.fanAccountIds?.[0], me),
  );

  on('circle/createCircleThreshold', () => ({}));
  on('circle/createCircleKnowInfo', () => '<p>A circle needs a name, a picture and somebody who keeps it alive.</p>');
  on('circle/check', ({ world, me, body: { name = '' } }) => {
    // Whoever changes a circle may find its name again.
    const own = world.circles.circles.find((circle) => circle.name === name && circle.ownerId === me.id);
    world.circles.checkName(name, own);
  });
  on('circle/create', ({ world, me, body }) => world.circles.apply(me, { ...(body as object), circleId: undefined }));
  on('circle/update', ({ world, me, body }) => world.circles.apply(me, body as object));
  on('circle/update/apply', ({ world, me, body }) => world.circles.applyAgain(me, body.id, body as object));
  on('circle/update/detail', ({ world, me, body }) => {
    const { name, icon, title, catalogId } = world.circles.owned(body.circleId, me);
    const language = languageOf(name);
    const nameInfo = [{ language, langName: LANGUAGES[language], name }];
    return { nameInfo, icon, title, catalogId, catalogName: catalogOf(catalogId) };
  });
  const applications = ({ world, me }: Call<Body>) =>
    world.circles.applicationsOf(me).map((one) => ({ ...one, catalogName: catalogOf(one.catalogId) }));
  on('circle/apply/record', (call) => {
    const { status } = call.body;
    const shown = applications(call).filter((one) => !status || one.status === status);
    return { data: pageOf(shown, call.body) };
  });
  on('circle/apply/record/detail', (call) =>
    found(
      applications(call).find(({ id }) => id === Number(call.body.id)),
      NO_APPLICATION,
    ),
  );
  on('common/lang/list', () => Object.entries(LANGUAGES).map(([key, name]) => ({ key, name })));
  for (const path of ['catalog/page', 'catalog/list']) on(path, () => CATALOGS);

  // What only circles of games have: categories, columns, activities, codes and roles

  const isGame = ({ circleId }: Body): boolean => Number(circleId) === GAME_CIRCLE;
  const ofGame = (path: string, rows: (call: Call<Body>) => readonly object[]) =>
    on(path, (call) => (isGame(call.body) ? rows(call) : []));
  ofGame('circle/category/list', () => CATEGORIES);
  ofGame('circle/column/list', () => COLUMNS);
  ofGame('gameActivity/getGameActivityList', ({ world, me }) => world.circles.game.activities(me));
  ofGame('exchange/getUserBindRoleInfo', ({ world, me }) => world.circles.game.rolesOf(me));
  on('exchange/createExchangeCode', ({ world, me }) => ({ exchangeCode: world.circles.game.code(me) }));
  on('exchange/setShowRoleInfo', ({ world, me, body }) => world.circles.game.show(me, body.roleId));
  on('exchange/unBindExchangeCode', ({ world, me }) => world.circles.game.unbind(me));
  ofGame('guard/category/list', () => ROLE_CATEGORIES);
  on('guard/list', ({ world, body }) => {
    const isOwnCircle = !body.type;
    const roles = world.circles.game.ranked();
    const shown = roles.filter(({ roleCategoryId }) => !isOwnCircle || roleCategoryId === Number(body.roleCategoryId));
    return pageOf(shown, body);
  });
  ofGame('activity/list', ({ world }) => {
    const riddle = world.posts.all.find(({ circleId }) => circleId === GAME_CIRCLE);
    return [{ ...RIDDLE, contentId: riddle?.id }];
  });
  for (const path of ['guard/detail', 'circle/special/edit']) on(path, () => []);

  // Topics

  const topics = (call: Call<Body>) =>
    all(call)
      .topics.map((topic) => topicRecord(topic, call))
      .sort((a, b) => b.postCount - a.postCount);
  on('plaza/gambit/category/list', () => TOPIC_KINDS.map(({ tag: _, ...kind }) => kind));
  on('plaza/gambit/list', (call) => {
    const { tag } = TOPIC_KINDS.find(({ id }) => id === Number(call.body.gambitCategoryId)) ?? {};
    const shown = topics(call).filter(({ gambitTypeName }) => !tag || gambitTypeName === tag);
    return pageOf(shown, call.body);
  });
  on('plaza/gambit/search', (call) =>
    topics(call)
      .filter(({ gambitName }) => named(gambitName, call.body.gambitName))
      .map((topic) => ({ ...topic, richText: topic.gambitName })),
  );
  on('plaza/gambit/detail', (call) =>
    found(
      topics(call).find(({ gambitId }) => gambitId === Number(call.body.gambitId)),
      NO_TOPIC,
    ),
  );
  on('plaza/gambit/follow', ({ world, me, body }) => {
    const followers = world.circles.topics.find(({ gambitId }) => gambitId === Number(body.gambitId))?.followers;
    if (!followers?.delete(me.id)) followers?.add(me.id);
  });

  // The same for the data model

  const synced = (call: Call<Body>): SyncData => {
    const shown = list(call).map(({ fansList: _fans, hot: _hot, ...circle }) => circle);
    const map = Object.fromEntries(shown.map((circle) => [circle.circleId, circle]));
    return { circleListTot: { list: shown.map(({ circleId }) => circleId), map } };
  };
  on('circle/catalog/list/common', synced);
  on('circle/detail/common', synced);
  on('circle/join/common', (call) => {
    all(call).join(call.body.circleId, call.me);
    return synced(call);
  });
  on('plaza/gambit/list/common', (call): SyncData => {
    const shown = topics(call);
    const map = Object.fromEntries(shown.map((topic) => [topic.gambitId, topic]));
    return { gambitListTot: { list: shown.map(({ gambitId }) => gambitId), map } };
  });
}
