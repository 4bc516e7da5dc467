import { type Id, paid, to } from './request';

export const GRADE = { receive: paid<{ grade?: Id }>('/encourage/grade/receive/reward') };
export const GRADES = { receiveList: to('/encourage/grade/reward/red/dot') };

export const SIGN_IN = {
  receive: paid('/encourage/sign/do/sign'),
  repairReceive: to('/encourage/sign/do/sign/retroactive'),
};
export const SIGN_INS = { receiveList: to('/encourage/sign/get/info') };
export const GRAND_AWARD = { receive: paid<{ day?: number }>('/encourage/receive/grand/award') };
export const GRAND_AWARDS = { receiveList: to('/encourage/sign/grand/award/list') };

interface Claim {
  taskId?: Id;
  type?: number;
}
const CLAIM = '/encourage/task/saveUserReward';
export const DAILY_TASK = { receive: paid<Claim>(CLAIM, { type: 1 }) };
export const GROWTH_TASK = { receive: paid<Claim>(CLAIM, { type: 2 }) };
export const ACTIVITY_BOX = { receive: paid<Claim>(CLAIM, { type: 3 }) };
export const DAILY_TASK_LIST = { receiveList: to('/encourage/task/userTaskList/daily') };
export const GROWTH_TASK_LIST = { receiveList: to('/encourage/task/userTaskList/growth') };
export const ACTIVITY_BOX_LIST = { receiveList: to('/encourage/task/userTaskActivity') };
