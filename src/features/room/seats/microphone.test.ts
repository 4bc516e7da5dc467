import { expect, it, vi } from 'vitest';
import { fillG } from '../../../framework/testing';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import type { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { isMutedHere, microphoneAt, missMicrophone, muteAgain, SeatMicrophone, switchMicrophone } from './microphone';

const settings = vi.hoisted(() => ({ comeBack: async (): Promise<void> => {} }));
vi.mock('../../../ui/device/permissions', () => ({
  isMicrophoneAllowed: async () => true,
  offerSettings(_why: string, onReturn: () => Promise<void>) {
    settings.comeBack = onReturn;
  },
}));

const ON = true;
const OFF = false;

const seatWith = (micDisabled: number) =>
  ({
    micDisabled,
    setData(data: object) {
      Object.assign(this, data);
    },
  }) as unknown as RoomSeatCtrl;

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
  const seat = seatWith(presses[0] ? 1 : 0);
  for (const isOn of presses) switchMicrophone(room, seat, isOn);
  expect(!!seat.micDisabled).toBe(!presses.at(-1));
  for (const [index, end] of ends.entries()) requests[index]?.[end]();
  expect({ isSilent: !!seat.micDisabled, isMuted: isMutedHere(seat) }).toEqual(expected);
});

it.each([
  ['speaks at once after allowing the microphone in the settings', [], false],
  ['stays muted if the user has muted themselves since', [ON, OFF], true],
])('%s', async (_what, presses, isSilent) => {
  const seat = seatWith(0);
  const room = { updateMicDisable: () => {}, getSeatInfoCtr: () => seat } as unknown as RoomDetailCtrl;
  fillG({ LANG: {}, accCtrl: {} });
  missMicrophone(room, seat);
  // The seat has arrived once more, as it was before.
  muteAgain(room, seat);
  for (const isOn of presses) switchMicrophone(room, seat, isOn);
  await settings.comeBack();
  expect(!!seat.micDisabled).toBe(isSilent);
});

it('is heard only from an own seat that nobody has muted', () => {
  const voice = { isRecording: false, isMuted: false };
  const own = new SeatMicrophone({
    enterSeat: () => Object.assign(voice, { isRecording: true }),
    leaveSeat: () => Object.assign(voice, { isRecording: false }),
    muteLocalAudio: (isMuted) => Object.assign(voice, { isMuted }),
  });
  const seats = [undefined, seatWith(0), seatWith(1), seatWith(0), undefined];
  const heard = seats.map((seat) => {
    own.follow(microphoneAt(seat));
    return voice.isRecording && !voice.isMuted;
  });
  expect(heard).toEqual([false, true, false, true, false]);
});
