import { type Id, paid, to, whole } from './request';

export const WALL = {
  getExpandWallList: whole<{ expandWallLikeType?: number; sex?: number }>('/user/expandWall/list'),
  sendMyExpandList: to('/user/expandWall/sendExpandCard'),
  updateExpandStatus: to<{ cardId?: Id; status: number }>('/user/expandWall/updateExpandStatus'),
  findMyExpandCard: to<{ accountId?: Id }>('/user/expandWall/findMyExpandCard'),
  replyExpandCard: to<{ accountId?: Id }>('/user/expandWall/replyExpandCard'),
};
export const EXPOSURE_FORECAST = { predictCount: to('/user/expandCardLight/predictCount') };
export const EXPOSURES = {
  findMine: to('/user/expandCardLight/myExpandCardLight'),
  addExpandCardLight: paid('/user/expandCardLight/save'),
  receiveList: whole('/user/expandCardLight/list'),
};
