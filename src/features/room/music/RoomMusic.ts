import { LABELS } from '../../../data/lang/labels';
import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import { isAmong, type MusicCtrl, type Song } from '../../../model/rooms/music';
import { isOffline } from '../../../ui/media/unplayable';
import { AudioEngine } from '../audio/AudioEngine';
import { ENGINE_ACTION, orderOf, type Ready, songEngine } from './songEngine';

/** The player supports one piece at a time, under this id; a new one replaces the last. */
const PLAYER_ID = 12356;
const QUIET = 20;
/** The numbers of the play modes are their positions here. */
export const PLAY_WAYS = ['party_list_loop', 'party_single_cycle', 'party_shuffle_playback'] as const;
export const REPEAT_ONE = 1;
/** "Next" was pressed, or a song was skipped; otherwise the last one has ended. */
const SKIPS = 1;
/** A weak line may be back for the next song. */
const SKIP_MS = 1000;

/** The current piece: one of the owner's songs, the room's own sound, or nothing. */
interface Piece extends Song {
  id?: number;
  path?: string;
  isBackground?: boolean;
}
/**
 * "loading" while the next song is on its way, even if the last one is still heard; "elsewhere" if another device of the
 * owner has the sound.
 */
type MusicState = 'nothing' | 'loading' | 'playing' | 'paused' | 'forbidden' | 'elsewhere';

/** The volume that is set for the room's music. */
export const roomVolume = (): number => G.musicPlayerInfoCtrl.volume ?? QUIET;

/**
 * The music that the owner of a room plays for everybody in it. Only this class decides what is heard, and what the room is
 * told about it.
 */
export class RoomMusic {
  readonly trtcCloud = new AudioEngine();
  /** What the player holds. */
  private held?: Piece;
  /** The song that was chosen last, until it starts. */
  private coming?: Song;
  /** The owner has paused the music before that song could start. */
  private startsPaused = false;
  /** Songs in a row that couldn't be played. */
  private failed: Song[] = [];
  /** None of them could, and the owner hasn't stopped the music. */
  private isStranded = false;
  /** Sends what the room was told last. */
  private latest?: () => void;
  /** The same, if it was lost with the connection. */
  private untold?: () => void;

  /** Another device of the user has the voices, and the music. */
  protected get isElsewhere(): boolean {
    return G.roomDetailMgr?.visit?.absence === 'elsewhere';
  }
  get state(): MusicState {
    if (G.roomDetailMgr?.getCurRoomCtrl()?.isBanMusic) return 'forbidden';
    if (this.isElsewhere) return 'elsewhere';
    if (this.coming) return 'loading';
    if (!this.held) return 'nothing';
    return this.trtcCloud.isPaused ? 'paused' : 'playing';
  }
  private get isAllowed(): boolean {
    return !['forbidden', 'elsewhere'].includes(this.state);
  }
  get currentMusic(): Piece {
    return this.coming ?? this.held ?? {};
  }
  getCurMusicStatus(): boolean {
    return !!this.currentMusic.musicId;
  }

  // What the room is told

  private tell(state?: Parameters<MusicCtrl['play']>[0], done?: () => void): void {
    const roomId = G.roomDetailMgr.getCurRoomCtrl()?.id;
    const send = (): void => {
      this.untold = undefined;
      const failed = ({ code }: ke.NetError): void => {
        if (this.latest === send && Number(code) >= ke.NO_ANSWER) this.untold = send;
        done?.();
      };
      G.musicCtrl.play(state && { ...state, roomId, volume: roomVolume() }, done, failed);
    };
    this.latest = send;
    send();
  }
  /** The buttons follow at once, also without a connection. */
  private tellStatus(playStatus: boolean): void {
    G.musicPlayerInfoCtrl.setData({ playStatus });
    this.tell({ musicId: this.held?.musicId, playStatus });
  }

  // Choosing songs

