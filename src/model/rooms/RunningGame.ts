import { GAME } from '../../data/config/parties';
import { GAME_STATUS } from '../../data/config/rooms';
import { G, ke } from '../../framework';
import type { Id } from '../ids';
import { isSame } from '../ids';
import { GamePage } from './GamePage';

type GameType = NonNullable<typeof G.dataInfoCtrl.data.gameTypeList>[number];

/** The game in the current room. */
export class RunningGame extends GamePage {
  readonly curGameCtrl = new ke.Emitter<Partial<GameType>>();
  /** The latest change of a player's state. */
  readonly curGameStatusCtrl = new ke.Emitter<{ userId?: Id; status?: string }>();

  /** The types of parties in the order in which the owner chooses one. */
  get gameList(): readonly GameType[] {
    return ke.ARR.sort([...(G.dataInfoCtrl?.data.gameTypeList ?? [])], ['sort']);
  }
  loadGameList(): void {
    G.dataInfoCtrl.getGameTypeList(undefined, ke.quietly);
  }
  /** A type of parties by its id, which rooms and messages contain. */
  typeOf(id: Id | undefined): GameType | undefined {
    return this.gameList.find((type) => isSame(type.id, id));
  }
  getGameData(gameId: Id): GameType | undefined {
    return this.gameList.find((game) => isSame(game.gameId, gameId));
  }
  switchGame(gameId: Id): void {
    const game = this.getGameData(gameId);
    if (game) this.curGameCtrl.setData(game);
  }

  /** Whether the user's current room is for a game. */
  isGame(): boolean {
    return !!this.typeOf(G.roomDetailMgr.getCurRoomCtrl()?.gameType)?.gameId;
  }
  isGameOf(gameId: Id | readonly Id[]): boolean {
    const current = this.curGameCtrl.data.gameId;
    return !!current && [gameId].flat().some((id) => isSame(id as Id, current));
  }
  /** Whether somebody draws now, which whoever types should see. */
  get hasDrawing(): boolean {
    const { gameTypeStatus } = G.roomDetailMgr.getCurRoomCtrl() ?? {};
    return this.isGame() && this.isGameOf(GAME.drawing) && gameTypeStatus === GAME_STATUS.running;
  }
  setGameStatus(userId: Id, status: string): void {
    this.curGameStatusCtrl.setData({ userId, status });
  }

  /** Clears all data of the login that has ended. */
  destroy(): void {
    this.detach();
    for (const ctrl of [this.curGameCtrl, this.curGameStatusCtrl] as ke.Emitter<Record<string, undefined>>[]) {
      ctrl.setData(Object.fromEntries(Object.keys(ctrl.data).map((field) => [field, undefined])));
    }
  }

  // For code outside this repository

  getGameStatus(): { userId?: Id; status?: string } {
    return this.curGameStatusCtrl.data;
  }
}

export const runningGame = new RunningGame();

/** The displayed name of a party's type. */
export const getPartyPlayWayTypeNameByGameTypeId = (id: Id): string =>
  runningGame.typeOf(id)?.partyTypeName ?? G.LANG.party_chat_friends;
