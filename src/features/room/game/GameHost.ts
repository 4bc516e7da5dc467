import { worded } from '../../../data';
import { GAME } from '../../../data/config/parties';
import { GAME_STATUS } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import type { SyncData } from '../../../data/records';
import { G, ke } from '../../../framework';
import type { RoomDetailCtrl } from '../../../model';
import { isOwnId } from '../../../model/account/own';
import type { Id } from '../../../model/ids';
import { isSame } from '../../../model/ids';
import { runningGame } from '../../../model/rooms/RunningGame';

interface State {
  /** Identifies the player on the game's platform. */
  sudCode: string;
  gameId: Id;
  /** The folder with the pictures of the buttons. */
  gameUIName: string;
  webLoaded: boolean;
  gameIng: boolean;
  gameJoin: boolean;
  gameReady: boolean;
  /** Somebody to play with is there, and everybody is ready. */
  canStart: boolean;
  /** Unmounts the page briefly, so that it loads again. */
  reloadNode: boolean;
}
interface Player {
  userId: string;
}
interface PublicMessage {
  type?: number;
  msg?: readonly { phrase?: number; text?: { 'zh-CN'?: string }; user?: { name?: string } }[];
}

const [RELOAD_MS, PAUSE_MS, START_MS, REPORT_MS, RETRY_MS] = [100, 300, 500, 800, 3000];
const STAND_UP = 0;
/** The platform's error codes. */
const ERROR = {
  lost: [100200, 100400],
  notIn: 100202,
  notCaptain: 100502,
  unready: 100503,
  few: 100504,
  stuck: 100700,
};
const MATCH_FAILURES = [100200, 100201, 100202, 100203, 100204];
const SAY = {
  unready: CFG_ID.c_msgCode.PARTY_TYPE_GAMER_UNREADY,
  few: CFG_ID.c_msgCode.PARTY_TYPE_UNPERMIT_START_GAME,
};

/** Controls the page of a room's game, and updates the room accordingly. */
export class GameHost extends ke.Emitter<State> {
  static override __className = 'G.GameHost';
  room!: RoomDetailCtrl;
  private report?: ke.Timer;
  /** Who is at the table, and whether they are ready. */
  private table!: Map<string, boolean>;
  private playing!: Set<string>;
  private matchType?: string;

  start(room: RoomDetailCtrl): () => void {
    this.room = room;
    this.table = new Map();
    this.playing = new Set();
    this.matchType = String(room.gameType);
    this.takeGame();
    this.setData({ webLoaded: false, gameIng: false, gameJoin: false, gameReady: false, reloadNode: false });
    this.fetchCode();
    const events = Object.entries(this.reactions()).map(([event, run]) =>
      runningGame.on(event, run as (data: unknown) => void),
    );
    this.onEmitter(runningGame.curGameCtrl, ke.Emitter.ON_DATA, () => this.changeGame());
    this.onEmitter(room, 'gameTypeStatus', () => this.followRoom());
    return () => {
      for (const stop of events) stop();
      if (this.room.gameTypeStatus !== GAME_STATUS.running) this.giveWay();
      this.destroy();
    };
  }

  private seat(userId: string, isReady: boolean | undefined): void {
    if (isReady === undefined) this.table.delete(userId);
    else this.table.set(userId, isReady);
    this.setData({ canStart: this.table.size > 1 && [...this.table.values()].every(Boolean) });
  }
  private get isOwner(): boolean {
    return isOwnId(this.room.ownerId);
  }
  get isSeated(): boolean {
    return (this.room.seats ?? []).some((id) => isOwnId(id));
  }

  private takeGame(): void {
    const { gameId = '', webGameUiLocation } = runningGame.curGameCtrl.data;
    this.setData({ gameId: gameId as Id, gameUIName: String(webGameUiLocation || 'ltjy') });
  }
  private changeGame(): void {
    this.takeGame();
    this.table.clear();
    this.playing.clear();
    this.setLoaded(false);
    // After a reload all players have to join again.
    this.setData({ webLoaded: false, gameIng: false, gameReady: false, gameJoin: false, canStart: false });
  }
  /** The server tells nobody when a game begins or ends, so everybody learns it from the page. */
  private play(userId: string, isPlaying: boolean): void {
    if (isPlaying) this.playing.add(userId);
    else if (this.playing.delete(userId) && !this.playing.size) this.takeStatus(GAME_STATUS.idle);
  }
  private takeStatus(gameTypeStatus: number): void {
    this.room.setData({ gameTypeStatus });
    this.followRoom();
  }
  /** Spectators can join when the game is over; its players see the result first. */
  private followRoom(): void {
    const { gameIng, gameJoin, webLoaded } = this.data;
    if (this.room.gameTypeStatus === GAME_STATUS.running || !gameIng || gameJoin) return;
    this.setData({ gameIng: false });
    if (this.isOwner && webLoaded) this.enter(true);
  }
  /** The game can't be loaded without the code; without a connection it is requested again. */
  private fetchCode(): void {
    const take = () => this.setData({ sudCode: String(G.dataInfoCtrl.data.sudCode ?? '') });
    this.room.sudLoginCode(take, (error) => {
      if (Number(error.code) < ke.NO_ANSWER) return;
      ke.quietly(error);
      ke.setTimeout(() => !this.destroyed && this.fetchCode(), RETRY_MS);
    });
  }
  private setLoaded(isLoaded: boolean): void {
    ke.send('EMITTER_EVENT_PARTY_GAME_WEBLOADED', isLoaded);
  }
  private standUp(): void {
    const seat = this.room.getSeatInfoCtr(G.accCtrl.id);
    if (!seat || this.isOwner) return;
    const stand = { accountId: G.accCtrl.id, index: seat.index, type: STAND_UP };
    this.room.updateSeat(stand, () => this.room.setData({ seatIndex: undefined }), ke.quietly);
  }

