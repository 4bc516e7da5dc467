import { G, ke } from '../../../framework';
import type { MusicCtrl, Song } from '../../../model/rooms/music';
import { AudioEngine } from '../audio/AudioEngine';
import { ENGINE_ACTION, orderOf, type Ready, songEngine } from './songEngine';

/** The player knows one piece at a time, by this number: the next takes the place of the last. */
const PLAYER_ID = 12356;
const QUIET = 20;

/** What is on: one of the owner's songs, the sound that belongs to the room, or nothing. */
interface Piece extends Song {
  id?: number;
  path?: string;
  isBackground?: boolean;
}
/** As loud as the room wants its music. */
export const roomVolume = (): number => G.musicPlayerInfoCtrl.volume ?? QUIET;

/** The music that the owner of a room plays to everybody in it. */
export class RoomMusic {
  readonly trtcCloud = new AudioEngine();
  currentMusic: Piece = {};

  private get isLoaded(): boolean {
    return !!this.currentMusic.id;
  }
  private start(piece: Piece, path: string, isLooped: boolean): Piece {
    this.currentMusic = { ...piece, id: PLAYER_ID, path };
    this.trtcCloud.startPlayMusic(path, isLooped, roomVolume());
    return this.currentMusic;
  }

  /** Has the engine fetch the song; it starts once its file is there. */
  play(song?: Song): void {
    if (!song) return;
    this.currentMusic = { ...song };
    songEngine.callTxMediaAction(ENGINE_ACTION.PRELOADMUSIC, orderOf(song));
  }
  /** A song can only be fetched with a token, which some come without. */
  playWithToken(song: Song): void {
    if (song.playToken) return this.play(song);
    const { musicId } = song;
    G.musicCtrl.getPlaytoken({ roomId: G.roomDetailMgr.getCurRoomCtrl()?.id, musicId }, (playToken) =>
      this.play({ ...song, playToken }),
    );
  }
  /** Type 1 is a press on "next"; without a type the last song has come to its end. */
  playNextMusic(songs: MusicCtrl, type?: number): void {
    songs.switchNext({ type }, (next) => {
      if (next) return this.playWithToken(next);
      // The last one may still sound; another press plays it from its beginning.
      this.stopBackgroundMusic();
      ke.MSG.show(G.LANG.not_next_song);
      songs.play({ playStatus: false, volume: roomVolume() });
    });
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

  /** These three tell whether there was something to stop, so that nobody hears of what did not happen. */
  pauseBackgroundMusic(): boolean {
    this.trtcCloud.pausePlayMusic();
    return this.isLoaded;
  }
  resumeBackgroundMusic(): boolean {
    this.trtcCloud.resumePlayMusic();
    return this.isLoaded;
  }
  stopBackgroundMusic(): boolean {
    const wasLoaded = this.isLoaded;
    this.currentMusic = {};
    this.trtcCloud.stopPlayMusic();
    return wasLoaded;
  }
  setAllMusicVolume(volume: number): void {
    this.trtcCloud.setAllMusicVolume(volume);
  }
}
