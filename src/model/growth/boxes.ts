import { rewardsOf, rowOf } from '../tables';

/** How a box of rewards looks and what is in it; null for one that the tables lack. */
export function boxOf(id: number | undefined) {
  const row = rowOf('c_lb', id);
  if (!row) return null;
  const { name, icon, icon_lock: iconLock, icon_unlock: iconUnlock, content } = row;
  return { name, icon, iconLock, iconUnlock, ...(content && { rewards: rewardsOf(content) }) };
}
