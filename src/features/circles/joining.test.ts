import { expect, it, vi } from 'vitest';
import { fillG } from '../../framework/testing';
import { joinCircle } from '../../model/rest/services';
import { join } from './joining';

vi.mock('../../model/rest/services', () => ({ joinCircle: vi.fn(), quitCircle: vi.fn() }));

it('joins a circle although the answer is empty, but not if the request has failed', async () => {
  fillG({ LANG: { join_sucess: 'Joined' }, biCommunity: { event() {} } } as unknown as Parameters<typeof fillG>[0]);
  vi.mocked(joinCircle).mockResolvedValueOnce(undefined).mockRejectedValueOnce({ status: 1 });
  const circle = { circleId: 1, name: 'Cloud Watchers' };
  expect([await join(circle, 6), await join(circle, 6)]).toEqual([true, false]);
});
