import { expect, it, vi } from 'vitest';

const system = vi.hoisted(() => ({ os: '', told: new Map<string, (state?: string) => void>() }));
vi.mock('react-native', () => ({
  Platform: {
    get OS() {
      return system.os;
    },
  },
  AppState: {
    addEventListener(event: string, hear: () => void) {
      system.told.set(event, hear);
      return { remove: () => system.told.delete(event) };
    },
  },
}));
const { onReturn } = await import('./onReturn');

it.each([
  ['ios', 'change'],
  ['android', 'focus'],
])('on %s, the clipboard may be read once for each return to the app', (os, isBack) => {
  system.os = os;
  const run = vi.fn();
  const stop = onReturn(run);
  const tell = (event: string, state?: string) => system.told.get(event)?.(state);
  // A question of the system covers the app, and a keyboard or dialog takes the focus.
  tell('change', 'inactive');
  tell(isBack, 'active');
  expect(run).not.toHaveBeenCalled();
  tell('change', 'background');
  if (os === 'android') tell('change', 'active');
  expect(run).not.toHaveBeenCalled();
  tell(isBack, 'active');
  tell(isBack, 'active');
  expect(run).toHaveBeenCalledTimes(1);
  stop();
  expect(system.told.size).toBe(0);
});
