import { G, ke } from '../../../framework';
import type { MusicCtrl, Song } from '../../../model/rooms/music';
import { AudioEngine } from '../audio/AudioEngine';
import { ENGINE_ACTION, orderOf, type Ready, songEngine } from './songEngine';

/** The player supports one piece at a time, under this id; a new one replaces the last. */
const PLAYER_ID = 12356;
const QUIET = 20;

/** The current piece: one of the owner's songs, the room's own sound, or nothing. */
interface Piece extends Song {
  id?: number;
  path?: string;
  isBackground?: boolean;
}
/** The volume that is set for the room's music. */
export const roomVolume = (): number => G.musicPlayerInfoCtrl.volume ?? QUIET;

/** The music that the owner of a room plays for everybody in it. */
export class RoomMusic {
  readonly trtcCloud = new AudioEngine();
  currentMusic: Piece = {};
  /** The song that was chosen last; while its token is being requested, the one before it goes on. */
  private chosen?: Song;

  private start(piece: Piece, path: string, isLooped: boolean): Piece {
    this.currentMusic = { ...piece, id: PLAYER_ID, path };
    this.trtcCloud.startPlayMusic(path, isLooped, roomVolume());
    return this.currentMusic;
  }

  /** Downloads the song; it starts when the file is ready. */
  play(song?: Song): void {
    if (!song) return;
    this.currentMusic = { ...song };
    songEngine.callTxMediaAction(ENGINE_ACTION.PRELOADMUSIC, orderOf(song));
  }
  /** Downloading needs a token, which some songs don't have yet. */
  playWithToken(song: Song): void {
    this.chosen = song;
    if (song.playToken) return this.play(song);
    const { musicId } = song;
    G.musicCtrl.getPlaytoken({ roomId: G.roomDetailMgr.getCurRoomCtrl()?.id, musicId }, (playToken) => {
      if (this.chosen === song) this.play({ ...song, playToken });
    });
  }
  /** Type 1 means that "next" was pressed; without a type the last song has ended. */
  playNextMusic(songs: MusicCtrl, type?: number): void {
    // It can't be resumed, not even if the next one never arrives.
    if (type === undefined) this.stopBackgroundMusic();
    songs.switchNext({ type }, (next) => {
      if (next) return this.playWithToken(next);
      // The last song may still be playing; pressing it again starts it from the beginning.
      this.stopBackgroundMusic();
      ke.MSG.show(G.LANG.not_next_song);
      songs.play({ playStatus: false, volume: roomVolume() });
    });
  }
  /** Continues the room's song after the owner's app was restarted, or after another device of theirs has played it. */
  playOn(): void {
    const { data: player } = G.musicPlayerInfoCtrl;
    if (!player.playStatus || this.getCurMusicStatus()) return;
    this.playWithToken(player);
    this.setAllMusicVolume(roomVolume());
  }
  /** A song that ended without a connection, or whose successor couldn't be downloaded, has left the room silent. */
  playOnAfterSilence(songs: MusicCtrl): void {
    const isSilent = !this.getCurMusicStatus() || (songEngine.hasFailed && !this.trtcCloud.hasMusic);
    if (G.musicPlayerInfoCtrl.playStatus && isSilent) this.playNextMusic(songs);
  }

  playBackgroundMusic({ musicUri = '' }: Ready): Piece {
    return this.start(this.currentMusic, musicUri, false);
  }
  startPlayBgMusic(path: string): void {
    this.start({ isBackground: true }, path, true);
  }
  replayMusic(): void {
    const { path } = this.currentMusic;
    if (path) this.start(this.currentMusic, path, false);
  }
  getCurMusicStatus(): boolean {
    return !!this.currentMusic.musicId;
  }

  /**
   * These three return whether anything was playing, so that nothing is announced otherwise. It may be the last song, while
   * the next one is being downloaded.
   */
  pauseBackgroundMusic(): boolean {
    this.trtcCloud.pausePlayMusic();
    return this.trtcCloud.hasMusic;
  }
  resumeBackgroundMusic(): boolean {
    this.trtcCloud.resumePlayMusic();
    return this.trtcCloud.hasMusic;
  }
  stopBackgroundMusic(): boolean {
    const hadMusic = this.trtcCloud.hasMusic;
    this.chosen = undefined;
    this.currentMusic = {};
    this.trtcCloud.stopPlayMusic();
    return hadMusic;
  }
  setAllMusicVolume(volume: number): void {
    this.trtcCloud.setAllMusicVolume(volume);
  }
}
