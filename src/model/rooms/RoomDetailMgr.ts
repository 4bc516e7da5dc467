import { ROOM_LIST, ROOM_ROLE, ROOM_TYPE } from '../../data/config/rooms';
import type { RecordOf, SyncData } from '../../data/records';
import {
  type Match,
  type NewRoom,
  ROOM_LISTS,
  ROOMS,
  type RoomPage,
  VISITS,
  type Where,
} from '../../data/requests/parties';
import type { RequestWith } from '../../data/requests/request';
import { G, ke } from '../../framework';
import { AccountInfoCtrl } from '../account/AccountInfoCtrl';
import { type Id, isSame } from '../ids';
import { mgrOf } from '../mgrClass';
import { emptyOnReply, recordEmitter } from '../recordClass';
import { RoomDetailCtrl } from './RoomDetailCtrl';
import { RoomLists } from './RoomLists';
import { Visit } from './Visit';

/** The user has started to move to another room meanwhile. */
export const OVERTAKEN = 'overtaken';

type OnOk = () => void;
type Room = RoomDetailCtrl;

/** The name of the list that the page belongs to. */
const listOf = ({ type, classificationId, status }: RoomPage): string =>
  `${type}${(type === ROOM_LIST.parties ? classificationId : status) ?? ''}`;

/** The summary of a party, for the page at its end. */
export class RoomReceivedGiftCtrl extends recordEmitter('IRoomReceivedGift') {
  static __className = 'G.BaseCtrl_IRoomReceivedGift';
}

/** All rooms that this phone has data of, the visit to the current one, and the requests to enter and leave. */
export class RoomDetailMgr extends mgrOf(RoomDetailCtrl, 'id', ROOMS) {
  static __className = 'G.RoomDetailMgr';
  /** The user has moved to another room, or left the last one. */
  static readonly ON_MOVE = 'ON_MOVE';
  /** The user's stay in the current room. */
  visit?: Visit;
  /** The party whose game the user plays with another device, as the last check of an entry has said. */
  playedElsewhere?: Room;
  /** The user's own party, if it is open while this phone is in none. */
  ownParty?: Room;
  /** The latest request to enter or leave, until the server has answered. */
  private pendingMove?: object;
  /** How many requests to leave the server hasn't answered yet. */
  private pendingExits!: number;
  private lists!: RoomLists;

  override ctor_b(): void {
    super.ctor_b();
    this.lists = new RoomLists();
    this.pendingExits = 0;
  }

  getCurRoomCtrl(): Room | undefined {
    return this.visit?.room;
  }
  /** Whether the user is in that room, or in none, and is neither leaving it nor entering another. */
  isStayingIn(room: Room | undefined): boolean {
    return this.getCurRoomCtrl() === room && !this.pendingMove && !this.pendingExits;
  }

  override updateTot(tot?: RecordOf<'IRoomDetailTot'> | null): void {
    if (!tot || ke.OBJ.isEmpty(tot)) return;
    const lists = Object.entries(tot.typeMap ?? {});
    const listed = lists.flatMap(([key, ids]) => {
      this.lists.append(key, ids ?? []);
      return ids ?? [];
    });
    const areKnown = lists.length > 0 && listed.every((id) => this.hasMb(id));
    super.updateTot(tot);
    // A list has changed, or was emptied, even though all of its rooms were known before.
    if (areKnown) this.emit(RoomDetailMgr.ON_ADD_OR_DEL_MB, { adds: listed.map(String) });
  }

  // Entering and leaving

