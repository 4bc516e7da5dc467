import { beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { audioFocus } from './audioFocus';

const HAND_BACK_MS = 500;
const volumes: number[] = [];
const sound = (more: object = {}) => ({ pause: vi.fn(), ...more });
const [film, nextFilm, recorder] = [sound({ pausesAway: true }), sound({ pausesAway: true }), sound()];
const voice = { pause: vi.fn(), goOn: () => audioFocus.take(voice) };
const isPartyHeard = (): boolean => volumes.at(-1) !== 0;

beforeEach(() => {
  vi.useFakeTimers();
  fillG({
    appMediaStateInfo: {},
    VoiceManager: { setAudioPlayoutVolume: (volume: number) => void volumes.push(volume) },
  });
  audioFocus.connect();
});

it('lets the party be heard last, after all others and not between them', () => {
  audioFocus.take(voice);
  audioFocus.take(film);
  audioFocus.leave(film);
  audioFocus.take(nextFilm);
  vi.advanceTimersByTime(HAND_BACK_MS);
  expect([audioFocus.has(nextFilm), isPartyHeard()]).toEqual([true, false]);
  audioFocus.leave(nextFilm);
  vi.advanceTimersByTime(HAND_BACK_MS);
  expect([audioFocus.has(voice), isPartyHeard()]).toEqual([true, false]);
  audioFocus.leave(voice);
  expect(isPartyHeard()).toBe(false);
  vi.advanceTimersByTime(HAND_BACK_MS);
  expect(volumes).toEqual([0, 100]);
});

it('lets the party be heard in the pocket while what is in front of it is silent there, but never in a recording', () => {
  const heard = [film, recorder].map((current) => {
    audioFocus.take(current);
    ke.send('APP_STATE_FRONT', false);
    const inPocket = isPartyHeard();
    ke.send('APP_STATE_FRONT', true);
    return [inPocket, isPartyHeard()];
  });
  expect(heard).toEqual([
    [true, false],
    [false, false],
  ]);
});