  /** Nobody can play behind another page. Its user hasn't asked to lose the seat, and is told. */
  private giveWay(): void {
    const { visit } = G.roomDetailMgr;
    const hasStoodUp = visit?.hasStoodUp;
    this.standUp();
    if (visit) visit.hasStoodUp = hasStoodUp;
  }

  /** An owner who was away too long has lost the place in the game, and nobody else can start the next one. */
  private comeBack(): void {
    if (this.room.gameTypeStatus === GAME_STATUS.running) return;
    this.setData({ gameIng: false });
    this.enter(true);
  }

  /** Reports the game's state after its animations; only the latest one is sent. */
  private reportStatus(gameTypeStatus: number): void {
    ke.clearTimeout(this.report);
    this.report = ke.setTimeout(() => this.sendStatus(gameTypeStatus, ke.quietly), REPORT_MS);
  }
  private sendStatus(gameTypeStatus: number, onError?: ke.OnError): void {
    const { gameType } = this.room;
    const status = { gameTypeStatus, ...(gameTypeStatus === GAME_STATUS.running && { gameType }) };
    const take = ({ roomDetailTot }: SyncData) => {
      // A server that sends the room may know better.
      if (!roomDetailTot && !this.destroyed) this.takeStatus(gameTypeStatus);
    };
    this.room.startGameNotSendIm(status, take, onError);
  }
  private countMatch(party_game_match_result: string): void {
    G.biCommunity.event('main_tab_party_game_match', { party_game_match_result, party_type: this.matchType });
  }

  /** The owner and administrators join automatically. */
  private enter(becomesCaptain: boolean): void {
    runningGame.notify('selfIn', { isIn: true }, (error) => {
      if (ke.isError(error)) return;
      runningGame.notify('selfReady', { isReady: true });
      if (becomesCaptain) ke.setTimeout(() => this.takeLead(), PAUSE_MS);
    });
  }
  private takeLead(): void {
    runningGame.notify('selfCaptain', { curCaptainUID: String(G.accCtrl.id) });
  }

  join(): void {
    if (this.isSeated) {
      // A player who was disconnected has kept the seat, but lost the place in the game.
      runningGame.notify('selfIn', { isIn: true });
      return void this.setData({ gameJoin: true, gameReady: false });
    }
    const index = this.room.freeSeat();
    if (!index) return void ke.MSG.show(CFG_ID.c_msgCode.JOIN_PARTY_GAME_ERR);
    ke.send('EMITTER_EVENT_PARTY_JOIN_GAME', { userId: G.accCtrl.id, index });
  }
  quit(): void {
    const out = () => runningGame.notify('selfIn', { isIn: false });
    if (!this.data.gameReady) return out();
    runningGame.notify('selfReady', { isReady: false });
    ke.setTimeout(() => {
      out();
      this.setData({ gameJoin: false, gameReady: false });
    }, PAUSE_MS);
  }
  /** After a reconnection. If the game has ended meanwhile, it is handled like a normal end. */
  reconnect(): void {
    runningGame.notify('selfReconnect');
    this.room.refreshRoomInfo({ roomId: this.room.id }, () => {
      if (this.room.gameTypeStatus === GAME_STATUS.running) this.setData({ gameIng: true });
    });
  }

  /** After the end of a game: players with a seat stay in the game. */
  private settle(isReady: boolean, staysReady: boolean): void {
    if (this.isSeated) this.setData({ gameIng: false, gameReady: staysReady });
    else {
      this.setData({ gameJoin: false, gameIng: false, gameReady: false });
      runningGame.notify('selfIn', { isIn: false });
    }
    runningGame.notify('selfReady', { isReady });
    this.reportStatus(GAME_STATUS.idle);
  }

