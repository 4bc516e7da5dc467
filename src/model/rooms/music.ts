import type { RecordOf, SyncData } from '../../data/records';
import { MUSIC, SONG_ACTIONS, SONG_LISTS } from '../../data/requests/music';
import { G, ke } from '../../framework';
import { isOwnId } from '../account/own';
import { type Id, isSame } from '../ids';
import { recordCtrl } from '../recordClass';
import { syncCtrlMap } from '../syncCtrlMap';

export type Song = RecordOf<'IMusicInfo'>;
type Player = RecordOf<'IMusicPlayerInfo'>;

const MODE = { list: 0, single: 1 };
export const isAmong = (songs: readonly Song[], { musicId }: Song): boolean =>
  songs.some((song) => isSame(song.musicId, musicId));
const isRemoval = ({ isDelete }: { isDelete?: number }): boolean => isDelete === 1;

export class MusicInfoCtrl extends recordCtrl('IMusicInfo') {
  static __className = 'G.MusicInfoCtrl';
}

/** The song that plays in the room, as reported by the owner's phone. */
export class MusicPlayerInfoCtrl extends recordCtrl('IMusicPlayerInfo') {
  static __className = 'G.MusicPlayerInfoCtrl';
  override setData(state?: Player | null): boolean {
    if (state?.isRemove !== 1) return super.setData(state);
    // The owner may have started another song since.
    if ('musicId' in ke.withoutOld(this, { musicId: undefined })) this.clearData();
    return true;
  }
  override clearData(): void {
    // Late answers from before don't bring the song back.
    ke.withoutOld(this, this.data);
    super.clearData();
  }
}

const currentRoom = (): Id | undefined => G.roomDetailMgr.getCurRoomCtrl()?.id;

/** The owner's song list for the room, and the song to play next. */
export class MusicCtrl extends recordCtrl('IMusic', MUSIC) {
  static __className = 'G.MusicCtrl';
  private songs!: Song[];
  /** The room of these songs; songs of other rooms are not loaded. */
  private songsOf?: Id;
  private songCtrls!: Record<string, MusicInfoCtrl>;

  override ctor_b(): void {
    super.ctor_b();
    this.songs = [];
    this.songCtrls = {};
  }

  collectList(): readonly Song[] {
    return this.data.musicList ?? [];
  }
  collectRandomList(): Song[] {
    return this.toRandom([...this.collectList()]);
  }
  /** Shuffles the list in place. */
  toRandom<Item>(list: Item[]): Item[] {
    for (let last = list.length - 1; last > 0; last--) {
      const other = Math.floor(Math.random() * (last + 1));
      [list[last], list[other]] = [list[other]!, list[last]!];
    }
    return list;
  }
  /** Whether the room's list contains the song; undefined while the list isn't loaded. */
  isCollected({ roomId, musicId }: Song): boolean | undefined {
    return ke.OBJ.isEmpty(this.songCtrls) ? undefined : `${roomId}-${musicId}` in this.songCtrls;
  }
  override clearData(): void {
    super.clearData();
    this.songs = [];
    this.songsOf = undefined;
    this.songCtrls = {};
    G.musicPlayerInfoCtrl.clearData();
  }

  /** Stores the songs as the room's list. */
  private keep(songs: Song[], roomId: Id | undefined): void {
    this.songs = songs;
    this.songsOf = roomId;
    this.songCtrls = {};
    this.syncMusicInfo(songs);
    // Also if it results from a late answer, this is the newest list.
    ke.applyVersion(undefined, () => this.setData({ roomId, musicList: songs, count: songs.length }));
  }
  /** Each song has its own controller, for components that show just that one. */
  syncMusicInfo(songs: readonly Song[]): void {
    const map = Object.fromEntries(songs.map((song) => [`${song.roomId}-${song.musicId}`, { ...song }]));
    syncCtrlMap(this, this.songCtrls, MusicInfoCtrl, { map }, 'map');
  }

  receiveList(given: { roomId?: Id }, onOk?: () => void, onError?: ke.OnError): void {
    const params = { ...given, roomId: given.roomId ?? currentRoom() };
    const take = () => {
      this.keep([...this.collectList()], params.roomId);
      onOk?.();
    };
    this.ask(SONG_LISTS.collected, params, take, onError);
  }
  /** Loads the list when the owner returns to a room where music plays. */
  checkPlayList(): void {
    const room = G.roomDetailMgr.getCurRoomCtrl();
    const isOwner = room && isOwnId(room.ownerId);
    if (isOwner && !this.data.musicList && G.musicPlayerInfoCtrl.musicId) this.receiveList({ roomId: room.id });
  }

