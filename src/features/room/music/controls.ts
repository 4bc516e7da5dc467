import { G } from '../../../framework';
import { isSame } from '../../../model/ids';
import type { Song } from '../../../model/rooms/music';
import { VoiceManager } from '../audio/VoiceManager';
import { roomVolume } from './RoomMusic';

export const isCurrent = (song: Song): boolean => isSame(song.musicId, G.musicPlayerInfoCtrl.musicId);
/** Whether the song is still being downloaded. */
export const isDownloading = (song: Song): boolean => isSame(song.musicId, G.musicPlayerInfoCtrl.curDownloadMusicId);

export const currentRoomId = (): string | number | undefined => G.roomDetailMgr.getCurRoomCtrl()?.id;

/** Tells the room whether music is playing, without changing anything else. */
export const sendPlayStatus = (playStatus: boolean): void =>
  G.musicCtrl.play({ roomId: currentRoomId(), playStatus, volume: roomVolume() });

/** Pauses or resumes the current song; any other song is downloaded and replaces it. */
export function toggleSong(song: Song): void {
  const player = G.musicPlayerInfoCtrl;
  if (isCurrent(song)) {
    const isPlaying = !!player.playStatus;
    const isDone = isPlaying ? VoiceManager.pauseBackgroundMusic() : VoiceManager.resumeBackgroundMusic();
    if (isDone) return sendPlayStatus(!isPlaying);
  }
  player.setData({ curDownloadMusicId: song.musicId });
  VoiceManager.playWithToken(song);
}

export const playNext = (): void => VoiceManager.playNextMusic(G.musicCtrl, 1);

export function setVolume(volume: number): void {
  VoiceManager.setAllMusicVolume(volume);
  G.musicPlayerInfoCtrl.setData({ volume });
  G.musicCtrl.play({ volume });
}

/** The numbers of the play modes are their positions here. */
const PLAY_WAYS = ['party_list_loop', 'party_single_cycle', 'party_shuffle_playback'] as const;
export const REPEAT_ONE = 1;
export const playWayIcon = (): string => PLAY_WAYS[G.musicPlayerInfoCtrl.playType ?? 0] ?? PLAY_WAYS[0];
/** Switches between repeating the list, repeating one song, and shuffle. */
export const changePlayWay = (): void =>
  G.musicCtrl.play({
    roomId: currentRoomId(),
    playType: ((G.musicPlayerInfoCtrl.playType ?? 0) + 1) % PLAY_WAYS.length,
    volume: roomVolume(),
  });

/** Stops the music for everybody. */
export function quitMusic(): void {
  VoiceManager.stopBackgroundMusic();
  G.musicCtrl.play();
}
