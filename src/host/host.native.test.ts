/*
 * Runs the phone host against a fake `VimboHost` whose `request` each test programs with an answer
 * or an error. The fake emitter keeps its listeners in a map, so a test can hear what the host
 * raises itself.
 */
import { expect, it, vi } from 'vitest';

const listeners = vi.hoisted(() => new Map<string, (news: unknown) => void>());
const request = vi.hoisted(() => vi.fn());
vi.mock('@react-native-async-storage/async-storage', () => ({ createAsyncStorage: () => ({}) }));
vi.mock('react-native', () => ({
  NativeModules: { VimboHost: { getConstants: () => ({ deployment: {}, plugins: {} }), request } },
  NativeEventEmitter: class {
    /**
     * Holds one listener for each event name: a second for the same name would replace the first.
     */
    addListener = (event: string, hear: (news: unknown) => void) => listeners.set(event, hear);
    emit = (event: string, news: unknown) => listeners.get(event)?.(news);
  },
}));
/**
 * Loading this module already reads `NativeModules` and the constants, so the mocks must exist by
 * then.
 */
const { createHost } = await import('./host.native');
const host = createHost({} as Parameters<typeof createHost>[0]);

it("tells everybody the user's answer, which the phone gives only to the caller", async () => {
  const hear = vi.fn();
  host.on('callRn', hear);
  request.mockResolvedValue({ shareState: '1' });
  await host.request('systemShare', {});
  // Gets the same answer as the request above, so only its name keeps it from being raised.
  await host.request('openPicker', { source: 'camera' });
  expect(hear).toHaveBeenCalledExactlyOnceWith({ event: 'systemShare', data: { shareState: '1' } });
});

it('gives an error the fields that React Native hides in it', async () => {
  const error = Object.assign(new Error('Not paid'), { code: '3010', userInfo: { originCode: 7 } });
  request.mockRejectedValue(error);
  await expect(host.request('getPushId')).rejects.toMatchObject({ code: '3010', msg: 'Not paid', originCode: 7 });
});

it('has no answer where Android says null, as when the user closes the picker', async () => {
  request.mockResolvedValue(null);
  await expect(host.request('openPicker', { source: 'pictures' })).resolves.toBeUndefined();
});
