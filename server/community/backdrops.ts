import { SHOP } from '../../src/data/config/backgrounds';
import type { RecordOf } from '../../src/data/records';
import { DENIED, Refusal } from '../router';
import type { Party } from './parties';
import type { World } from './world';

/** The plain one. */
export const DEFAULT_BACKDROP = 50032;

/** Until when somebody has rented the picture; 0 for one that they don't have. */
function rentedUntil({ accounts }: World, owner: number, id: number): number {
  return accounts.get(owner)?.belongings.find(({ itemId }) => itemId === id)?.endTime ?? 0;
}

/** Free pictures are for everybody, others for those who have rented them. */
export function chosenBackdrop(world: World, owner: number, given: unknown): number {
  const id = Number(given);
  if (SHOP.rows[id] && rentedUntil(world, owner, id) <= world.now()) throw new Refusal(DENIED);
  return id;
}

/** What stands behind a party now: a rented picture goes when its time is over. */
export function backdropOf(world: World, { ownerId, bg }: Party): Pick<RecordOf<'IRoomDetail'>, 'bg' | 'bgEndTime'> {
  if (!SHOP.rows[bg]) return { bg, bgEndTime: 0 };
  const bgEndTime = rentedUntil(world, ownerId, bg);
  return bgEndTime > world.now() ? { bg, bgEndTime } : { bg: DEFAULT_BACKDROP, bgEndTime: 0 };
}
