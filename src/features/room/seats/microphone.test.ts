import { expect, it, vi } from 'vitest';
import { fillG } from '../../../framework/testing';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { RoomSeatCtrl } from '../../../model/rooms/RoomSeatCtrl';
import { Visit } from '../../../model/rooms/Visit';
import { missMicrophone } from './microphone';

const settings = vi.hoisted(() => ({ comeBack: async (): Promise<void> => {} }));
vi.mock('../../../ui/device/permissions', () => ({
  isMicrophoneAllowed: async () => true,
  offerSettings(_why: string, onReturn: () => Promise<void>) {
    settings.comeBack = onReturn;
  },
}));

it.each([
  ['speaks at once after allowing the microphone in the settings', () => {}, 'open'],
  [
    'stays muted if the user has muted themselves since',
    (visit: Visit) => {
      visit.speak();
      visit.mute();
    },
    'muted',
  ],
])('%s', async (_what, press, expected) => {
  const seat = new RoomSeatCtrl();
  const visit = new Visit({ updateMicDisable: () => {}, getSeatInfoCtr: () => seat } as unknown as RoomDetailCtrl);
  fillG({ LANG: {}, accCtrl: {} });
  missMicrophone(visit);
  // The seat has arrived once more, as it was before.
  seat.setData({ micDisabled: 0 });
  press(visit);
  await settings.comeBack();
  expect(visit.microphone).toBe(expected);
});
