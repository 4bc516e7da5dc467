import { G } from '../../../framework';
import { isSame } from '../../../model/ids';
import type { Song } from '../../../model/rooms/music';
import { listenHere, VoiceManager } from '../audio/VoiceManager';
import { PLAY_WAYS, roomVolume } from './RoomMusic';

export const isCurrent = (song: Song): boolean => isSame(song.musicId, G.musicPlayerInfoCtrl.musicId);
/** Whether the song is still being downloaded. */
export const isDownloading = (song: Song): boolean => isSame(song.musicId, G.musicPlayerInfoCtrl.curDownloadMusicId);

/** Another device of the owner may be playing the music: the one in their hand takes it over. */
function takeMusicBack(): void {
  const { visit } = G.roomDetailMgr;
  if (visit) listenHere(visit);
}

export function toggleSong(song: Song): void {
  takeMusicBack();
  VoiceManager.toggle(song);
}
export function playNext(): void {
  takeMusicBack();
  VoiceManager.playNextMusic(G.musicCtrl, 1);
}
export function quitMusic(): void {
  takeMusicBack();
  VoiceManager.quit();
}

export function setVolume(volume: number): void {
  G.musicPlayerInfoCtrl.setData({ volume });
  G.musicCtrl.play({ volume });
}

export const playWayIcon = (): string => PLAY_WAYS[G.musicPlayerInfoCtrl.playType ?? 0] ?? PLAY_WAYS[0];
/** Switches between repeating the list, repeating one song, and shuffle; a second press follows the first at once. */
export function changePlayWay(): void {
  const playType = ((G.musicPlayerInfoCtrl.playType ?? 0) + 1) % PLAY_WAYS.length;
  G.musicPlayerInfoCtrl.setData({ playType });
  G.musicCtrl.play({ roomId: G.roomDetailMgr.getCurRoomCtrl()?.id, playType, volume: roomVolume() });
}