  enter(where: Where, onOk?: OnOk, onError?: ke.OnError): void {
    this.leaveOthersRoom(where);
    const room = (): Room | undefined => this.getMb(where.roomId ?? '');
    this.setOut(VISITS.enter, where, room, onOk, (error) => {
      // The server may have let a guest in again who has left meanwhile. A host who left would end the party.
      const hasLeft = error.code === OVERTAKEN && this.isStayingIn(undefined);
      // The answer changes nothing here: they may have come back before it.
      if (hasLeft && !isSame(room()?.ownerId, where.accountId)) this.ask(VISITS.leave, where, undefined, ke.quietly);
      onError?.(error);
    });
  }
  createRoom(room: NewRoom, onOk?: OnOk, onError?: ke.OnError): void {
    G.musicCtrl.clearData();
    this.setOut(VISITS.create, room, (sync) => this.roomOf(sync, room.accountId), onOk, onError);
  }
  partyMatch(match: Match, onOk?: OnOk, onError?: ke.OnError): void {
    const find = (sync: SyncData) => {
      const room = this.roomOf(sync);
      // Not before: a failed search must leave users in their party.
      if (room) this.leaveOthersRoom({ ...match, roomId: room.id });
      if (room && isSame(room.ownerId, match.accountId)) G.musicCtrl.clearData();
      return room;
    };
    this.setOut(VISITS.match, match, find, onOk, onError);
  }
  /** Only the latest request may change the room, whichever answer arrives last. */
  private setOut<Sent extends object>(
    row: RequestWith<Sent>,
    sent: Sent,
    find: (sync: SyncData) => Room | undefined,
    onOk?: OnOk,
    onError?: ke.OnError,
  ): void {
    const pendingMove = {};
    this.pendingMove = pendingMove;
    const arrive = (): boolean => {
      if (this.pendingMove !== pendingMove) return false;
      this.pendingMove = undefined;
      return true;
    };
    const take = (sync: SyncData) => {
      if (arrive()) this.start(find(sync), onOk, onError);
      else onError?.({ code: OVERTAKEN });
    };
    this.ask(row, sent, take, (error) => {
      arrive();
      onError?.(error);
    });
  }

  /** The first room in an answer, or the first one of that owner. */
  private roomOf({ roomDetailTot }: SyncData, owner?: Id): Room | undefined {
    const rooms = Object.keys(roomDetailTot?.map ?? {}).flatMap((id) => this.getMb(id) ?? []);
    return rooms.find(({ ownerId }) => owner === undefined || isSame(ownerId, owner));
  }

  /** Leaves the current room on this phone only; the request to enter the next one informs the server. */
  private leaveOthersRoom({ accountId, roomId }: Where): void {
    const current = this.getCurRoomCtrl();
    if (!current || isSame(current.ownerId, accountId) || isSame(current.id, roomId)) return;
    this.leaveDestroy({ roomId: current.id, accountId, chatId: current.chatId });
  }

  /**
   * Stops everything about the last room. The user's own room stays open in the background, but nobody keeps a seat
   * there.
   */
  private moveTo(room: Room | undefined): void {
    const current = this.getCurRoomCtrl();
    if (current === room) return;
    this.visit = room && new Visit(room);
    this.ownParty = undefined;
    current?.stopTimers();
    // Otherwise whoever comes back later without a match would get a seat in the game unasked.
    current?.setData({ isMatch: 0 });
    if (current?.chatRoomId) G.imMgr?.gocCtrl(ke.IM.TALK.party, current.chatRoomId).exit();
    this.emit(RoomDetailMgr.ON_MOVE);
  }
  private start(room: Room | undefined, onOk?: OnOk, onError?: ke.OnError): void {
    if (!room) return ke.NET.fail({ code: ke.BAD_ANSWER }, onError);
    if (this.getCurRoomCtrl() !== room) G.rankingMgr.dropRoomLists();
    // The user's own party stays open in the background, and the next room may play no music.
    const { roomId } = G.musicPlayerInfoCtrl;
    if (roomId !== undefined && !isSame(roomId, room.id)) G.musicCtrl.clearData();
    this.moveTo(room);
    this.announceUserRoom(room);
    G.musicCtrl.checkPlayList();
    room.handleContributeTimeout();
    room.handleBgEnd();
    room.createOnLineContributeTimeout();
    G.dataInfoCtrl.setData({ partyUserBan: 0 });
    onOk?.();
  }

