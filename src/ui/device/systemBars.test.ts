import { expect, it } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { darkenNavigationBar, lightenNavigationBar } from './systemBars';

it("gives Android's buttons the ground of what lies in front, also when a page below leaves first", () => {
  ke.setHost({ launch: { platform: 'android' } } as never);
  const told: boolean[] = [];
  fillG({ NativeUtil: { callNative: (_name: string, { isDark }: { isDark: boolean }) => void told.push(isDark) } });
  const leaveParty = darkenNavigationBar();
  const closeSheet = lightenNavigationBar();
  const closeGifts = darkenNavigationBar();
  closeGifts();
  closeSheet();
  const closeNext = lightenNavigationBar();
  leaveParty();
  closeNext();
  expect(told).toEqual([true, false, true, false, true, false]);
});
