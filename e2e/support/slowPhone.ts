import type { CDPSession, Page } from 'playwright-core';
import type { openStage, Phone } from './phone';

/** A phone in the middle of the market computes so much slower than a desk. */
const SLOWNESS = 4;

/** What a user sees on a page as soon as it can be used. */
export const TABS = {
  Home: 'Recommended Friends',
  Discover: 'Distance from you',
  Party: 'online',
  Messages: 'Karaoke room',
  Me: 'Task Center',
} as const;
export type Tab = keyof typeof TABS;

const MARKS = { asked: 'asked', looked: 'looked', answered: 'answered' } as const;

/** What a user waits to see. */
interface Sight {
  text: string;
  /** It counts from its first frame: the way in takes each phone as long. */
  slidesIn?: boolean;
}
interface Watch extends Sight {
  /** Whoever waits has pressed something; otherwise it is the start of the page. */
  isPress: boolean;
  marks: typeof MARKS;
  limit: number;
}

declare global {
  interface Window {
    isInSight(sight: Sight): boolean;
    /** Marks when it was asked for and when it had been painted on the screen. */
    watch(what: Watch): Promise<void>;
    answer: Promise<void>;
  }
}

/** Goes into the page: only there can be told when something was pressed and when it was painted. */
function watchPage(): void {
  window.isInSight = ({ text, slidesIn }) => {
    const words = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (words.nextNode()) {
      const element = words.currentNode.parentElement;
      if (!words.currentNode.nodeValue?.includes(text) || !element) continue;
      // Asked for its place, a page that is hidden would be laid out: the phone is to be measured, not the looking.
      if (!element.checkVisibility({ opacityProperty: true, visibilityProperty: true })) continue;
      if (slidesIn) return true;
      const { left, top, width, height } = element.getBoundingClientRect();
      const [x, y] = [left + width / 2, top + height / 2];
      // A page may stand ready behind the one in front. What only catches presses hides nothing.
      const layers = document.elementsFromPoint(x, y);
      const depth = layers.findIndex((layer) => layer.contains(element) || element.contains(layer));
      const covers = layers.slice(0, Math.max(0, depth));
      if (!width || depth < 0) continue;
      if (!covers.some((cover) => getComputedStyle(cover).backgroundColor.startsWith('rgb('))) return true;
    }
    return false;
  };
  window.watch = async ({ isPress, marks, limit, ...sight }) => {
    const press = new Promise<number>((pressed) => {
      if (isPress) addEventListener('pointerup', ({ timeStamp }) => pressed(timeStamp), { capture: true, once: true });
      else pressed(0);
    });
    const startTime = await press;
    performance.mark(marks.asked, { startTime });
    let painted: number;
    do {
      await new Promise(requestAnimationFrame);
      // Before all else that waits for this frame. Now the page has a layout: looking costs none.
      await scheduler.postTask(() => {}, { priority: 'user-blocking' });
      painted = performance.now();
      performance.mark(marks.looked);
      if (painted - startTime > limit) throw new Error(`Nobody saw "${sight.text}"`);
    } while (!window.isInSight(sight));
    performance.mark(marks.answered, { startTime: painted });
  };
}

const LIMIT_MS = 30_000;
const watchFor = (sight: Sight, isPress: boolean): Watch => ({ ...sight, isPress, marks: MARKS, limit: LIMIT_MS });
/** Until what a press has set off is over. */
const REST_MS = 1500;
/** How long a finger stays on the glass when it taps. */
const TOUCH_MS = 60;

/** Something that the browser did, in microseconds. */
interface Step {
  name: string;
  pid: number;
  tid: number;
  ts: number;
  dur: number;
}

/** What a user waits for, in milliseconds. */
export interface Answer {
  ms: number;
  /** While it was given and shortly after: how long the page answered nothing else. */
  longestTask: number;
}

