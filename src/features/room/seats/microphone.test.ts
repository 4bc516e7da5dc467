import { expect, it } from 'vitest';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { isMutedHere, switchMicrophone } from './microphone';

it.each([
  ['a lost request to mute leaves the user silent', false, 'fail', { isSilent: true, isMuted: true }],
  ['a refusal to turn the microphone on turns it off again', true, 'fail', { isSilent: true, isMuted: false }],
  ['the server knows of the mute from its answer on', false, 'answer', { isSilent: true, isMuted: false }],
] as const)('%s', (_what, isOn, end, expected) => {
  const answers: Record<string, () => void> = {};
  const room = {
    updateMicDisable: (_sent: object, answer: () => void, fail: () => void) => Object.assign(answers, { answer, fail }),
  } as unknown as RoomDetailCtrl;
  const seat = {
    micDisabled: isOn ? 1 : 0,
    setData(data: object) {
      Object.assign(this, data);
    },
  } as unknown as RoomSeatCtrl;
  switchMicrophone(room, seat, isOn);
  expect(!!seat.micDisabled).toBe(!isOn);
  answers[end]?.();
  expect({ isSilent: !!seat.micDisabled, isMuted: isMutedHere(seat) }).toEqual(expected);
});
