/*
 * Starts a phone, takes its line away while the app is loading, and expects a second start without
 * any press once the line is back.
 */
import { expect, it } from 'vitest';
import { PLATFORMS } from '../scripts/phoneBundle';
import { simulatePhones } from './support/simulatedPhones';

const phones = simulatePhones();

it.each(PLATFORMS)('a start without a line is repeated by itself once there is one (%s)', async (platform) => {
  // `begin` hands over the phone without waiting for the app to load, which leaves time to cut the
  // line.
  const phone = phones.begin(platform);
  phone.setOnline(false);
  await phone.see('Reload');
  phone.setOnline(true);
  const again = await phone.restarted;
  await again.see('Recommended Friends');
  expect([...phone.faults, ...again.faults]).toEqual([]);
});
