import { type ReactNode, useEffect } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useHear, useListener } from '../../../framework/rx';
import { isSame } from '../../../model/ids';
import { isOwner } from '../../../model/rooms/roles';
import { modal } from '../../../ui/panels/modal';
import { VoiceManager } from '../audio/VoiceManager';
import { roomVolume } from './RoomMusic';
import { songEngine } from './songEngine';

const { PARTY_MUSIC_BAN } = CFG_ID.c_msgCode;
/** Commands for the room's own sound. */
const ROOM_SOUND = { pause: 0, start: 1, stop: 2 };

/** Closes all music controls and stops the owner's song, as music is forbidden; `isTold` shows the owner why. */
function obeyBan(isTold: boolean): void {
  const room = G.roomDetailMgr.getCurRoomCtrl();
  if (!room) return;
  modal.close();
  if (!isOwner(room)) return;
  if (isTold) ke.MSG.show(PARTY_MUSIC_BAN);
  VoiceManager.end();
  G.musicPlayerInfoCtrl.setData({ musicId: undefined });
}

/** Plays the current room's music, also while the room is minimised. */
export function RoomSound(): ReactNode {
  useEffect(() => {
    songEngine.listner_YSD_CallBack();
    const ends = VoiceManager.registerListener((event) => {
      if (event === 'onMusicObserverComplete') VoiceManager.complete();
      if (event === 'onMusicFailed') VoiceManager.break();
    });
    return () => ends.remove();
  }, []);
  useHear({
    TXMEDIA_RESULT: (ready) => VoiceManager.begin(ready),
    failedPlayNext: () => VoiceManager.skip(),
  });
  const room = G.roomDetailMgr?.getCurRoomCtrl();
  useHear({
    WS_RECOONTED: () => {
      if (room && isOwner(room)) VoiceManager.playOnAfterSilence(G.musicCtrl);
    },
    EMIT_PARTY_MUSIC_SWITCH: ({ isBanMusic }) => {
      room?.setData({ isBanMusic: Number(isBanMusic) });
      if (isBanMusic) obeyBan(true);
    },
    GET_MUSIC_STATUS: () => {
      const wasBanned = !!room?.isBanMusic;
      const check = (): void => {
        if (!room?.isBanMusic) return;
        const isPlaying = !!G.musicPlayerInfoCtrl.playStatus;
        // Otherwise each return to the app would close what the user has open.
        if (!wasBanned || (isPlaying && isOwner(room))) obeyBan(isPlaying);
      };
      room?.refreshRoomInfo({ roomId: room.id }, check, ke.quietly);
    },
  });
  // The owner may change it on another device than the one that plays.
  useListener(G.musicPlayerInfoCtrl, ['volume'], () => VoiceManager.setAllMusicVolume(roomVolume()));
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