  /** Pauses or continues the current song; any other one is loaded and replaces it. */
  toggle(song: Song): void {
    const { data: player } = G.musicPlayerInfoCtrl;
    const isCurrent = isSame(song.musicId, player.musicId);
    if (isCurrent && player.playStatus) {
      if (!this.pause()) this.tellStatus(false);
    } else if (isCurrent && this.resumeBackgroundMusic()) this.tellStatus(true);
    else {
      this.failed = [];
      this.startsPaused = false;
      G.musicPlayerInfoCtrl.setData({ curDownloadMusicId: song.musicId });
      this.playWithToken(song);
    }
  }
  /** Returns whether there was any music here. */
  pause(): boolean {
    const isHere = this.pauseBackgroundMusic();
    if (isHere) this.tellStatus(false);
    return isHere;
  }
  /** Downloads the song; it starts when the file is ready. */
  play(song?: Song): void {
    if (!song || !this.isAllowed) return;
    this.coming = song;
    songEngine.callTxMediaAction(ENGINE_ACTION.PRELOADMUSIC, orderOf(song));
  }
  /** Downloading needs a token, which some songs don't have yet. */
  playWithToken(song: Song): void {
    if (!this.isAllowed) return;
    songEngine.cancel();
    if (song.playToken) return this.play(song);
    this.coming = song;
    const { musicId } = song;
    const take = (playToken: string): void => {
      if (this.coming === song) this.play({ ...song, playToken });
    };
    const fail = (error: ke.NetError): void => {
      ke.quietly(error);
      if (this.coming === song) this.skip();
    };
    G.musicCtrl.getPlaytoken({ roomId: G.roomDetailMgr.getCurRoomCtrl()?.id, musicId }, take, fail);
  }
  /** Type 1 means that "next" was pressed; without a type the last song has ended. */
  playNextMusic(songs: MusicCtrl, type?: number): void {
    if (!this.isAllowed) return;
    this.failed = [];
    this.startsPaused = false;
    if (type === undefined) this.drop();
    this.goOn(songs, type);
  }
  private goOn(songs: MusicCtrl, type?: number, without?: readonly Song[]): void {
    songs.switchNext({ type, after: this.coming?.musicId, without }, (next) => {
      // After a press on "next" the list shows which song is on its way.
      if (next && type === SKIPS && !without) G.musicPlayerInfoCtrl.setData({ curDownloadMusicId: next.musicId });
      if (next) return this.playWithToken(next);
      // The last song may still be playing; pressing it again starts it from the beginning.
      this.stopBackgroundMusic();
      ke.MSG.show(G.LANG.not_next_song);
      this.tellStatus(false);
    });
  }

  // What becomes of them

  /** The song's file is ready: plays it, tells the room, and adds it to the recent songs. */
  begin(ready: Ready): void {
    // The owner may have stopped the music during the download.
    if (!this.coming || !this.isAllowed) return;
    const song = this.playBackgroundMusic(ready);
    const roomId = G.roomDetailMgr.getCurRoomCtrl()?.id;
    const state = { ...song, roomId, playStatus: !this.startsPaused, volume: roomVolume() };
    // Without an answer the owner can press the song again.
    this.tell(state, () => this.unmark(song.musicId));
    G.musicCtrl.musicAddPlayHistory(state);
  }
  /** The piece has ended. If the owner has chosen the next one, that is already on its way. */
  complete(): void {
    if (!this.isAllowed) return;
    if (this.coming) this.drop();
    else if (G.musicPlayerInfoCtrl.playType === REPEAT_ONE) this.replayMusic();
    else this.playNextMusic(G.musicCtrl);
  }
  /** The piece has a file that can't be played. */
  break(): void {
    const { held } = this;
    this.drop();
    if (held?.isBackground) ke.MSG.show(LABELS.unplayable);
    // The owner may have chosen the next one already.
    if (held?.isBackground || this.coming) return;
    this.coming = held;
    this.skip();
  }
  /** Songs that can't follow a failed one: others that have failed, and the one that is still heard. */
  private get ruledOut(): Song[] {
    return this.held ? [...this.failed, this.held] : this.failed;
  }
  /** The song on its way can't be played: the next one follows, unless all besides the current one have failed. */
  skip(): void {
    const { coming } = this;
    if (!coming || !this.isAllowed) return;
    this.failed.push(coming);
    const isLast = G.musicCtrl.collectList().every((song) => isAmong(this.ruledOut, song));
    // Whoever has pressed a song would otherwise wonder why another one plays.
    const isChosen = isSame(coming.musicId, G.musicPlayerInfoCtrl.curDownloadMusicId);
    if (isLast || isChosen) ke.MSG.show(isOffline() ? G.LANG.net_weak_retry : LABELS.unplayable);
    this.unmark(coming.musicId);
    if (!isLast) {
      ke.setTimeout(() => {
        if (this.coming === coming) this.goOn(G.musicCtrl, SKIPS, this.ruledOut);
      }, SKIP_MS);
      return;
    }
    this.coming = undefined;
    // The last song may still be playing.
    if (this.held) return;
    this.stopBackgroundMusic();
    // Also if the room is only just hearing that the song has begun.
    this.tellStatus(false);
    this.isStranded = !this.startsPaused;
  }
  /** A song that was taken out of the list while it was on its way doesn't start. */
  forgo(musicId?: Id): void {
    if (!this.coming || !isSame(this.coming.musicId, musicId)) return;
    songEngine.cancel();
    this.unmark(musicId);
    this.coming = undefined;
    // Between two songs another one has to follow.
    if (!this.held && G.musicPlayerInfoCtrl.playStatus) this.goOn(G.musicCtrl, SKIPS);
  }
  private unmark(musicId?: Id): void {
    const { musicPlayerInfoCtrl: player } = G;
    // After a logout there is none.
    if (isSame(player?.curDownloadMusicId, musicId)) player.setData({ curDownloadMusicId: undefined });
  }