function answerIn(steps: readonly Step[]): Answer {
  const [asked, answered] = [MARKS.asked, MARKS.answered].map((mark) => steps.findLast(({ name }) => name === mark));
  if (!asked || !answered) throw new Error('The browser did not tell what it did');
  const page = steps.filter(({ pid, tid }) => pid === answered.pid && tid === answered.tid);
  const looks = page.filter(({ name }) => name === MARKS.looked);
  const tasks = page.filter(
    ({ name, ts, dur }) =>
      name === 'RunTask' && ts + dur > asked.ts && !looks.some((look) => look.ts >= ts && look.ts <= ts + dur),
  );
  const busy = tasks.reduce(
    (sum, { ts, dur }) => sum + Math.max(0, Math.min(ts + dur, answered.ts) - Math.max(ts, asked.ts)),
    0,
  );
  return {
    // The waits in between are as long as on a desk.
    ms: (answered.ts - asked.ts + (SLOWNESS - 1) * busy) / 1000,
    longestTask: (SLOWNESS * Math.max(0, ...tasks.map(({ dur }) => dur))) / 1000,
  };
}

/**
 * A phone that computes slower than the desk it runs on. The browser's own way of slowing a page down slows it three to
 * nine times when it is asked for four; so the page runs at full speed, and what it computed is counted four times.
 */
export class SlowPhone {
  private constructor(
    readonly phone: Phone,
    private readonly room: string,
    private readonly remote: CDPSession,
  ) {}

  static async open(stage: Awaited<ReturnType<typeof openStage>>): Promise<SlowPhone> {
    const phone = await stage.enter();
    await phone.context.addInitScript(watchPage);
    const [room] = stage.community.world.parties.rooms.values();
    return new SlowPhone(phone, room?.name ?? '', await phone.context.newCDPSession(phone.page));
  }

  get page(): Page {
    return this.phone.page;
  }

  private async answerTo(ask: () => Promise<void>): Promise<Answer> {
    const browser = this.phone.context.browser();
    if (!browser) throw new Error('This phone has no browser');
    await browser.startTracing(this.page, {
      categories: ['-*', 'disabled-by-default-devtools.timeline', 'blink.user_timing'],
    });
    await ask();
    await this.page.waitForTimeout(REST_MS);
    const trace = JSON.parse((await browser.stopTracing()).toString()) as { traceEvents: Step[] };
    return answerIn(trace.traceEvents);
  }

  /** From a new start of the page until its user sees that text. */
  start = (text: string): Promise<Answer> =>
    this.answerTo(async () => {
      await this.page.reload({ waitUntil: 'commit' });
      await this.page.evaluate((what) => window.watch(what), watchFor({ text }, false));
    });

  /** From the press on that point to the text. */
  async press(target: ReturnType<Page['locator']>, sight: Sight): Promise<Answer> {
    const box = await target.boundingBox();
    if (!box) throw new Error('Nothing there to press');
    const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
    return this.answerTo(async () => {
      // The page looks out for the press before it comes: asked afterwards, it would answer a frame later.
      await this.page.evaluate(
        (what) => {
          window.answer = window.watch(what);
        },
        watchFor(sight, true),
      );
      await this.remote.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
      await this.page.waitForTimeout(TOUCH_MS);
      await this.remote.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
      await this.page.evaluate(() => window.answer);
    });
  }

  tab = (name: Tab): Promise<Answer> =>
    this.press(this.page.getByRole('tab', { name, exact: true }).last(), { text: TABS[name] });

  /** The first room on the tab "Party", which is in front. */
  openParty = (): Promise<Answer> =>
    this.press(this.page.getByRole('button', { name: this.room, exact: false }).first(), { text: 'Say something~' });

  openGifts = (): Promise<Answer> =>
    this.press(this.page.getByRole('button', { name: 'Gift', exact: true }).last(), { text: 'Rose', slidesIn: true });

  close = (): Promise<void> => this.phone.context.close();
}
