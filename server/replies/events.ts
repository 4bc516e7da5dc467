import { ADVERTISEMENT_LIST } from '../../src/data/requests/community';
import { PARTY_EVENT } from '../../src/data/requests/parties';
import { BOXES, saidOdds } from '../boxOdds';
import { timesOf } from '../community/calendar';
import { give, inBothLanguages } from '../community/reader';
import { EVENING } from '../lanternWeek';
import type { Router } from '../router';
import { putSign } from '../signs';

const SQUARE = 2;
const HALL = 3;
const ROOM = 4;
const TOP_UP = 5;
const GIFTS = 7;
const LIST = 0;
const POSTER = 1;
const STARS = 6;

/**
 * The banners of each place: two rankings and an event in the party hall; that event on the square and in parties;
 * related offers on the recharge page and among the gifts; there also what may be in each surprise box.
 */
const ADS = [
  { id: 31, name: 'Stars', sign: ['stars', '702x110'], type: HALL, showType: STARS },
  { id: 32, name: 'Parties', sign: ['parties', '702x110'], type: HALL, showType: 8 },
  {
    id: 33,
    name: 'Lantern Week',
    sign: ['lanterns', '702x110'],
    type: HALL,
    showType: 10,
    listActivityId: 1,
  },
  {
    id: 21,
    name: 'Lantern Week',
    sign: ['lanterns', '686x160'],
    type: SQUARE,
    showType: 10,
    listActivityId: 1,
  },
  {
    id: 41,
    name: 'Lantern Week',
    sign: ['lanternsTile', '280x280'],
    type: ROOM,
    showType: 10,
    listActivityId: 1,
  },
  {
    id: 34,
    name: 'First top-up',
    sign: ['pack', '690x120'],
    type: TOP_UP,
    showType: 0,
    appView: JSON.stringify({ routeName: 'RechangeActivity' }),
  },
  ...[10061, 10062].map((giftId) => ({
    id: giftId,
    name: 'Gift ranking',
    sign: ['giftStars', '280x100'],
    giftId,
    type: GIFTS,
    showType: STARS,
  })),
].map(({ sign: [name = '', size = ''], ...ad }) =>
  inBothLanguages(putSign({ listActivityType: LIST, img: '', ...ad }, 'img', name, size), 'name'),
);
const ODDS = BOXES.map((giftId) => {
  const ad = { id: giftId, name: '', giftId, type: GIFTS, showType: 0, listActivityType: LIST, img: '' };
  give(ad, 'name', saidOdds(giftId));
  return putSign(ad, 'img', `odds${giftId}`, '280x100');
});

const PICTURES = {
  head: ['lanternsHead', '750x400'],
  ruleEntry: ['entry', '56x130'],
  rule: ['rules', '750x900'],
  giftTop3: ['ground', '750x554'],
  leftTab: ['left', '686x120'],
  rightTab: ['right', '686x120'],
  accInfo: ['pale', '750x170'],
  sendIcon: ['light', '64x64'],
  giftIcon: ['light', '64x64'],
};
const COLOURS = {
  pageBgColor: EVENING.page,
  partStrokeColor: '#35266E',
  partBgColor: '#231752',
  positionBgColor: '#30226A',
  partColor: '#FFD9A0',
};

/** Events announced by the company. */
export function events(router: Router): void {
  const { reads } = router.community();
  reads(ADVERTISEMENT_LIST, ({ body: { type }, world, me }) => {
    const [star, rich] = (['to', 'from'] as const).map((side) => {
      const [id] = world.gifts.ranking(side, world.gifts.isFrom(1))[0] ?? [];
      return id === undefined ? undefined : world.faceFor(me, id);
    });
    const stars = {
      accountId: star?.accountId,
      nickName: star?.nickname,
      headImage: star?.headImage,
      financeAccountId: rich?.accountId,
      financeNickName: rich?.nickname,
      financeHeadImage: rich?.headImage,
    };
    const isNew = world.orders.isNewcomer(me.id);
    const shown = [...ADS, ...ODDS].filter((ad) => (!type || ad.type === type) && (isNew || ad.type !== TOP_UP));
    return { adInfoListTot: { list: shown.map((ad) => ({ ...ad, ...(ad.showType === STARS && stars) })) } };
  });
  reads(PARTY_EVENT, ({ body, world }) => {
    const { activeType = LIST, activeId } = body;
    if (!activeId) return { partyInfo: {} };
    const [showBeginTime, showEndTime] = timesOf(world.eventDays);
    const when = { showBeginTime, showEndTime, activitySwitch: 1 };
    if (activeType === POSTER) {
      const imageDetails = putSign([''], 0, 'autumn', '750x1100');
      return {
        partyInfo: inBothLanguages({ id: activeId, type: POSTER, title: 'Concerts', imageDetails, ...when }, 'title'),
      };
    }
    const pictureConfig = Object.entries(PICTURES).map(([position, [name = '', size = '']]) =>
      putSign({ position, imageUrl: '' }, 'imageUrl', name, size),
    );
    const look = { colorConfig: JSON.stringify(COLOURS), pictureConfig };
    return { partyInfo: inBothLanguages({ id: activeId, type: LIST, title: 'Lanterns', ...look, ...when }, 'title') };
  });
}
