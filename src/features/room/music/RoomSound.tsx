import { type ReactNode, useEffect } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useHear, useListener } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { LABELS } from '../../../ui';
import { VoiceManager } from '../audio/VoiceManager';
import { isOwner } from '../roles';
import { currentRoomId, REPEAT_ONE, sendPlayStatus } from './controls';
import { roomVolume } from './RoomMusic';
import { type Ready, songEngine } from './songEngine';

const { PARTY_MUSIC_BAN } = CFG_ID.c_msgCode;
/** Commands for the room's own sound. */
const ROOM_SOUND = { pause: 0, start: 1, stop: 2 };

/** The song's file is ready: plays it, tells the room, and adds it to the recent songs. */
function start(ready: Ready): void {
  const roomId = currentRoomId();
  // The owner may have stopped the music during the download.
  if (!roomId || !VoiceManager.getCurMusicStatus()) return;
  const song = VoiceManager.playBackgroundMusic(ready);
  const state = { ...song, roomId, playStatus: true, volume: roomVolume() };
  // Without an answer the owner can press the song again.
  const release = () => G.musicPlayerInfoCtrl.setData({ curDownloadMusicId: undefined });
  G.musicCtrl.play(state, release, release);
  G.musicCtrl.musicAddPlayHistory(state);
}

function playOn(): void {
  if (G.musicPlayerInfoCtrl.playType === REPEAT_ONE) VoiceManager.replayMusic();
  else VoiceManager.playNextMusic(G.musicCtrl);
}

/** Removes a song that can't be played; pressing it again retries. */
function giveUp(): void {
  const { isBackground } = VoiceManager.currentMusic;
  VoiceManager.stopBackgroundMusic();
  if (!isBackground) sendPlayStatus(false);
  ke.MSG.show(LABELS.unplayable);
}

/** Closes all music controls and stops the owner's song, as music is forbidden; `isTold` shows the owner why. */
function obeyBan(isTold: boolean): void {
  const room = G.roomDetailMgr.getCurRoomCtrl();
  if (!room) return;
  G.modal.close();
  if (!isOwner(room)) return;
  if (isTold) ke.MSG.show(PARTY_MUSIC_BAN);
  if (VoiceManager.stopBackgroundMusic()) sendPlayStatus(false);
  G.musicPlayerInfoCtrl.setData({ musicId: undefined });
}

/** Plays the current room's music, also while the room is minimised. */
export function RoomSound(): ReactNode {
  useEffect(() => {
    songEngine.listner_YSD_CallBack();
    const ends = VoiceManager.registerListener((event) => {
      if (event === 'onMusicObserverComplete') playOn();
      if (event === 'onMusicFailed') giveUp();
    });
    return () => ends.remove();
  }, []);
  useHear({
    TXMEDIA_RESULT: start,
    // Allows choosing a song again after its download has failed.
    failedPlayNext: () => G.musicPlayerInfoCtrl.setData({ curDownloadMusicId: undefined }),
  });
  const room = G.roomDetailMgr?.getCurRoomCtrl();
  useHear({
    WS_RECOONTED: () => {
      // Another device of the owner may be playing the music.
      const isHere = VoiceManager.absence !== 'elsewhere';
      if (room && isOwner(room) && isHere) VoiceManager.playOnAfterSilence(G.musicCtrl);
    },
    EMIT_PARTY_MUSIC_SWITCH: ({ isBanMusic }) => {
      room?.setData({ isBanMusic: Number(isBanMusic) });
      if (isBanMusic) obeyBan(true);
    },
    GET_MUSIC_STATUS: () => {
      const check = () => room?.isBanMusic && obeyBan(!!G.musicPlayerInfoCtrl.playStatus);
      room?.refreshRoomInfo({ roomId: room.id }, check, ke.quietly);
    },
  });
  useListener(room, ['bgmEnabled'], () => {
    // Everybody else hears the music from the owner's phone.
    if (!room || !isOwner(room)) return;
    const { bgmEnabled, bgm = '' } = room.data;
    if (isSame(bgmEnabled, ROOM_SOUND.pause)) VoiceManager.pauseBackgroundMusic();
    else if (isSame(bgmEnabled, ROOM_SOUND.start))
      VoiceManager.startPlayBgMusic(G.ImagePathUtil.getRealVideoPath(bgm) ?? '');
    else if (isSame(bgmEnabled, ROOM_SOUND.stop)) VoiceManager.stopBackgroundMusic();
    else VoiceManager.resumeBackgroundMusic();
  });
  return null;
}
