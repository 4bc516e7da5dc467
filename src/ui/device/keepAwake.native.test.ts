import { expect, it, vi } from 'vitest';
import { G } from '../../framework';
import { keepAwake } from './keepAwake.native';

it('keeps the display of a party on when a page above it no longer needs it', () => {
  const callNative = vi.fn();
  Object.assign(G, { NativeUtil: { callNative } });
  const leaveParty = keepAwake();
  keepAwake()();
  expect(callNative).not.toHaveBeenCalledWith('keepAwake', { isOn: false });
  leaveParty();
  expect(callNative).toHaveBeenLastCalledWith('keepAwake', { isOn: false });
});
