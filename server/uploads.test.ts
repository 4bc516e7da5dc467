import { expect, it } from 'vitest';
import { DAY_MS } from '../src/data/durations';
import { World } from './community/world';

const MB = 2 ** 20;
const picture = (size = 10) => new File([`GIF8${'x'.repeat(size)}`], 'a.gif');

it('keeps what somebody uses, and nothing else for longer than a day', async () => {
  let now = Date.now();
  const world = new World(() => now);
  const { uploads, guide } = world;
  const me = world.createAccount({ nickname: 'Mia', sex: 2 });
  const from = (address: string) => ({ address, accountId: me.id });
  const take = async (folder?: 'chatImage') => (await uploads.take(picture(), from('a'), folder)) ?? '';

  const [posted, sent, left] = [await take(), await take('chatImage'), await take()];
  world.posts.add(me, { content: 'Look', photo: posted });
  world.talks.write(me, guide, 'IMAGE', { uri: `/${sent}` });
  const kept = () => [posted, sent, left].map((path) => !!uploads.find(path));
  now += 2 * DAY_MS;
  await take();
  expect(kept()).toEqual([true, true, false]);

  // Pictures of private chats go with the account.
  me.leavesAt = now;
  now += DAY_MS;
  await take();
  expect(kept()).toEqual([true, false, false]);
});

it('refuses more than a phone can need, from those who fill the memory', async () => {
  const { uploads } = new World();
  const large = picture(20 * MB);
  const take = (address: string) => uploads.take(large, { address });
  for (let count = 0; count < 14; count++) await take('a');
  await expect(take('a')).rejects.toThrow('608');
  expect(await take('b')).toBeTruthy();
});
