import { openStage } from '../../e2e/support/phone';
import { SlowPhone, TABS, type Tab } from '../../e2e/support/slowPhone';
import { APP, BARE, buildPages, median } from './built/pages';
import type { Ratio } from './records';

/** Now and then this machine takes twice as long for all of one. */
const ROUNDS = 5;
const ROUND_TRIP: readonly Tab[] = ['Discover', 'Party', 'Messages', 'Me', 'Home'];

type Stage = Awaited<ReturnType<typeof openStage>>;

/** A returning user's home against the empty page, in turns, so that a busy moment of this machine slows both. */
async function startOf(stages: readonly [app: Stage, bare: Stage]): Promise<Ratio> {
  const [app, bare] = [await SlowPhone.open(stages[0]), await SlowPhone.open(stages[1])];
  const started = async (phone: SlowPhone, text: string) => {
    await phone.page.reload({ waitUntil: 'commit' });
    const ms = await phone.start(text);
    await phone.rest();
    return ms;
  };
  // Whoever returns has seen it before.
  await app.start(TABS.Home);
  await app.rest();
  const ratios: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    ratios.push((await started(app, TABS.Home)) / (await started(bare, BARE.text)));
  }
  await Promise.all([app.close(), bare.close()]);
  return ['home of a returning user on a slow phone, against an empty page of the same toolkit', median(ratios), 2.5];
}

/** What the slowest tab takes: each for itself in the middle one of the rounds, given round by round. */
const slowest = (rounds: readonly number[][]): number =>
  Math.max(...(rounds[0] ?? []).map((_, tab) => median(rounds.map((times) => times[tab] ?? 0))));

async function pressesOf(stage: Stage): Promise<Ratio[]> {
  const first: number[][] = [];
  const again: number[][] = [];
  const longest: number[] = [];
  const party: number[] = [];
  const gifts: number[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    const phone = await SlowPhone.open(stage);
    const tasks: number[] = [];
    const trip = async () => {
      const times: number[] = [];
      for (const tab of ROUND_TRIP) {
        times.push(await phone.tab(tab));
        await phone.rest();
        tasks.push(await phone.longestTask());
      }
      return times;
    };
    await phone.start(TABS.Home);
    await phone.rest();
    await phone.longestTask();
    // Home has been there from the start.
    first.push((await trip()).slice(0, -1));
    again.push(await trip());
    longest.push(Math.max(...tasks));
    await phone.tab('Party');
    await phone.rest();
    party.push(await phone.openParty());
    await phone.rest();
    gifts.push(await phone.openGifts());
    await phone.close();
  }
  return [
    ['ms from the press to a tab that is already there, on a slow phone', slowest(again), 100],
    ['ms to a tab that was never open', slowest(first), 400],
    ['ms of the longest task on the way through all tabs', median(longest), 100],
    ['ms to an open party', median(party), 800],
    ['ms to its gifts', median(gifts), 300],
  ];
}

export async function slowPhoneBench(): Promise<Ratio[]> {
  await buildPages();
  const stages = [await openStage(APP.outDir), await openStage(BARE.outDir)] as const;
  const start = await startOf(stages);
  const presses = await pressesOf(stages[0]);
  await Promise.all(stages.map((stage) => stage.close()));
  return [start, ...presses];
}