  leave(where: Where, onOk?: OnOk, onError?: ke.OnError): void {
    const { pendingMove } = this;
    const left = () => {
      // The late answer to an earlier entry would bring them back. They may already be entering the next party.
      if (this.pendingMove === pendingMove) this.pendingMove = undefined;
      // An owner who leaves ends the party for everybody.
      this.leaveDestroy({ ...where, isOver: isSame(this.getCurRoomCtrl()?.ownerId, where.accountId) });
      onOk?.();
    };
    const answered =
      <Told extends unknown[]>(then?: (...told: Told) => void) =>
      (...told: Told) => {
        this.pendingExits--;
        then?.(...told);
      };
    this.pendingExits++;
    this.ask(VISITS.leave, where, answered(left), answered(onError));
  }
  /** Ends a room on this phone. If the user has already moved on, only the room's list of users is cleared. */
  leaveDestroy({ roomId = '', chatId, isOver }: Where & { isOver?: boolean }, done?: () => void): void {
    if (chatId) G.chatMgr0?.removeChat(chatId);
    const current = this.getCurRoomCtrl();
    if (current && (!roomId || isSame(current.id, roomId))) {
      G.musicCtrl.clearData();
      this.announceUserRoom();
      current.clearSeatData();
      this.moveTo(undefined);
    }
    if (isOver) {
      this.updateMbMap({ [roomId]: null });
      ke.send('PARTY_CLOSED', roomId);
    } else this.getMb(roomId)?.clearAccInfo();
    done?.();
  }

  /** Updates the user's account and posts with the current room. */
  private announceUserRoom(room?: Room): void {
    const { id } = G.accCtrl;
    if (id === undefined) return;
    const behave = room ? this.behaveIn(room, id) : {};
    G.accCtrl.updateVoiceRoomBehave(id, behave);
    G.postListMgr.syncVoiceRoomBehave(id, behave);
  }
  private behaveIn(room: Room, user: Id): RecordOf<'IRoomBehaveData'> {
    const { id: roomId, name: roomName, ownerId: createAccountId, type } = room;
    const guest = room.getSeatInfoCtr(user) ? ROOM_ROLE.seated : ROOM_ROLE.listening;
    return {
      roleType: isSame(createAccountId, user) ? ROOM_ROLE.owner : guest,
      type,
      roomId,
      roomName,
      createAccountId,
    };
  }

  noteOwnParty(room?: Room): void {
    if (this.ownParty === room) return;
    this.ownParty = room;
    this.emit(RoomDetailMgr.ON_MOVE);
  }
  /** Takes the answer of a check whether the user may enter or create a room. */
  notePlayed(checked: SyncData): void {
    this.playedElsewhere = this.roomOf(checked);
  }
  /** Checks whether the user may create a room; `onOwnRoom` runs if they already have one. */
  createRoomCheck(onOk: OnOk, onOwnRoom: (roomId: Id) => void, onError?: ke.OnError): void {
    this.ask(
      VISITS.checkCreation,
      {},
      (sync) => {
        this.notePlayed(sync);
        onOk();
      },
      (error) => {
        const roomId = ke.OBJ.getValue(error.param, 'roomId') as Id | undefined;
        if (!roomId) return onError?.(error);
        ke.quietly(error);
        onOwnRoom(roomId);
      },
    );
  }
  /** Asks in which room the user is, according to the server; an empty answer means none. */
  getUserRoomStatus(params: object, onOk?: OnOk, onError?: ke.OnError): void {
    const { visit } = this;
    const take = (sync: SyncData) => {
      // The user has moved meanwhile, so the answer is outdated.
      if (this.pendingMove || this.visit !== visit) return;
      const room = this.roomOf(sync);
      if (!room && !ke.OBJ.isEmpty(sync)) return onOk?.();
      this.moveTo(room);
      if (room) onOk?.();
    };
    this.ask(VISITS.current, { ...params, syscRoomTime: 0 }, take, onError);
  }
  /** The party in which the user is, or their own. None if another of their devices is there. Enters nothing. */
  findParty(onAnswer: (room?: Room) => void, onError: ke.OnError): void {
    this.ask(VISITS.current, { syscRoomTime: 0 }, (sync) => onAnswer(this.roomOf(sync)), onError);
  }
  /** Whether the user is in their party with another device, too. */
  checkOtherDevice(onAnswer: (isThere: boolean) => void): void {
    const failed: ke.OnError = (error) => {
      ke.quietly(error);
      onAnswer(false);
    };
    this.findParty((room) => onAnswer(!room), failed);
  }
  requestReceivedGift(
    roomId: Id,
    isOwner: boolean,
    onOk: (summary: RoomReceivedGiftCtrl, owner: AccountInfoCtrl) => void,
    onError?: ke.OnError,
  ): void {
    const take = ({ roomReceivedGift, common }: SyncData) => {
      const summary = new RoomReceivedGiftCtrl();
      summary.setData(roomReceivedGift);
      const owner = new AccountInfoCtrl();
      owner.setData(common?.accountInfo);
      onOk(summary, owner);
    };
    const params = { roomId, isOwner: isOwner ? 1 : 0 };
    this.ask(VISITS.summary, params, take, onError);
  }

