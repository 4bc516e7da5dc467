/*
 * Measures the app on a simulated slow phone: first its start, as a ratio to that of an empty
 * page, then the milliseconds from presses to tabs, a party and its gifts. Starts are judged by
 * the median of paired ratios. Presses are judged by the fastest round of each operation, and then
 * by the slowest operation of its kind.
 */
import { openStage } from '../../e2e/support/phone';
import { type Answer, SlowPhone, TABS, type Tab } from '../../e2e/support/slowPhone';
import { APP, BARE, buildPages, median } from './built/pages';
import type { Ratio } from './records';

const STARTS = 15;
const TOURS = 7;
/**
 * Ends at Home, where the phone starts, so each press leads to another tab, also when the second
 * round begins.
 */
const ROUND_TRIP: readonly Tab[] = ['Discover', 'Party', 'Messages', 'Me', 'Home'];

type Stage = Awaited<ReturnType<typeof openStage>>;

/** Compares the home page of a returning user with an empty page, alternately, so that other load slows down both. */
async function startOf(stages: readonly [app: Stage, bare: Stage]): Promise<Ratio> {
  const [app, bare] = [await SlowPhone.open(stages[0]), await SlowPhone.open(stages[1])];
  // The first visit fills the caches.
  await app.start(TABS.Home);
  const ratios: number[] = [];
  for (let start = 0; start < STARTS; start++) {
    // Both starts of a pair follow each other directly, so a slow moment of the machine mostly
    // affects the same ratio.
    ratios.push((await app.start(TABS.Home)).ms / (await bare.start(BARE.text)).ms);
  }
  await Promise.all([app.close(), bare.close()]);
  return ['home of a returning user on a slow phone, against an empty page of the same toolkit', median(ratios), 2.5];
}

/** The fastest round of each operation, as other load on this machine can only slow it down. */
class Quickest {
  private readonly answers = new Map<string, Answer>();

  add(what: string, { ms, longestTask }: Answer): void {
    const before = this.answers.get(what);
    // Both measures are minimised separately and may come from different rounds: 80 ms with a task
    // of 30 and 60 ms with one of 40 are kept as 60 and 30.
    this.answers.set(what, {
      ms: Math.min(ms, before?.ms ?? ms),
      longestTask: Math.min(longestTask, before?.longestTask ?? longestTask),
    });
  }

  /** The slowest operation of that kind. */
  most(measure: keyof Answer, kind: string): number {
    // The kind is the beginning of a name, so "tab" covers first and next visits alike. It must
    // match an operation that was added, as the maximum of nothing is -Infinity.
    return Math.max(...[...this.answers].flatMap(([what, answer]) => (what.startsWith(kind) ? answer[measure] : [])));
  }
}

async function pressesOf(stage: Stage): Promise<Ratio[]> {
  const quickest = new Quickest();
  for (let tour = 0; tour < TOURS; tour++) {
    // Each tour opens a new phone, as the other tabs can be opened for the first time only once.
    const phone = await SlowPhone.open(stage);
    await phone.start(TABS.Home);
    for (const visit of ['first', 'next']) {
      for (const tab of ROUND_TRIP) quickest.add(`tab ${visit} ${tab}`, await phone.tab(tab));
    }
    // Not measured: this press only leads from Home to where the party is opened.
    await phone.tab('Party');
    quickest.add('party', await phone.openParty());
    quickest.add('gifts', await phone.openGifts());
    await phone.close();
  }
  return [
    ['ms from the press to a tab that is already there, on a slow phone', quickest.most('ms', 'tab next'), 100],
    ['ms to a tab that was never open', quickest.most('ms', 'tab first'), 400],
    ['ms of the longest task on the way through all tabs', quickest.most('longestTask', 'tab'), 100],
    ['ms to an open party', quickest.most('ms', 'party'), 400],
    ['ms to its gifts', quickest.most('ms', 'gifts'), 300],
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
