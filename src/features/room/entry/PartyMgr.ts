import { EXIT, TALKING } from '../../../data/config/rooms';
import { CFG_ID } from '../../../data/messages';
import type { SyncData } from '../../../data/records';
import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { oneAtATime } from '../../../model/oneAtATime';
import { runningGame } from '../../../model/rooms/RunningGame';
import { isOwner } from '../../../model/rooms/roles';
import { askPlayer } from '../../../ui/community/askPlayer';
import { mayRecord, offerMicrophoneForParty } from '../../../ui/device/permissions';
import { enterSoundOf } from '../audio/VoiceManager';
import { RoomIM } from '../messages/RoomIM';
import { endVisit, leaveParty } from './visit';

export interface Settings {
  partyName?: string;
  partyCover?: string;
  partyBackGround?: { id?: Id | null };
  partyType?: number | string | null;
  partyProtocolIsSelect?: boolean;
  /** 0 if the room was created in one step. */
  type?: number;
  /** Keeps the creating screen below the room. */
  topPage?: boolean;
}

const ANDROID_PAUSE_MS = 500;
/** The room has ended, or the user is banned from it. */
const CLOSED = [4003, 4009];

const once = oneAtATime();

/** Creates and enters rooms. */
export class PartyMgr extends ke.Emitter<{ isOwner: boolean; isOnVoiceRoom: boolean }> {
  static override __className = 'G._CParty_mgr';
  Im!: RoomIM;
  /** The login during which an entry is running. */
  private entering?: object;

  override ctor_b(): void {
    super.ctor_b();
    this.Im = new RoomIM();
  }
  init(opening: { isOwner: boolean; isOnVoiceRoom: boolean }): void {
    this.setData(opening);
  }
  notify(event: string, data?: unknown): void {
    this.emit(event, data);
  }

  /** Leaves the current room first, unless it is the user's own, which stays open in the background. */
  leaveOthers(next: () => void, onError?: ke.OnError, roomId?: Id): void {
    const current = G.roomDetailMgr.getCurRoomCtrl();
    if (!current || isOwner(current) || isSame(current.id, roomId)) next();
    else leaveParty(next, onError);
  }
  private open(param: object, isReplacing = false): void {
    const { visit } = G.roomDetailMgr;
    if (!visit) return;
    visit.open();
    enterSoundOf(visit);
    visit.come();
    // The user is in the party already.
    ke.allowAnywhere();
    const cb = (failure?: unknown) => {
      // Otherwise nothing would lead back to the party.
      if (failure) visit.putAway();
    };
    G.moduleMgr[isReplacing ? 'replace' : 'navigate']('VoiceRoom', { param: { data: visit.room, ...param }, cb });
  }

