import { DEFAULT_BACKGROUND, SHOP } from '../../src/data/config/backgrounds';
import type { RecordOf } from '../../src/data/records';
import { DENIED, Refusal } from '../router';
import type { Party } from './parties';
import type { World } from './world';

/** Until when a user has rented a background; 0 if they haven't. */
function rentedUntil({ accounts }: World, owner: number, id: number): number {
  return accounts.get(owner)?.belongings.find(({ itemId }) => itemId === id)?.endTime ?? 0;
}

/** Anybody can use free backgrounds; others only users who have rented them. */
export function chosenBackdrop(world: World, owner: number, given: unknown): number {
  const id = Number(given);
  if (SHOP.rows[id] && rentedUntil(world, owner, id) <= world.now()) throw new Refusal(DENIED);
  return id;
}

/** The current background of a party; a rented one is replaced when it expires. */
export function backdropOf(world: World, { ownerId, bg }: Party): Pick<RecordOf<'IRoomDetail'>, 'bg' | 'bgEndTime'> {
  if (!SHOP.rows[bg]) return { bg, bgEndTime: 0 };
  const bgEndTime = rentedUntil(world, ownerId, bg);
  return bgEndTime > world.now() ? { bg, bgEndTime } : { bg: DEFAULT_BACKGROUND, bgEndTime: 0 };
}
