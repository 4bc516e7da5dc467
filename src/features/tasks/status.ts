import { G, ke } from '../../framework';

/** The state of a task, a box or a level. */
export enum Status {
  open = 0,
  done = 1,
  claimed = 2,
}
/** The event that the managers of tasks, boxes and levels raise after a change. */
export const CHANGED = 'ON_UPDATE_MB_MAP';

/** Each list has its own request. A claimed task changes the boxes as well: it gives points for them. */
export function loadTasks(): void {
  for (const list of [G.taskMgr, G.groTaskMgr, G.actBoxDlyMgr]) list.receiveList({}, undefined, ke.quietly);
}
