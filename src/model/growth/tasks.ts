import type { RecordOf } from '../../data/records';
import {
  ACTIVITY_BOX,
  ACTIVITY_BOX_LIST,
  DAILY_TASK,
  DAILY_TASK_LIST,
  GROWTH_TASK,
  GROWTH_TASK_LIST,
} from '../../data/requests/growth';
import { G, ke } from '../../framework';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';
import { type Amount, rewardsOf, rowOf, valuesOf } from '../tables';
import { boxOf } from './boxes';
import { leftOfDay } from './day';

/** 0 to do, 1 done but not claimed, 2 claimed. */
const CLAIMABLE = 1;
const TO_DO = 0;

type Amounts = readonly Amount[];
/** Rewards as a list and as text: with separators in China, elsewhere as short as possible. */
const REWARDS = {
  getRewards: rewardsOf,
  getRewardInfo: (amounts: Amounts) =>
    rewardsOf(amounts)
      .map(({ name, count }) => `${name} × ${count}  `)
      .join(''),
  getRewardInfoAws: (amounts: Amounts) =>
    rewardsOf(amounts)
      .map(({ name, count }) => `${count}${name}`)
      .join(','),
};

function completed(table: 'c_task_dly' | 'c_task_gro', { id }: RecordOf<'ITask'>) {
  if (id === undefined) return undefined;
  const row = rowOf(table, id);
  if (!row) return null;
  const { title, jumpTo, icon, sort } = row;
  const { isCN } = G.appInfo;
  const inWords = isCN ? REWARDS.getRewardInfo : REWARDS.getRewardInfoAws;
  const rewards = isCN ? row.rewards : row.rewards2;
  const newLabel = isCN ? row.newLabel : row.newLabel2;
  return {
    title,
    jumpTo,
    icon,
    sort,
    ...(newLabel !== undefined && { newLabel }),
    ...(rewards && { rewardInfo: inWords(rewards), rewards: rewardsOf(rewards) }),
  };
}

/** Claimable tasks first, then open ones, then claimed ones. */
function byStatus<Task extends { status?: number }>(tasks: readonly Task[]): Task[] {
  const place = ({ status }: Task): number => (status === CLAIMABLE ? 0 : status === TO_DO ? 1 : 2);
  return [...tasks].sort((a, b) => place(a) - place(b));
}

type Task = RecordOf<'ITask'>;

export class TaskCtrl extends recordCtrl('ITask', DAILY_TASK, REWARDS) {
  static __className = 'G.TaskCtrl';
  override complete(task: Task) {
    return completed('c_task_dly', task);
  }
}
export class TaskMgr extends mgrOf(TaskCtrl, 'id', DAILY_TASK_LIST) {
  static __className = 'G.TaskMgr';
  getSortMbs(): TaskCtrl[] {
    return byStatus(ke.ARR.sort(this.getMbs(), ['sort']));
  }

  // For code outside this repository

  /** Replaces yesterday's tasks by today's. */
  pullNewTasks(done: () => void): void {
    if (leftOfDay() > 0) done();
    else this.receiveList({}, done);
  }
}

export class GroTaskCtrl extends recordCtrl('IGroTask', GROWTH_TASK, REWARDS) {
  static __className = 'G.GroTaskCtrl';
  override complete(task: Task) {
    return completed('c_task_gro', task);
  }
}
export class GroTaskMgr extends mgrOf(GroTaskCtrl, 'id', GROWTH_TASK_LIST) {
  static __className = 'G.GroTaskMgr';
  getSortMbs(): GroTaskCtrl[] {
    return byStatus(this.getMbs());
  }
}

/** A reward box for the points of one day; its id is the number of points that open it. */
export class ActBoxDlyCtrl extends recordCtrl('IActBoxDly', ACTIVITY_BOX, { getRewardInfo: rewardsOf }) {
  static __className = 'G.ActBoxDlyCtrl';
  override complete({ id }: RecordOf<'IActBoxDly'>) {
    if (id === undefined) return undefined;
    const { $activeValues = [], $boxes, $boxes2 } = valuesOf('c_task_dly');
    const boxId = (G.appInfo.isCN ? $boxes : $boxes2)?.[$activeValues.indexOf(Number(id))];
    const box = boxOf(boxId);
    return box && { ...box, boxId };
  }
}
export class ActBoxDlyMgr extends mgrOf(ActBoxDlyCtrl, 'id', ACTIVITY_BOX_LIST) {
  static __className = 'G.ActBoxDlyMgr';

  private state?: 'asked' | 'answered';

  // For code outside this repository

  /** Today's boxes. When the day is over they are requested again, and listeners are notified when they arrive. */
  getRefMbs(params?: object): ActBoxDlyCtrl[] | undefined {
    if (leftOfDay() > 0 || this.state === 'answered') return this.getMbs();
    if (this.state !== 'asked') this.refresh(params);
    return undefined;
  }
  private refresh(params: object = {}): void {
    this.state = 'asked';
    const end = () => {
      this.state = undefined;
    };
    this.receiveList(
      { ...params },
      () => {
        // Listeners that read the boxes now must get them, even if the server's day hasn't changed.
        this.state = 'answered';
        this.emit(ActBoxDlyMgr.ON_UPDATE_MB_MAP, Object.keys(this.mbMap));
        end();
      },
      ke.regardless(end),
    );
  }
}
