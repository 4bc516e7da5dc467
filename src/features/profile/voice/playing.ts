import { useEffect, useState } from 'react';
import { SECOND_MS } from '../../../data/durations';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model';
import { mediaCtrl } from '../../../ui/media/otherPlayback';
import { useAudioFocus } from '../../../ui/media/useAudioFocus';
import { useInFront } from '../../../ui/motion/useInFront';

export interface VoiceState {
  state: 'stop' | 'playing';
}
type Playing = ke.Emitter<VoiceState>;

const NONE_YET = '对方还没设置语音标签哦~';
/** The names of the pages in the statistics. */
const PLACES = { person: '个人主页', chat_user_card: '私聊信息卡片' } as const;

/** Stops the recording when another page opens or another sound begins, and mutes what is heard elsewhere. */
export function useExclusivePlayback(playing: Playing): void {
  useData(playing, ['state']);
  const isInFront = useInFront();
  useEffect(() => {
    if (!isInFront) playing.setData({ state: 'stop' });
  }, [isInFront, playing]);
  const isPlaying = playing.data.state === 'playing';
  useAudioFocus(isPlaying, () => playing.setData({ state: 'stop' }), false);
  useEffect(() => {
    if (!isPlaying) return;
    mediaCtrl.isAudioSignPlaying = true;
    return () => {
      mediaCtrl.isAudioSignPlaying = false;
    };
  }, [isPlaying]);
}

/**
 * The length of a recording, or the remaining seconds during playback. The timer also ends a recording that fails to
 * load.
 */
export function useTimeLeft(account: AccountInfoCtrl, playing: Playing) {
  useData(account, ['voiceSign']);
  useData(playing, ['state']);
  const length = account.data.voiceSign?.timeLength ?? 0;
  const isPlaying = playing.data.state === 'playing';
  const [left, setLeft] = useState(length);
  useEffect(() => {
    setLeft(length);
    if (!isPlaying) return;
    let seconds = length;
    const clock = setInterval(() => {
      if (seconds <= 0) return playing.setData({ state: 'stop' });
      seconds -= 1;
      setLeft(seconds);
    }, SECOND_MS);
    return () => clearInterval(clock);
  }, [isPlaying, length, playing]);
  return { left, length, isPlaying };
}

/** Plays or stops the recording; users without one can record it. */
export function pressVoice(
  account: AccountInfoCtrl,
  playing: Playing,
  isMine: boolean,
  place: keyof typeof PLACES,
): void {
  if (G.isMiniAppOpen) return void ke.MSG.show(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
  if (isMine && G.accCtrl.data.newVoiceSign?.voiceUrl) return;
  if (playing.data.state === 'playing') return void playing.setData({ state: 'stop' });
  if (account.data.voiceSign?.voiceUrl) {
    const voice_signature_position = PLACES[place];
    G.biCommunity.event('play_voice_signature', { is_oneself: isMine, voice_signature_position });
    playing.setData({ state: 'playing' });
  } else if (isMine) G.moduleMgr.navigate('ChangeAudio');
  else ke.MSG.show(NONE_YET);
}

const MINUTE = 60;

/** Formats seconds as 1'5" or 59"; a recording that has just ended shows 1". */
export function clipTime(seconds: number): string {
  if (seconds < MINUTE) return `${seconds || 1}"`;
  return `${Math.floor(seconds / MINUTE)}'${seconds % MINUTE}"`;
}
