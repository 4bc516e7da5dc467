/** `npm run attack`: sends everything that strangers, broken connections or modified apps may send. Takes a seed. */

import { build } from 'vite';
import { createCommunity } from '../server';
import { attackMasks } from './attack/curious';
import { sendBroken } from './attack/frames';
import { attackPhones } from './attack/phones';
import { randomOf } from './attack/random';
import { attackRoutes } from './attack/routes';
import { attackPeople, TRIES } from './attack/tries';

const seed = Number(process.argv[2] ?? Date.now() % 1e6);
const share = Number(process.argv[3] ?? 1);
console.log(`Seed ${seed}`);
const faults: string[] = [];
for (const event of ['uncaughtException', 'unhandledRejection']) {
  process.on(event, (error) => faults.push(`Nobody caught: ${error?.stack ?? error}`));
}

async function attack(): Promise<void> {
  const community = createCommunity();
  const { port, close } = await community.listen();
  console.log(`${await sendBroken(port)} broken requests and frames`);
  close();
  await community.close();
  faults.push(...(await attackPeople()));
  console.log(`${Object.keys(TRIES).length} tries against other people`);
  const masks = await attackMasks(randomOf(seed), share);
  console.log(`${masks.asked} questions of somebody curious`);
  faults.push(...masks.faults);
  const routes = await attackRoutes(randomOf(seed), share);
  console.log(`${routes.sent} odd requests`);
  faults.push(...routes.faults);
  await build({ logLevel: 'error' });
  const phones = await attackPhones(randomOf(seed), share);
  console.log(`${phones.sent} hostile records to two phones`);
  faults.push(...phones.faults);
}

await attack().catch((error) => faults.push(`The attack itself ended: ${error?.stack ?? error}`));
for (const fault of faults) console.log(fault);
console.log(faults.length ? `${faults.length} faults` : 'nothing ended, nobody else noticed, no answer 500');
process.exit(faults.length ? 1 : 0);
