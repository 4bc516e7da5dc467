import type { RecordOf } from '../../data/records';
import {
  GAME_LIST,
  GAME_ROOM,
  GAME_ROOMS,
  GAME_VISITS,
  type GamePage,
  PARTNER_GAME_SHOP,
  PARTNER_GAMES,
} from '../../data/requests/games';
import { ke } from '../../framework';
import { distinct, type Id, isSame } from '../ids';
import { mgrOf } from '../mgrClass';
import { emptyOnReply, recordCtrl } from '../recordClass';

type GameRoom = RecordOf<'IGameRoomDetail'>;
type OnOk = () => void;

/** The voice chat of the players of one game. */
export class GameRoomDetailCtrl extends recordCtrl('IGameRoomDetail', GAME_ROOM) {
  static __className = 'G.GameRoomDetailCtrl';

  /** An update without members leaves them unchanged. */
  override setData(room?: GameRoom | null): boolean {
    if (!room || ke.OBJ.isEmpty(room)) return false;
    const { memberVostaIdList, onlineNum: _counted, ...rest } = room;
    if (memberVostaIdList?.length) this.setMembers(memberVostaIdList);
    return super.setData(rest);
  }
  private setMembers(memberVostaIdList: Id[]): void {
    super.setData({ memberVostaIdList, onlineNum: memberVostaIdList.length });
  }

  updateMemberInfo({ status, memberVostaId }: { status: number; memberVostaId: Id }): void {
    const members = this.memberVostaIdList ?? [];
    const isMember = members.some((id) => isSame(id, memberVostaId));
    if (status === 1) this.setMembers(isMember ? members : [...members, memberVostaId]);
    else this.kickMemberInfo({ memberVostaIdList: [memberVostaId] });
  }
  kickMemberInfo({ memberVostaIdList: gone }: { memberVostaIdList: readonly Id[] }): void {
    this.setMembers((this.memberVostaIdList ?? []).filter((id) => !gone.some((left) => isSame(left, id))));
  }
}

export class GameRoomDetailMgr extends mgrOf(GameRoomDetailCtrl, 'id', GAME_ROOMS) {
  static __className = 'G.GameRoomDetailMgr';
  private current?: GameRoomDetailCtrl;

  getCurRoomCtrl(): GameRoomDetailCtrl | undefined {
    return this.current;
  }
  getGameRoomId(groupId: Id | undefined): GameRoomDetailCtrl | undefined {
    return this.getMbs().find((room) => isSame(room.groupId, groupId));
  }
  enterRoom(group: { groupId?: Id }, onOk?: OnOk, onError?: ke.OnError): void {
    const enter = () => {
      this.current = this.getGameRoomId(group.groupId);
      onOk?.();
    };
    this.ask(GAME_VISITS.enter, group, enter, onError);
  }
  leaveRoom(onOk?: OnOk, onError?: ke.OnError): void {
    const { current } = this;
    const leave = () => {
      // Games change their room at once, so the user may be in the next one already.
      if (this.current === current) this.current = undefined;
      onOk?.();
    };
    this.ask(GAME_VISITS.leave, {}, leave, onError);
  }
}

/** A mini-app's address and permissions. */
export class MaCtrl extends recordCtrl('IMaInfo') {
  static __className = 'G.MaCtrl';
}
export class MaMgr extends mgrOf(MaCtrl, 'appId', PARTNER_GAMES) {
  static __className = 'G.MaMgr';
}

export class MaGameDetailCtrl extends recordCtrl('IMaGameDetail') {
  static __className = 'G.MaGameDetailCtrl';
}
/** The open rooms of the partner game, by type of list. */
export class MaGameDetailMgr extends mgrOf(MaGameDetailCtrl, 'roomId', PARTNER_GAME_SHOP) {
  static __className = 'G.MaGameDetailMgr';
  private rooms!: Record<string, Id[]>;
  private last!: Pick<GamePage, 'appId' | 'lang'>;

  override ctor_b(): void {
    super.ctor_b();
    this.rooms = {};
    this.last = { appId: '' };
  }

  override updateTot(tot?: RecordOf<'IMaGameDetailTot'> | null): void {
    for (const [type, ids] of Object.entries(tot?.typeMap ?? {})) {
      if (ids?.length) this.rooms[type] = distinct([...(this.rooms[type] ?? []), ...ids]);
    }
    super.updateTot(tot);
  }
  getRoomList(type: Id): MaGameDetailCtrl[] {
    return (this.rooms[type] ?? []).flatMap((id) => this.getMb(id) ?? []);
  }

  getListInfo(given: GamePage, onOk?: OnOk, onError?: ke.OnError): void {
    const page = { ...given };
    const isOtherLanguage = this.last.lang !== undefined && this.last.lang !== page.lang;
    this.last = { appId: page.appId, lang: page.lang };
    const empty = (): void => {
      this.rooms = {};
      this.rmMbMap();
    };
    // Not before the reply: until then, the one for the language chosen before may still arrive.
    const take = page.currentPage === 1 || isOtherLanguage ? emptyOnReply(page, empty, onOk) : onOk;
    this.ask(GAME_LIST, page, take, onError);
  }
  refreshRoomListInfo(onOk?: OnOk, onError?: ke.OnError): void {
    const roomIdList = Object.values(this.rooms).flat();
    this.getListInfo({ currentPage: 1, roomIdList, appId: this.last.appId }, onOk, onError);
  }
}