  /** Only one room can be entered at a time; behind a minimised mini-app, only the one in which the user already is. */
  enterRoom(roomId: Id, options?: unknown): void {
    if (this.entering === G.roomDetailMgr || !ke.mayOpen('VoiceRoom')) return;
    const isBack = isSame(G.roomDetailMgr.getCurRoomCtrl()?.id, roomId);
    const isFree = !G.isMiniAppOpen || (isBack && !!G.isMiniAppFloating);
    if (!isFree) return void ke.MSG.show(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
    this.enter(roomId, isBack, options);
  }
  private enter(roomId: Id, isBack: boolean, options: unknown): void {
    this.entering = G.roomDetailMgr;
    const { taskName, onEntered } = (options ?? {}) as { taskName?: string; onEntered?: () => void };
    const where = { roomId, accountId: G.accCtrl.id };
    const { visit } = G.roomDetailMgr;
    // After a match they have not seen the party yet, and its button needn't come before it.
    if (isBack) visit?.open();
    const giveUp = () => {
      this.entering = undefined;
      if (visit?.page === 'opening') visit.putAway();
    };
    // Until the server is asked to let the user in, the back key cancels.
    let isWanted = true;
    let hideLoading = ke.showLoading('default', () => {
      isWanted = false;
      giveUp();
    });
    const refused: ke.OnError = (error) => {
      if (!isWanted) return ke.quietly(error);
      giveUp();
      hideLoading();
      const code = Number(error.code);
      // Whoever can't come back to their party has left it; a lost connection says nothing about that.
      if (code < ke.NO_ANSWER) endVisit(G.roomDetailMgr.getMb(roomId), { reason: EXIT.own });
      if (!CLOSED.includes(code)) return;
      ke.send('PARTY_UPDATE_PARTIAL_DATA');
      ke.send('PARTY_CLOSED', roomId);
    };
    const entered = () => {
      this.entering = undefined;
      hideLoading();
      this.open({ taskName });
      onEntered?.();
    };
    const enter = () => G.roomDetailMgr.enter(where, entered, refused);
    const move = () => {
      if (this.entering === G.roomDetailMgr) return;
      this.entering = G.roomDetailMgr;
      hideLoading = ke.showLoading();
      this.leaveOthers(enter, refused, roomId);
    };
    const goOn = (checked: SyncData) => {
      if (!isWanted) return;
      hideLoading();
      // The question may stay open.
      this.entering = undefined;
      G.roomDetailMgr.notePlayed(checked);
      if (isBack) move();
      else askPlayer(move);
    };
    G.roomDetailMgr.enterCheck(where, goOn, refused);
  }

  /** A guest of another party stays there until everything is ready for the new one. */
  createRoom({ data: settings }: ke.Emitter<Settings>): void {
    const ask = async (): Promise<void> => {
      if (!(await mayRecord())) return offerMicrophoneForParty();
      if (!settings.partyProtocolIsSelect) return void ke.MSG.show(G.LANG.statement_of_live_broadcast_service);
      if (!settings.partyName?.trim()) return void ke.MSG.show(G.LANG.party_name_fill_in);
      askPlayer(() => {
        const hideLoading = ke.showLoading();
        const create = () => this.create(settings, hideLoading, hideLoading);
        this.leaveOthers(() => void (ke.SYS.isIOS ? create() : ke.setTimeout(create, ANDROID_PAUSE_MS)), hideLoading);
      });
    };
    // The question about the microphone may stay open for long.
    void once('create', ask);
  }
  private create(settings: Partial<Settings>, onOk: () => void, onError: ke.OnError): void {
    const { partyName = '', partyCover, partyBackGround, partyType, type = 1, topPage } = settings;
    const room = {
      accountId: G.accCtrl.id,
      name: partyName,
      countries: G.appInfo.countryCode,
      type,
      cover: partyCover ?? '',
      bg: partyBackGround?.id ?? null,
      gameType: Number(partyType) || TALKING,
    };
    const made = () => {
      onOk();
      void this.keepSettings({ ...room, bg: room.bg ?? undefined, type: room.gameType });
      this.open({ isCreate: true }, !topPage);
    };
    G.roomDetailMgr.createRoom(room, made, onError);
  }

  private get storeKey(): string {
    return `CPartySettingInfo_${G.accCtrl.id}`;
  }
  async lastSettings(): Promise<Settings> {
    return ke.recordFromJson<Settings>(await G.LocalStorage.getItem(this.storeKey));
  }
  /** Stores the settings as defaults for the next party. */
  async keepSettings(given: { name?: string; cover?: string; bg?: Id; type?: number; gameId?: Id }): Promise<void> {
    const last = await this.lastSettings();
    const { name, cover, bg, type, gameId } = given;
    const next = {
      partyName: name || last.partyName || '',
      partyCover: cover || last.partyCover || '',
      partyBackGround: bg ? { id: bg } : (last.partyBackGround ?? { id: null }),
      partyType: type !== undefined && type >= 0 ? type : (last.partyType ?? null),
      gameId: gameId || runningGame.curGameCtrl.data.gameId || undefined,
    };
    await G.LocalStorage.setItem(this.storeKey, JSON.stringify(next));
  }

  // For code outside this repository

  reset(): void {
    this.setData({ isOwner: false, isOnVoiceRoom: false });
  }
  registerListener<Data>(event: string, listener: (data: Data) => void): () => void {
    this.on(event, listener);
    return () => this.off(event, listener);
  }
}

export const partyMgr = new PartyMgr();
/** Opens a party by its id from anywhere in the app. */
export const enterParty: typeof partyMgr.enterRoom = (...where) => partyMgr.enterRoom(...where);
