import { G } from '../../../framework';
import { isSame } from '../../../model/ids';
import type { Song } from '../../../model/rooms/music';
import { VoiceManager } from '../audio/VoiceManager';
import { roomVolume } from './RoomMusic';

export const isCurrent = (song: Song): boolean => isSame(song.musicId, G.musicPlayerInfoCtrl.musicId);
/** Its file is still being fetched. */
export const isOnItsWay = (song: Song): boolean => isSame(song.musicId, G.musicPlayerInfoCtrl.curDownloadMusicId);

export const currentRoomId = (): string | number | undefined => G.roomDetailMgr.getCurRoomCtrl()?.id;

/** Says in the room whether music plays; what else is known of it stays. */
export const tellPlaying = (playStatus: boolean): void =>
  G.musicCtrl.play({ roomId: currentRoomId(), playStatus, volume: roomVolume() });

/** Pauses or resumes the song that is on; any other is fetched and takes its place. */
export function toggleSong(song: Song): void {
  const player = G.musicPlayerInfoCtrl;
  if (isCurrent(song)) {
    const isPlaying = !!player.playStatus;
    const isDone = isPlaying ? VoiceManager.pauseBackgroundMusic() : VoiceManager.resumeBackgroundMusic();
    if (isDone) return tellPlaying(!isPlaying);
  }
  player.setData({ curDownloadMusicId: song.musicId });
  VoiceManager.playWithToken(song);
}

/** The owner's app was started anew while the room's music went on. */
export function playOnAfterStart(): void {
  const { data: player } = G.musicPlayerInfoCtrl;
  if (!player.playStatus || VoiceManager.getCurMusicStatus()) return;
  VoiceManager.playWithToken(player);
  VoiceManager.setAllMusicVolume(roomVolume());
}

export const playNext = (): void => VoiceManager.playNextMusic(G.musicCtrl, 1);

export function setVolume(volume: number): void {
  VoiceManager.setAllMusicVolume(volume);
  G.musicCtrl.play({ volume });
}

const PLAY_WAYS = ['party_list_loop', 'party_single_cycle', 'party_shuffle_playback'] as const;
export const playWayIcon = (): string => PLAY_WAYS[G.musicPlayerInfoCtrl.playType ?? 0] ?? PLAY_WAYS[0];
/** The list again and again, one song again and again, or any. */
export const changePlayWay = (): void =>
  G.musicCtrl.play({
    roomId: currentRoomId(),
    playType: ((G.musicPlayerInfoCtrl.playType ?? 0) + 1) % PLAY_WAYS.length,
    volume: roomVolume(),
  });

/** Ends the music for everybody. */
export function quitMusic(): void {
  VoiceManager.stopBackgroundMusic();
  G.musicCtrl.play();
}
