import { expect, it } from 'vitest';
import { fillG } from '../../framework/testing';
import { silenceRoom } from './roomSound';

it('gives the room its sound back after the last of several players', () => {
  const volumes: number[] = [];
  fillG({
    appMediaStateInfo: {},
    VoiceManager: { setAudioPlayoutVolume: (volume: number) => void volumes.push(volume) },
  });
  const [first, second] = [silenceRoom(), silenceRoom()];
  first();
  first();
  second();
  expect(volumes).toEqual([0, 100]);
});
