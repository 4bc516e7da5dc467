import { expect, it } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { silenceRoom } from './roomSound';

it('gives the room its sound back after the last of several players', () => {
  const volumes: number[] = [];
  fillG({
    appMediaStateInfo: {},
    VoiceManager: { setAudioPlayoutVolume: (volume: number) => void volumes.push(volume) },
  });
  const heard: unknown[] = [];
  const subscription = ke.listener('VOICE_ROOM_EFFECT', (isHeard) => void heard.push(isHeard));
  const [first, second] = [silenceRoom(), silenceRoom()];
  first();
  first();
  second();
  subscription.remove();
  expect([volumes, heard]).toEqual([
    [0, 100],
    [false, true],
  ]);
});
