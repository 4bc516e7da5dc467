/*
 * Requests for the cards on the wall and for their paid exposure at the top. Both lists are
 * `whole`, so a reply replaces the current members instead of adding to them.
 */
import { type Id, paid, to, whole } from './request';

export const WALL = {
  getExpandWallList: whole<{ expandWallLikeType?: number; sex?: number }>('/user/expandWall/list'),
  sendMyExpandList: to<{ content?: string; imageUrl?: string }>('/user/expandWall/sendExpandCard'),
  updateExpandStatus: to<{ cardId?: Id; status: number }>('/user/expandWall/updateExpandStatus'),
  findMyExpandCard: to<{ accountId?: Id }>('/user/expandWall/findMyExpandCard'),
  replyExpandCard: to<{ accountId?: Id }>('/user/expandWall/replyExpandCard'),
};
/** How long a card stays at the top, and what is paid to be before others. */
interface Light {
  timeType?: Id | null;
  addPrice?: number | null;
}
/**
 * Takes the same two fields as `addExpandCardLight`, so a forecast can be asked for exactly the
 * choice that is then bought.
 */
export const EXPOSURE_FORECAST = { predictCount: to<Light>('/user/expandCardLight/predictCount') };
export const EXPOSURES = {
  findMine: to('/user/expandCardLight/myExpandCardLight'),
  addExpandCardLight: paid<Light & { cardId?: Id; price?: number }>('/user/expandCardLight/save'),
  receiveList: whole('/user/expandCardLight/list'),
};
