/** The state of a task, a box or a level. */
export enum Status {
  open = 0,
  done = 1,
  claimed = 2,
}
/** The event that the managers of tasks, boxes and levels raise after a change. */
export const CHANGED = 'ON_UPDATE_MB_MAP';
