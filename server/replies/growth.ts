import { GRADE_TABLE } from '../../src/data/config/levels';
import type { Amount } from '../../src/data/config/table';
import { BOX_TABLE, CHECK_IN, DAILY_TASKS, GROWTH_TASKS } from '../../src/data/config/tasks';
import { CFG_ID } from '../../src/data/messages';
import type { SyncData } from '../../src/data/records';
import { CHECKS, COMMON, DATA_INFO } from '../../src/data/requests/community';
import {
  ACTIVITY_BOX,
  ACTIVITY_BOX_LIST,
  DAILY_TASK,
  DAILY_TASK_LIST,
  GRADE,
  GRADES,
  GRAND_AWARD,
  GRAND_AWARDS,
  GROWTH_TASK,
  GROWTH_TASK_LIST,
  SIGN_IN,
  SIGN_INS,
} from '../../src/data/requests/growth';
import { ownRecord } from '../community/accountRecords';
import { dateOf, dayOf } from '../community/calendar';
import { gradeOf } from '../community/levels';
import { signOf } from '../community/profiles';
import { packageTot, receive, walletTot } from '../community/wallet';
import type { Account, World } from '../community/world';
import { DENIED, found, Refusal, type Router } from '../router';

const {
  GRADE_REWARD_CONDITIONS_ARE_NOT_MET: GRADE_TOO_HIGH,
  GRADE_REWARD_HAS_BEEN_RECEIVED: GRADE_TAKEN,
  ALREADY_SIGN_IN,
} = CFG_ID.c_msgCode;
/** Phones report it after three minutes in a party. */
const STAY_MS = 175_000;
/** These have one path, and differ in the type that their rows add. */
const CLAIMS = [
  [DAILY_TASK.receive, 'daily'],
  [GROWTH_TASK.receive, 'growth'],
  [ACTIVITY_BOX.receive, 'box'],
] as const;

function rewardOf(kind: (typeof CLAIMS)[number][1], id: number): readonly Amount[] {
  if (kind === 'daily') return DAILY_TASKS.rows[id]?.rewards ?? [];
  if (kind === 'growth') return GROWTH_TASKS.rows[id]?.rewards ?? [];
  const { $activeValues = [], $boxes = [] } = DAILY_TASKS.single ?? {};
  return BOX_TABLE.rows[$boxes[$activeValues.indexOf(id)] ?? 0]?.content ?? [];
}

const grades = ({ points, claimedGrades }: Account) => ({
  gradeTot: {
    list: Object.keys(GRADE_TABLE.rows)
      .map(Number)
      .map((id) => ({
        id,
        status: claimedGrades.has(id) ? 2 : id <= gradeOf(points) ? 1 : 0,
      })),
  },
});
const LISTS = {
  daily: ({ id }, { tasks }) => ({ taskTot: { list: tasks.list(id, 'daily') } }),
  growth: ({ id }, { tasks }) => ({ groTaskTot: { list: tasks.list(id, 'growth') } }),
  box: ({ id }, { tasks }) => ({ actBoxDlyTot: { list: tasks.boxes(id) } }),
} satisfies Record<string, (me: Account, world: World) => SyncData>;
const earned = (me: Account, amounts: readonly Amount[], world: World) => {
  receive(me, amounts, world.now());
  return { walletTot: walletTot(me), packageTot: packageTot(me), accTot: { data: ownRecord(me) } };
};
const day = (time: number): string => dateOf(dayOf(time));

