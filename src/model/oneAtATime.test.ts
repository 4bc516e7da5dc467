import { expect, it } from 'vitest';
import { oneAtATime } from './oneAtATime';
import { TestLogin } from './testing';

it('ignores a second press only until the first has been answered, or its login has ended', async () => {
  const never = () => new Promise<string>(() => {});
  const once = oneAtATime();
  new TestLogin();
  expect(await once(1, async () => 'first')).toBe('first');
  void once(1, never);
  expect(await once(1, async () => 'again')).toBeUndefined();
  new TestLogin();
  expect(await once(1, async () => 'next login')).toBe('next login');
});
