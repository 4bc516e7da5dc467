import type { RecordOf } from '../../data/records';
import { PEOPLE, SUPER_ADMIN } from '../../data/requests/accounts';
import {
  BLACKLIST,
  OWN_ROOM,
  PARTY_EVENT,
  PLAY_WAYS,
  ROOM_CARDS,
  ROOM_GUEST,
  ROOM_PICTURE,
  ROOM_VIEWS,
} from '../../data/requests/parties';
import { G, ke } from '../../framework';
import { type Id, isSame } from '../ids';
import { mgrOf } from '../mgrClass';
import { emptyOnReply, recordCtrl } from '../recordClass';

/** A room's card in a list: a few avatars, a name and a game. */
export class RoomListCtrl extends recordCtrl('IRoomListInfo') {
  static __className = 'G.RoomListCtrl';
}
export class RoomListMgr extends mgrOf(RoomListCtrl, 'id', ROOM_CARDS) {
  static __className = 'G.RoomListMgr';
}

export class RoomPlayWayCtrl extends recordCtrl('IRoomPlayWay') {
  static __className = 'G.RoomPlayWayCtrl';
}
export class RoomPlayWayMgr extends mgrOf(RoomPlayWayCtrl, 'id', PLAY_WAYS) {
  static __className = 'G.RoomPlayWayMgr';
}

/** A user who is banned from the room. */
export class RoomBlackListCtrl extends recordCtrl('IAccountInfo') {
  static __className = 'G.RoomBlackListCtrl';
}
export class RoomBlackListMgr extends mgrOf(RoomBlackListCtrl, 'accountId', BLACKLIST) {
  static __className = 'G.RoomBlackListMgr';
}

export class RoomViewNumCtrl extends recordCtrl('IRoomViewNum', ROOM_VIEWS) {
  static __className = 'G.RoomViewNumCtrl';
}

/** The own user's room, if there is one. */
export class UserRoomInfoCtrl extends recordCtrl('IUserRoomInfo', OWN_ROOM) {
  static __className = 'G.UserRoomInfoCtrl';
}

interface Follow {
  followedUserId?: Id;
  status: number;
  sceneType?: number;
}
/** The data on a user's card inside a room. */
export class RoomUserFollowCtrl extends recordCtrl('IRoomUserFollow', ROOM_GUEST) {
  static __className = 'G.RoomUserFollowCtrl';
  private change(row: typeof PEOPLE.follow, follow: Follow, onOk?: () => void): void {
    this.ask(row, follow, () => {
      this.setData({ followStatus: follow.status });
      const room = G.roomDetailMgr.getCurRoomCtrl();
      if (room && isSame(room.ownerId, follow.followedUserId)) room.setFollowed(follow.status);
      onOk?.();
    });
  }

  // For code outside this repository

  unFollowUser(follow: Follow, onOk?: () => void): void {
    this.change(PEOPLE.unfollow, follow, onOk);
  }
  followUser(follow: Follow, onOk?: () => void): void {
    this.change(PEOPLE.follow, follow, onOk);
  }
}

/** The state of the review of the user's room pictures. */
export class RoomImageAudCtrl extends recordCtrl('IRoomImageAud') {
  static __className = 'G.RoomImageAudCtrl';
  initData(type: number, onOk?: () => void, onError?: ke.OnError): void {
    this.ask(ROOM_PICTURE, { type }, onOk, onError);
  }
  /** Loads the state in the background: the server announces neither the start of a review nor all of its results. */
  refresh(): void {
    this.initData(1, undefined, ke.quietly);
  }
  /** The review of the background is finished. */
  override clearData(): void {
    this.setData({ newBg: undefined });
  }
}

/** What a super administrator sees about a user, and which actions are available. */
export class SuperAdminCtrl extends recordCtrl('ISuperAdminInfo', SUPER_ADMIN) {
  static __className = 'G.SuperAdminCtrl';
  /** Clears the data of the previous user, if there was no answer for the current one. */
  forgetBans(): void {
    this.setData({ isBanCommunity: undefined, isBanParty: 0, isBanPvt: undefined, isBanUser: 0, isSuperAdmin: 0 });
  }
}

/** An event that a banner leads to. */
export class PartyInfoCtrl extends recordCtrl('IPartyInfo') {
  static __className = 'G.PartyInfoCtrl';
  getActivePartyDetail(
    { activeType = 0, activeId }: { activeType?: number; activeId?: Id },
    onOk?: () => void,
    onError?: ke.OnError,
  ): void {
    const query = { activeType, activeId };
    // Nothing of the previous event may stay, above all not its id, as events that no longer exist have none.
    const take = emptyOnReply(query, () => this.clearData(), onOk);
    this.ask(PARTY_EVENT, query, take, onError);
  }
  updateTot(activity?: RecordOf<'IPartyInfo'>): void {
    this.setData(activity);
  }
}
