import { expect, it } from 'vitest';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { isMutedHere, switchMicrophone } from './microphone';

const ON = true;
const OFF = false;

it.each([
  ['a lost request to mute leaves the user silent', [OFF], ['fail'], { isSilent: true, isMuted: true }],
  ['a refusal to turn the microphone on turns it off again', [ON], ['fail'], { isSilent: true, isMuted: false }],
  ['the server knows of the mute from its answer on', [OFF], ['answer'], { isSilent: true, isMuted: false }],
  [
    'an answer to an earlier press says nothing of the last',
    [OFF, ON, OFF],
    ['answer'],
    { isSilent: true, isMuted: true },
  ],
] as const)('%s', (_what, presses, ends, expected) => {
  const requests: Record<'answer' | 'fail', () => void>[] = [];
  const room = {
    updateMicDisable: (_sent: object, answer: () => void, fail: () => void) => requests.push({ answer, fail }),
  } as unknown as RoomDetailCtrl;
  const seat = {
    micDisabled: presses[0] ? 1 : 0,
    setData(data: object) {
      Object.assign(this, data);
    },
  } as unknown as RoomSeatCtrl;
  for (const isOn of presses) switchMicrophone(room, seat, isOn);
  expect(!!seat.micDisabled).toBe(!presses.at(-1));
  for (const [index, end] of ends.entries()) requests[index]?.[end]();
  expect({ isSilent: !!seat.micDisabled, isMuted: isMutedHere(seat) }).toEqual(expected);
});
