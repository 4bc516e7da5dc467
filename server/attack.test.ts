import { expect, it } from 'vitest';
import { attackMasks } from '../scripts/attack/curious';
import { sendBroken } from '../scripts/attack/frames';
import { randomOf } from '../scripts/attack/random';
import { attackRoutes } from '../scripts/attack/routes';
import { attackPeople } from '../scripts/attack/tries';
import { createCommunity } from '.';

it('broken requests and frames stop neither the server nor other users', async () => {
  const community = createCommunity();
  const { port, url, close } = await community.listen();
  await sendBroken(port);
  const token = community.world.logins.start(community.world.guide, 'community');
  const reply = await fetch(`${url}/community/user/userInfo/get/common`, { method: 'POST', headers: { token } });
  expect(await reply.json()).toMatchObject({ status: 1 });
  close();
  await community.close();
});

it('nobody can speak, pay or read as somebody else, or stop the others', async () => {
  expect(await attackPeople()).toEqual([]);
}, 120_000);

it('nobody learns who is behind a mask, or has a telephone number', async () => {
  expect((await attackMasks(randomOf(1), 0.03)).faults).toEqual([]);
}, 240_000);

// `npm run attack` sends all of them.
it('unexpected values in requests harm nobody and are refused', async () => {
  expect((await attackRoutes(randomOf(1), 0.01)).faults).toEqual([]);
}, 240_000);