  /** Continues the room's song after the owner's app was restarted, or after another device of theirs has played it. */
  playOn(): void {
    const { data: player } = G.musicPlayerInfoCtrl;
    if (this.getCurMusicStatus()) this.correct();
    else if (player.playStatus && player.musicId) {
      this.startsPaused = false;
      this.playWithToken(player);
    }
  }
  /** While the owner's phone was away, the server may have told everybody that the music is paused. */
  private correct(): void {
    const { state } = this;
    if (this.untold) this.untold();
    else if (state === 'playing' && this.held?.musicId && !G.musicPlayerInfoCtrl.playStatus) this.tellStatus(true);
  }
  /** After a lost connection, in which no song could follow the last one. */
  playOnAfterSilence(songs: MusicCtrl): void {
    if (!this.isAllowed) return;
    if (this.isStranded) this.playNextMusic(songs);
    else if (this.untold) this.untold();
    else this.playOn();
  }

  /** Stops the music, which the room still knows: pressing the song starts it again. */
  end(): void {
    const hadMusic = this.stopBackgroundMusic();
    if (hadMusic || G.musicPlayerInfoCtrl.playStatus) this.tellStatus(false);
  }
  /** Stops the music for everybody. */
  quit(): void {
    this.stopBackgroundMusic();
    G.musicPlayerInfoCtrl.setData({ musicId: undefined });
    this.tell();
  }

  // The player

  private start(piece: Piece, path: string, isLooped: boolean): Piece {
    songEngine.cancel();
    this.coming = undefined;
    this.isStranded = false;
    this.held = { ...piece, id: PLAYER_ID, path };
    this.trtcCloud.startPlayMusic(path, isLooped, roomVolume(), !isLooped && this.startsPaused);
    return this.held;
  }
  /** What has ended can't be resumed. */
  private drop(): void {
    this.held = undefined;
    this.trtcCloud.stopPlayMusic();
  }
  playBackgroundMusic({ musicUri = '' }: Ready): Piece {
    return this.start(this.currentMusic, musicUri, false);
  }
  startPlayBgMusic(path: string): void {
    this.start({ isBackground: true }, path, true);
  }
  replayMusic(): void {
    const { held } = this;
    if (held?.path) this.start(held, held.path, false);
  }

  /**
   * These return whether there was any music, so that nothing is announced otherwise. It may be the last song, while the
   * next one is being downloaded, which then starts as the owner has left it.
   */
  pauseBackgroundMusic(): boolean {
    this.startsPaused = true;
    this.isStranded = false;
    this.trtcCloud.pausePlayMusic();
    return this.hasMusic;
  }
  resumeBackgroundMusic(): boolean {
    this.startsPaused = false;
    this.trtcCloud.resumePlayMusic();
    return this.hasMusic;
  }
  stopBackgroundMusic(): boolean {
    const { hasMusic } = this;
    songEngine.cancel();
    this.unmark(this.coming?.musicId);
    this.coming = undefined;
    this.isStranded = false;
    this.untold = undefined;
    this.latest = undefined;
    this.drop();
    return hasMusic;
  }
  private get hasMusic(): boolean {
    return !!this.held || !!this.coming;
  }
  setAllMusicVolume(volume: number): void {
    this.trtcCloud.setAllMusicVolume(volume);
  }
}
