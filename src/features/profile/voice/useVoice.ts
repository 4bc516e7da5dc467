import { useCallback, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { useData, useListener } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { silenceRoom } from '../../../ui';

const IN_GAME = 4136;
const SECOND_MS = 1000;
const NONE_YET = '对方还没设置语音标签哦~';

export interface Voice {
  isMine: boolean;
  isPlaying: boolean;
  /** Seconds that the clip has, or still has to go. */
  left: number;
  /** The whole clip; 0 without one. */
  length: number;
  /** Where the clip is; nothing without one. */
  source?: string;
  press: () => void;
  stop: () => void;
}

/** The recorded voice of a user, and what a press on it does. `place` is how analytics call the place. */
export function useVoice(account: AccountInfoCtrl, place: string): Voice {
  useData(account, ['voiceSign']);
  const { accountId, voiceSign } = account.data;
  const { voiceUrl, timeLength: length = 0 } = voiceSign ?? {};
  const isMine = String(accountId) === String(G.accCtrl.data.id);
  const [isPlaying, setPlaying] = useState(false);
  const [left, setLeft] = useState(length);
  const unsilence = useRef<() => void>(undefined);

  const stop = useCallback(() => setPlaying(false), []);
  // A room that runs small falls silent for as long as the clip is heard.
  useEffect(() => {
    if (!isPlaying) return;
    G.mediaCtrl.isAudioSignPlaying = true;
    if (G.bizInfoCtrl.data.isFloatVoiceRoom === 1) unsilence.current = silenceRoom();
    return () => {
      unsilence.current?.();
      unsilence.current = undefined;
      G.mediaCtrl.isAudioSignPlaying = false;
    };
  }, [isPlaying]);
  // The clock also ends a clip that never loads.
  useEffect(() => {
    setLeft(length);
    if (!isPlaying) return;
    let seconds = length;
    const clock = setInterval(() => {
      if (seconds <= 0) return stop();
      seconds -= 1;
      setLeft(seconds);
    }, SECOND_MS);
    return () => clearInterval(clock);
  }, [isPlaying, length, stop]);
  useListener(ke.emitter, ['VOICE_SIGN_PLAY'], (isWanted: boolean) => setPlaying(isWanted && !!voiceUrl));

  const press = (): void => {
    if (G.CMiniApp_isOnline) return void ke.MSG.show(IN_GAME);
    if (isMine && G.accCtrl.data.newVoiceSign) return;
    if (isPlaying) return stop();
    if (voiceUrl) {
      G.biCommunity.event('play_voice_signature', { is_oneself: isMine, voice_signature_position: place });
      setPlaying(true);
    } else if (isMine) G.moduleMgr.navigate('ChangeAudio');
    else ke.MSG.show(NONE_YET);
  };
  return { isMine, isPlaying, left, length, source: voiceUrl && `${ke.PROJ.fileHost}/${voiceUrl}`, press, stop };
}

const MINUTE = 60;

/** As 1'5" and 59"; a clip that has just ended reads 1". */
export function clipTime(seconds: number): string {
  if (seconds < MINUTE) return `${seconds || 1}"`;
  return `${Math.floor(seconds / MINUTE)}'${seconds % MINUTE}"`;
}
