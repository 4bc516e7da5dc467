import type { RecordOf } from '../../data/records';
import { G, type ke } from '../../framework';
import { type Id, isSame } from '../ids';
import { mgrOf } from '../mgrClass';
import { recordCtrl, to, whole } from '../recordClass';

/** A card of a room: a few faces, a name, a way to play. */
export class RoomListCtrl extends recordCtrl('IRoomListInfo') {
  static __className = 'G.RoomListCtrl';
}
export class RoomListMgr extends mgrOf(RoomListCtrl, 'id', { receiveList: whole('/game/trtc/room/listNew/common') }) {
  static __className = 'G.RoomListMgr';
}

export class RoomPlayWayCtrl extends recordCtrl('IRoomPlayWay') {
  static __className = 'G.RoomPlayWayCtrl';
}
export class RoomPlayWayMgr extends mgrOf(RoomPlayWayCtrl, 'id', {
  receiveList: whole('/game/trtc/roomClassification/list/common'),
}) {
  static __className = 'G.RoomPlayWayMgr';
}

/** A user who may not come in. */
export class RoomBlackListCtrl extends recordCtrl('IAccountInfo') {
  static __className = 'G.RoomBlackListCtrl';
}
export class RoomBlackListMgr extends mgrOf(RoomBlackListCtrl, 'accountId', {
  receiveList: whole<{ roomId?: Id }>('/game/trtc/roomBlack/getBlackList/common'),
  updateBlackList: to<{ roomId?: Id; targetAccountId?: Id; type: number }>('/game/trtc/roomBlack/updateBlack/common'),
}) {
  static __className = 'G.RoomBlackListMgr';
}

export class RoomViewNumCtrl extends recordCtrl('IRoomViewNum', {
  initDetail: to<{ roomId?: Id }>('/game/trtc/room/cumulativeView/common'),
}) {
  static __className = 'G.RoomViewNumCtrl';
}

/** The own user's room, if there is one. */
export class UserRoomInfoCtrl extends recordCtrl('IUserRoomInfo', {
  init: to('/game/trtc/room/getUserRoomInfo/common'),
}) {
  static __className = 'G.UserRoomInfoCtrl';
}

interface Follow {
  followedUserId?: Id;
  status: number;
  sceneType?: number;
}
/** What a room's card of one user shows. */
export class RoomUserFollowCtrl extends recordCtrl('IRoomUserFollow', {
  initDetail: to<{ targetAccountId?: Id }>('/game/trtc/room/getUserInfo/common'),
}) {
  static __className = 'G.RoomUserFollowCtrl';

  followUser(follow: Follow, onOk?: () => void): void {
    this.change('/user/follow', follow, onOk);
  }
  unFollowUser(follow: Follow, onOk?: () => void): void {
    this.change('/user/unFollow', follow, onOk);
  }
  private change(path: string, follow: Follow, onOk?: () => void): void {
    this.request(path, follow, () => {
      this.setData({ followStatus: follow.status });
      const room = G.roomDetailMgr.getCurRoomCtrl();
      if (room && isSame(room.ownerId, follow.followedUserId)) room.setFollowed(follow.status);
      onOk?.();
    });
  }
}

/** How far the review of the own room's pictures is. */
export class RoomImageAudCtrl extends recordCtrl('IRoomImageAud') {
  static __className = 'G.RoomImageAudCtrl';
  initData(type: number, onOk?: () => void, onError?: ke.OnError): void {
    this.request('/game/trtc/room/imageAud/common', { type }, onOk, onError);
  }
  /** The background under review has been decided on. */
  override clearData(): void {
    this.setData({ newBg: undefined });
  }
}

const BAN = '/user/superAdmin/banUser';
/** What a super administrator sees of a user, and can do about them. */
export class SuperAdminCtrl extends recordCtrl('ISuperAdminInfo', {
  getSuperAdminInfo: to<{ accountId?: Id; type: number }>('/user/superAdmin/getSuperAdminInfo'),
  banPvtChat: to<{ accountId?: Id }>(BAN, { banType: 0 }),
  banCommunity: to<{ accountId?: Id }>(BAN, { banType: 1 }),
  banParty: to<{ accountId?: Id }>('/game/user/banParty'),
  banUser: to<{ accountId?: Id }>('/user/superAdmin/banUserAndDevice'),
}) {
  static __className = 'G.SuperAdminCtrl';
  /** Of the person that was asked about last, when nobody could say anything about the next. */
  forgetBans(): void {
    this.setData({ isBanCommunity: undefined, isBanParty: 0, isBanPvt: undefined, isBanUser: 0, isSuperAdmin: 0 });
  }
}

/** An activity that a banner leads to. */
export class PartyInfoCtrl extends recordCtrl('IPartyInfo') {
  static __className = 'G.PartyInfoCtrl';
  getActivePartyDetail({ activeType = 0, activeId }: { activeType?: number; activeId?: Id }, onOk?: () => void): void {
    this.request('/post/active/detail', { activeType, activeId }, onOk);
  }
  updateTot(activity?: RecordOf<'IPartyInfo'>): void {
    this.setData(activity);
  }
}