  /** The reaction to each event of the page. */
  private reactions() {
    return {
      on_player_in: ({
        userId,
        data: { isIn, seatIndex },
      }: Player & { data: { isIn: boolean; seatIndex: number } }) => {
        this.seat(userId, isIn ? false : undefined);
        if (!isIn) this.play(userId, false);
        runningGame.setGameStatus(userId, seatIndex === -1 ? 'none' : 'noready');
        if (!isOwnId(userId)) return;
        this.setData({ gameJoin: isIn, gameReady: false });
        if (this.isOwner) return isIn ? undefined : this.comeBack();
        if (!isIn) {
          // Who loses their seat during a game hears of its end before.
          this.followRoom();
          return this.standUp();
        }
        if (!this.room.isMatch) return;
        this.room.setData({ isMatch: 0 });
        ke.setTimeout(() => ke.send('EMITTER_EVENT_PARTY_USER_MICRO', { userId: G.accCtrl.id, isOn: false }), PAUSE_MS);
        this.countMatch('1');
      },
      on_player_ready: ({ userId, isReady }: Player & { isReady: boolean }) => {
        this.seat(userId, isReady);
        runningGame.setGameStatus(userId, isReady ? 'ready' : 'noready');
        if (isOwnId(userId)) this.setData({ gameReady: isReady });
      },
      on_game_started: () => {
        const isRunning = this.room.gameTypeStatus === GAME_STATUS.running;
        this.setData({ webLoaded: true, gameIng: isRunning });
        this.setLoaded(true);
        if (this.room.isMatch) {
          ke.send('EMITTER_EVENT_PARTY_JOIN_GAME', { userId: G.accCtrl.id, index: this.room.freeSeat() });
        }
        if (this.isOwner && !isRunning) this.enter(true);
      },
      on_player_playing: ({ userId, isPlaying }: Player & { isPlaying: boolean }) => {
        runningGame.setGameStatus(userId, isPlaying ? 'gameing' : 'none');
        if (this.isOwner) {
          const accountIds = (this.room.seats ?? []).filter((id): id is number => Number(id) > 0);
          G.intimacyTaskCtrl.finishPlayGame({ accountIds }, undefined, ke.quietly);
        }
        this.play(userId, isPlaying);
        if (!isPlaying) return;
        const begin = () => void this.setData({ gameIng: true });
        if (isSame(userId, this.room.ownerId)) begin();
        else ke.setTimeout(begin, START_MS);
        this.reportStatus(GAME_STATUS.running);
      },
      on_player_painting: ({ userId, isPainting }: Player & { isPainting: boolean }) =>
        runningGame.setGameStatus(userId, isPainting ? 'drawing' : 'gameing'),
      // Players who were away see the result too; the buttons appear when it is closed.
      on_game_settle: () => {
        if (this.data.gameJoin) this.setData({ gameIng: true });
      },
      on_player_click_settle_close: () => this.settle(this.isOwner, false),
      on_player_click_settle_again: () => this.settle(true, true),
      on_game_public_message: ({ type, msg = [] }: PublicMessage) => {
        if (type !== 0) return;
        const words = msg.map(({ phrase, text, user }) => (phrase === 1 ? said(text?.['zh-CN']) : (user?.name ?? '')));
        G.partyMgr.notify('PARTY_MSG_GAME_PROCESS', { msg: G.StringUtil.FilterCharacter(words.join('')) });
      },
      on_game_key_word_to_hit: (word: object) => ke.send('EMITER_EVENT_GAME_WORD', word),
      on_player_microphone: ({ userId, isOn }: Player & { isOn: boolean }) =>
        ke.send('EMITTER_EVENT_PARTY_USER_MICRO', { userId, isOn }),
      on_operation_error: (code: unknown) => this.mend(Number(code)),
    };
  }

  private mend(code: number): void {
    if (this.room.isMatch) {
      this.room.setData({ isMatch: 0 });
      if (MATCH_FAILURES.includes(code)) this.countMatch('2');
    }
    if (!G.roomDetailMgr.getCurRoomCtrl()) return;
    const refuse = (message: number): void => {
      if (runningGame.isGameOf(GAME.undercover)) ke.MSG.show(message);
      this.sendStatus(GAME_STATUS.idle);
    };
    if (ERROR.lost.includes(code)) {
      if (!this.isSeated) return;
      this.standUp();
      this.setLoaded(false);
      this.setData({ reloadNode: true });
      ke.setTimeout(() => void this.setData({ reloadNode: false }), RELOAD_MS);
    } else if (code === ERROR.notIn) this.setData({ gameJoin: false });
    else if (code === ERROR.notCaptain) this.takeLead();
    else if (code === ERROR.unready) refuse(SAY.unready);
    else if (code === ERROR.few) refuse(SAY.few);
    else if (code === ERROR.stuck) {
      runningGame.notify('selfEnd');
      this.enter(this.isOwner);
    }
  }
}

/** Translates the platform's texts to those of the app. */
function said(text = ''): string {
  if (text.includes('自杀了') && runningGame.isGameOf(GAME.bubbles)) return ` ${G.LANG.party_type_game_ppwzq_notice_1}`;
  return text.includes('逃跑了！') ? ` ${worded(G.LANG.party_type_game_quit_notice)}` : text;
}
