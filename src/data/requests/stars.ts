/*
 * Requests under `/game/starrySky`, plus one that opens a relation with another user. Taking and
 * picking are `paid`, so an identical new attempt can count as a retry.
 */
import { type Id, paid, to } from './request';

export const STARRY_SKY = {
  takeStar: paid<{ starContent: string; starType: number }>('/game/starrySky/takeStar'),
  pickStarlight: paid('/game/starrySky/pickStarlight'),
  /** 1 answered, 0 thrown back. */
  replyOrThrowStarlight: to<{ starlightId?: Id; type: number }>('/game/starrySky/replyOrThrow'),
  starList: to<{ starType: number }>('/game/starrySky/starList'),
  hasStarlight: to('/game/starrySky/hasStarlight'),
  openRelation: to<{ anotherId?: Id; status: number }>('/user/userIm/openRelation'),
};
