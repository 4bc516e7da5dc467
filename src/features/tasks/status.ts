/** How far a task, a box or a level is. */
export enum Status {
  open = 0,
  done = 1,
  claimed = 2,
}
/** What the lists of tasks, boxes and levels say when they change. */
export const CHANGED = 'ON_UPDATE_MB_MAP';
