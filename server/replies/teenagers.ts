import { CFG_ID } from '../../src/data/messages';
import { DATA_INFO } from '../../src/data/requests/community';
import { READING, READING_LIST, TEENAGERS } from '../../src/data/requests/teenagers';
import { isAbroad } from '../builds';
import { ownRecord } from '../community/accountRecords';
import { inLanguageOf, type Words } from '../community/words';
import type { Account } from '../community/world';
import { photo } from '../prints/addresses';
import { type Call, Refusal, type Router } from '../router';

const { TA_MODE_PASSWORD_ERROR: WRONG_GUARDIAN } = CFG_ID.c_msgCode;
/** How long a guardian can set a new password after entering the old one. */
const CHECK_LASTS_MS = 600_000;

/** Without the mode there is no password: another phone may have turned it off while this one still asks. */
function checkGuardian({ world, me }: Pick<Call, 'world' | 'me'>, value = ''): void {
  const isRight = !me.teenagerCode || me.teenagerCode === value;
  if (!world.guesses.check(`guardian of ${me.id}`, isRight)) throw new Refusal(WRONG_GUARDIAN);
}

interface Reading {
  title: string;
  text: string;
}
const READINGS = [
  [
    'ducks',
    {
      en: {
        title: 'Why the sky is blue',
        text: 'Sunlight is made of many colors. The air scatters the blue ones most, in every direction.',
      },
      zh: { title: '天空为什么是蓝色的', text: '阳光由许多种颜色组成。空气最容易把蓝光向四面八方散射开来。' },
    },
  ],
  [
    'bees',
    {
      en: {
        title: 'How bees find their way home',
        text: 'They remember landmarks, read the sun, and dance to tell the others what they found.',
      },
      zh: { title: '蜜蜂怎样找到回家的路', text: '它们记住路标，看太阳辨方向，再用跳舞告诉同伴自己发现了什么。' },
    },
  ],
  [
    'seed',
    {
      en: {
        title: 'The journey of a seed',
        text: 'Some fly, some float, some stick to a fox. A few travel for years before they grow.',
      },
      zh: { title: '一粒种子的旅行', text: '有的会飞，有的会漂，有的粘在狐狸身上。少数种子要旅行好几年才发芽。' },
    },
  ],
] as const satisfies readonly (readonly [picture: string, Words<Reading>])[];

const readings = ({ world, me }: Pick<Call, 'world' | 'me'>) => {
  if (me.teenagerCode) world.teenHours.check(me.id);
  return {
    taSelectionList: {
      list: READINGS.map(([picture, words], index) => {
        const { title, text } = inLanguageOf<Reading>(me, words);
        const cover = photo(picture);
        return { id: index + 1, title, content: `<p>${text}</p><img src="${cover}">`, cover };
      }),
    },
  };
};

/** The teenager mode: a guardian's password, and selected articles instead of the feeds. */
export function teenagers(router: Router): void {
  /** When the guardian has last entered the password. */
  const checkedAt = new WeakMap<Account, number>();
  // There is only one page.
  router.reads.on(READING_LIST, (call) => (Number(call.body.currentPage) > 1 ? {} : readings(call)));
  router.reads.on(READING.getDetail, readings);
  router.reads.on(DATA_INFO.teenagerSwitch, ({ headers }) => ({
    dataInfoTot: { teenagerModeSwitch: Number(!isAbroad(headers.packagename)) },
  }));
  router.on(TEENAGERS.teenagerSwitch, ({ world, me, body }) => {
    checkGuardian({ world, me }, body.value);
    me.teenagerCode = body.isSwitch ? body.value : undefined;
    return { accTot: { data: ownRecord(me) } };
  });
  router.on(TEENAGERS.checkValue, ({ world, me, body }) => {
    checkGuardian({ world, me }, body.value);
    checkedAt.set(me, world.now());
    world.teenHours.grant(me.id);
    return {};
  });
  router.on(TEENAGERS.changeValue, ({ world, me, body }) => {
    if (!me.teenagerCode || me.teenagerCode === body.value) return {};
    if (world.now() - (checkedAt.get(me) ?? 0) > CHECK_LASTS_MS) throw new Refusal(WRONG_GUARDIAN);
    checkedAt.delete(me);
    me.teenagerCode = body.value;
    return {};
  });
}
