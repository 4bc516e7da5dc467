import { expect, it } from 'vitest';
import { fillG } from '../../framework/testing';
import { silenceRoom } from './roomSound';

it("restores the room's sound after the last of several players has stopped", () => {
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