  /** Adds a song to the list, or removes it with `isDelete` 1. The list has to be loaded first. */
  musicCollect(given: Song & { isDelete?: number; type?: number }, onOk?: () => void, onError?: ke.OnError): void {
    const song = { ...given, roomId: given.roomId ?? currentRoom() };
    const change = (): void => this.change(song, onOk, onError);
    if (isSame(this.songsOf, song.roomId)) change();
    else this.receiveList({ roomId: song.roomId }, change, onError);
  }
  private change(song: Song & { isDelete?: number }, onOk?: () => void, onError?: ke.OnError): void {
    const changed = (): void => {
      this.setPreviousMusicId(song);
      const others = this.songs.filter(({ musicId }) => !isSame(musicId, song.musicId));
      const isNew = others.length === this.songs.length;
      // A list that was loaded meanwhile may say otherwise.
      for (const list of [G.musicPlayHistMgr, G.musicRecMgr, G.musicSearchMgr])
        list.setMusicColleStatus(song.musicId, Number(!isRemoval(song)));
      if (isRemoval(song)) this.keep(others, song.roomId);
      else this.keep(isNew ? [{ ...song, isAdded: 1 }, ...this.songs] : this.songs, song.roomId);
      onOk?.();
    };
    this.ask(SONG_ACTIONS.collect, song, changed, onError);
  }
  /** If the playing song is removed, playback continues after the song before it. */
  setPreviousMusicId(change: { musicId?: Id; isDelete?: number }): void {
    const at = this.songs.findIndex(({ musicId }) => isSame(musicId, change.musicId));
    const isPlaying = isSame(G.musicPlayerInfoCtrl.musicId, change.musicId);
    this.setData({ previousMusicId: isRemoval(change) && isPlaying ? this.songs[at - 1]?.musicId : undefined });
  }
  initPreviousMusicId(): void {
    this.setData({ previousMusicId: undefined });
  }

  /** Requests the temporary token that is needed to play a song. Without it, the song no longer counts as loading. */
  getPlaytoken(
    song: { roomId?: Id; musicId?: Id },
    done: (token: string) => void,
    onError: ke.OnError = () => {},
  ): void {
    const fail: ke.OnError = (error) => {
      onError(error);
      const { musicPlayerInfoCtrl: player } = G;
      if (isSame(player.curDownloadMusicId, song.musicId)) player.setData({ curDownloadMusicId: undefined });
    };
    const take = ({ music }: SyncData) => {
      const [fresh] = music?.musicList ?? [];
      if (fresh) {
        G.musicPlayHistMgr.setMusicPlayToken({ musicId: song.musicId, playToken: fresh.playToken });
        // The reply has replaced the list by this one song.
        const songs = this.songs.map((known) => (isSame(known.musicId, fresh.musicId) ? fresh : known));
        this.songs = songs;
        this.setData({ roomId: song.roomId, musicList: songs, count: songs.length });
      }
      done(fresh?.playToken ?? '');
    };
    this.findPlayToken(song, take, fail);
  }
  musicAddPlayHistory(given: Song & Player, done?: () => void): void {
    const song = { ...given, roomId: given.roomId ?? currentRoom() };
    this.ask(SONG_ACTIONS.play, song, done);
  }

  /** Tells everybody in the room what plays; without a state the player is removed. */
  play(state?: Player | null, done?: () => void, onError?: ke.OnError): void {
    const roomId = state?.roomId ?? currentRoom();
    this.initPreviousMusicId();
    if (!state || ke.OBJ.isEmpty(state)) {
      this.sendMessage({ roomId, isRemove: 1 }, done, onError);
      return;
    }
    const { musicId, playType, volume, orderNum } = state;
    const playStatus = state.playStatus ?? G.musicPlayerInfoCtrl.playStatus === true;
    this.sendMessage({ musicId, roomId, playStatus, playType, volume, orderNum }, done, onError);
  }

  /**
   * The song to play next, according to the owner's play mode; type 1 means that "next" was pressed. `after` is a song that
   * was on its way, instead of the one that the room knows; `without` are those that can't be played.
   */
  switchNext(
    { type, after, without = [] }: { type?: number; after?: Id; without?: readonly Song[] },
    done: (song: Song | Player | null) => void,
  ): void {
    const { data: player } = G.musicPlayerInfoCtrl;
    const mode = player.playType ?? MODE.list;
    if (mode === MODE.single && type !== 1) {
      done(player.musicId ? player : null);
      return;
    }
    const songs = mode === MODE.list || mode === MODE.single ? this.collectList() : this.collectRandomList();
    const previousMusicId = after ?? this.data.previousMusicId ?? player.musicId;
    this.initPreviousMusicId();
    const next = songs.findIndex(({ musicId }) => isSame(musicId, previousMusicId)) + 1;
    const left = [...songs.slice(next), ...songs.slice(0, next)].filter((song) => !isAmong(without, song));
    // The current song comes again only if there is no other.
    done(left.find(({ musicId }) => !isSame(musicId, player.musicId)) ?? left[0] ?? null);
  }

  // For code outside this repository

  getMusicInfo(musicId: Id): MusicInfoCtrl | undefined {
    return this.songCtrls[`${this.roomId}-${musicId}`];
  }
}
