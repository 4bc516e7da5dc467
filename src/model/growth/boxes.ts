import { worded } from '../../data';
import { rewardsOf, rowOf } from '../tables';

/** The look and the contents of a reward box; null if it is missing in the tables. */
export function boxOf(id: number | undefined) {
  const row = rowOf('c_lb', id);
  if (!row) return null;
  const { name, icon, icon_lock: iconLock, icon_unlock: iconUnlock, content } = row;
  return { name: worded(name), icon, iconLock, iconUnlock, ...(content && { rewards: rewardsOf(content) }) };
}