  // Lists of rooms

  getSortList(key: string): Room[] {
    return this.lists.ids(key).flatMap((id) => this.getMb(id) ?? []);
  }

  /** Whether a list may have another page. */
  fillsPage(key: string): boolean {
    return this.lists.fillsPage(key);
  }

  /** Loads the first page of every list; the old ones stay visible until then. */
  receiveInitListNew(onOk?: OnOk, onError?: ke.OnError): void {
    const { keys } = this.lists;
    const query = {};
    const empty = (): void => {
      for (const key of keys) this.lists.empty(key);
    };
    const take = emptyOnReply(query, empty, () => {
      for (const room of this.getMbs()) {
        const isKept = room === this.getCurRoomCtrl() || room === this.ownParty;
        if (!isKept && room.id !== undefined && !this.lists.has(room.id)) this._rmMb(room.id);
      }
      onOk?.();
    });
    this.ask(ROOM_LISTS.first, query, take, onError);
  }

  /** Loads the next page of a list. */
  receiveAppendList(page: RoomPage, onOk?: OnOk, onError?: ke.OnError): void {
    const isParties = page.type === ROOM_LIST.parties;
    if (!isParties && page.type !== ROOM_LIST.followed) return;
    const key = listOf(page);
    const list = isParties ? ROOM_LISTS.parties : ROOM_LISTS.followed;
    const next = this.lists.next(key);
    const query = { ...page, currentPage: next.page };
    const took = (): void => {
      if (this.lists.took(key, next)) this.receiveAppendList(page, onOk, onError);
      else onOk?.();
    };
    const take = next.page === 1 && !next.isAgain ? emptyOnReply(query, () => this.lists.empty(key), took) : took;
    this.ask(list, query, take, (error) => {
      this.lists.restore(key);
      onError?.(error);
    });
  }
  /** Makes the next request load the first page again; if it fails, the old list stays. */
  refreshList(key: string, done?: () => void): void {
    this.lists.startOver(key);
    done?.();
  }
  refreshListNew(page: RoomPage, onOk?: OnOk, onError?: ke.OnError): void {
    this.refreshList(listOf(page));
    this.receiveAppendList(page, onOk, onError);
  }

  /** Updates the rooms in a list and removes those that have ended. */
  getRefreshRoomListInfo(key: string, onOk?: OnOk, onError?: ke.OnError): void {
    const asked = [...this.lists.ids(key)];
    const isGame = (id: Id): boolean => this.mbMap[id]?.type === ROOM_TYPE.partnerGame;
    const rooms = { roomIds: asked.filter((id) => !isGame(id)), yywzRoomIds: asked.filter(isGame) };
    const query = { ...rooms, allRoomIdsMap: { [key]: asked } };
    // By then the list may have been reloaded, or have got another page.
    let latest: readonly Id[] = [];
    const remember = (): void => {
      latest = [...this.lists.ids(key)];
    };
    const take = emptyOnReply(query, remember, ({ roomDetailTot }) => {
      const ended = new Set(asked.map(String));
      for (const open of roomDetailTot?.typeMap?.[key] ?? []) ended.delete(String(open));
      const left = latest.filter((id) => !ended.has(String(id)));
      this.lists.replace(key, left, latest.length - left.length);
      onOk?.();
    });
    this.ask(ROOMS.refreshRoomListInfo, query, take, onError);
  }

  // For code outside this repository

  isRequestBefore(key: string): 0 | 1 {
    return this.lists.isAsked(key) ? 1 : 0;
  }
}