/** Tasks, reward boxes and grades; each reward can be claimed once. */
export function growth(router: Router): void {
  const { on, reads } = router.community();

  for (const [request, kind] of [
    [DAILY_TASK_LIST.receiveList, 'daily'],
    [GROWTH_TASK_LIST.receiveList, 'growth'],
    [ACTIVITY_BOX_LIST.receiveList, 'box'],
  ] as const) {
    reads(request, ({ me, world }) => ({
      ...LISTS[kind](me, world),
      dataInfoTot: { dlyUpateTime: world.tasks.endOfDay },
    }));
  }
  reads(DATA_INFO.getSysTime, ({ world }) => ({
    dataInfoTot: { sysNowtime: world.now(), dlyUpateTime: world.tasks.endOfDay },
  }));
  on(DAILY_TASK.receive, ({ me, body, world }) => {
    const claim = CLAIMS.find(([{ fixed = {} }]) => Object.values(fixed).includes(body.type ?? 1));
    const [, kind] = found(claim, DENIED);
    const id = Number(body.taskId);
    world.tasks.claim(me.id, kind, id);
    return { ...earned(me, rewardOf(kind, id), world), ...LISTS[kind](me, world) };
  });

  reads(GRADES.receiveList, ({ me }) => grades(me));
  on(GRADE.receive, ({ me, body, world }) => {
    const grade = Number(body.grade);
    const row = GRADE_TABLE.rows[grade];
    if (!row || grade > gradeOf(me.points)) throw new Refusal(GRADE_TOO_HIGH);
    if (me.claimedGrades.has(grade)) throw new Refusal(GRADE_TAKEN);
    me.claimedGrades.add(grade);
    return { ...earned(me, row.rewards, world), ...grades(me) };
  });

  const { $days: AWARD_DAYS = [], $box: AWARDS = [] } = CHECK_IN.single ?? {};
  const claimed = router.remember('claimed awards', new Map<number, Set<number>>());
  /** Not reached yet, claimable, or claimed. */
  const statusOf = ({ id, signedOn }: Account, days: number): number =>
    claimed.get(id)?.has(days) ? 2 : Number(signedOn.size >= days);
  const signs = (me: Account, world: World) => ({
    signDlyTot: {
      list: [...me.signedOn, day(world.now())].map((dateStr) => ({
        dateStr,
        status: Number(me.signedOn.has(dateStr)),
        signCount: me.signedOn.size,
        retroactiveCount: 0,
        constellationName: signOf(dateStr),
      })),
    },
    grandAwardTot: {
      list: AWARD_DAYS.map((days) => ({ day: days, status: statusOf(me, days) })),
    },
  });
  for (const request of [SIGN_INS.receiveList, GRAND_AWARDS.receiveList]) {
    reads(request, ({ me, world }) => signs(me, world));
  }
  on(SIGN_IN.receive, ({ me, world }) => {
    const today = day(world.now());
    if (me.signedOn.has(today)) throw new Refusal(ALREADY_SIGN_IN);
    me.signedOn.add(today);
    return { ...earned(me, CHECK_IN.rows[1]?.rewards ?? [], world), ...signs(me, world) };
  });
  on(GRAND_AWARD.receive, ({ me, body, world }) => {
    const days = Number(body.day);
    if (statusOf(me, days) !== 1 || !AWARD_DAYS.includes(days)) throw new Refusal(DENIED);
    claimed.set(me.id, (claimed.get(me.id) ?? new Set()).add(days));
    const rewards = BOX_TABLE.rows[AWARDS[AWARD_DAYS.indexOf(days)] ?? 0]?.content ?? [];
    return { ...earned(me, rewards, world), ...signs(me, world) };
  });
  // There is never a missed day to sign in for, as `retroactiveCount` is 0.
  on(SIGN_IN.repairReceive, () => {
    throw new Refusal(DENIED);
  });

  on(COMMON.roomBrowseTime, ({ me, world }) => {
    const party = world.parties.withUser(me.id);
    const hasStayed = !!party && world.now() - world.parties.cameAt(party, me) >= STAY_MS;
    if (hasStayed) world.tasks.did(me.id, 'stay');
    return { dataInfoTot: { roomBrowseTask: Number(hasStayed) } };
  });
  reads(CHECKS.browseTime, ({ me, world }) => ({
    dataInfoTot: {
      roomBrowseTask: Number(world.tasks.list(me.id, 'daily').some(({ id, status }) => id === 5 && status)),
    },
  }));
}
