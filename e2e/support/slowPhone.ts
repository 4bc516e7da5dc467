import type { CDPSession, Page } from 'playwright-core';
import type { openStage, Phone } from './phone';

/** A phone in the middle of the market computes so much slower than a desk. */
const SLOWNESS = 4;
/**
 * How long such a phone takes for `window.work`. What runs beside a desk can halve its pace for seconds, so all times are
 * told as they are at this one.
 */
const WORK_MS = 9.8;
const WORKS = 7;

/** What a user sees on a page as soon as it can be used. */
export const TABS = {
  Home: 'Recommended Friends',
  Discover: 'Distance from you',
  Party: 'online',
  Messages: 'Karaoke room',
  Me: 'Task Center',
} as const;
export type Tab = keyof typeof TABS;

declare global {
  interface Window {
    /** Milliseconds for a fixed piece of work, of the kind that drawing a page is. */
    work(): number;
    isInSight(text: string): boolean;
    /** Milliseconds from the start of the page, or from the next press, until the text had been painted on the screen. */
    answered(text: string, limit: number, toPress?: boolean): Promise<number>;
    answer: Promise<number>;
    /** How long each task took that held the page up. */
    longTasks: number[];
  }
}

/** Goes into the page: only there can be told when something was pressed and when it was painted. */
function watchPage(): void {
  window.work = () => {
    const start = performance.now();
    const rows = new Map<string, object>();
    let written = 0;
    for (let index = 0; index < 10_000; index++) {
      const row = { index, key: `row${index % 500}`, size: [index, index + 1] };
      rows.set(row.key, { ...row, before: rows.size });
      written += JSON.stringify(row).length;
    }
    return written && performance.now() - start;
  };
  window.longTasks = [];
  new PerformanceObserver((list) => {
    for (const { duration } of list.getEntries()) window.longTasks.push(Math.round(duration));
  }).observe({ type: 'longtask', buffered: true });
  window.isInSight = (text) => {
    const words = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (words.nextNode()) {
      const element = words.currentNode.parentElement;
      if (!words.currentNode.nodeValue?.includes(text) || !element) continue;
      // Asked for its place, a page that is hidden would be laid out: the phone is to be measured, not the looking.
      if (!element.checkVisibility({ opacityProperty: true, visibilityProperty: true })) continue;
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
  window.answered = async (text, limit, toPress) => {
    const press = new Promise<number>((pressed) => {
      if (toPress) addEventListener('pointerup', ({ timeStamp }) => pressed(timeStamp), { capture: true, once: true });
      else pressed(0);
    });
    const start = await press;
    do {
      await new Promise(requestAnimationFrame);
      if (performance.now() - start > limit) throw new Error(`Nobody saw "${text}"`);
    } while (!window.isInSight(text));
    await new Promise((painted) => setTimeout(painted));
    return performance.now() - start;
  };
}

const LIMIT_MS = 30_000;
/** Until what a press has set off is over. */
const REST_MS = 1500;
/** How long a finger stays on the glass when it taps. */
const TOUCH_MS = 60;

export class SlowPhone {
  private pace = 1;

  private constructor(
    readonly phone: Phone,
    private readonly room: string,
    private readonly remote: CDPSession,
  ) {}

  static async open(stage: Awaited<ReturnType<typeof openStage>>): Promise<SlowPhone> {
    const phone = await stage.enter();
    await phone.context.addInitScript(watchPage);
    const remote = await phone.context.newCDPSession(phone.page);
    await remote.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
    await phone.page.reload();
    const [room] = stage.community.world.parties.rooms.values();
    return new SlowPhone(phone, room?.name ?? '', remote);
  }

  get page(): Page {
    return this.phone.page;
  }

  /** As long as the phone would have taken for what has just taken the slowed desk so long. */
  private async told(ms: number): Promise<number> {
    const works = await this.page.evaluate(async (count) => {
      const times: number[] = [];
      // Each in a task of its own: none of them is a long one.
      for (let work = 0; work < count; work++) {
        await new Promise((next) => setTimeout(next));
        times.push(window.work());
      }
      return times.sort((a, b) => a - b)[count >> 1] ?? 0;
    }, WORKS);
    this.pace = WORK_MS / works;
    return ms * this.pace;
  }

  /** As much of it for the phone, however slow the desk is at the moment. */
  rest = (): Promise<void> => this.page.waitForTimeout(REST_MS / Math.min(1, this.pace));

  /** From the start of the page until its user sees that text. */
  async start(text: string): Promise<number> {
    return this.told(
      await this.page.evaluate(([seen, limit]) => window.answered(seen, limit), [text, LIMIT_MS] as const),
    );
  }

  /** From the press on that point to the text. */
  async press(target: ReturnType<Page['locator']>, text: string): Promise<number> {
    const box = await target.boundingBox();
    if (!box) throw new Error('Nothing there to press');
    // The page looks out for the press before it comes: asked afterwards, it would answer a frame later.
    await this.page.evaluate(
      ([seen, limit]) => {
        window.answer = window.answered(seen, limit, true);
      },
      [text, LIMIT_MS] as const,
    );
    const touchPoints = [{ x: box.x + box.width / 2, y: box.y + box.height / 2 }];
    await this.remote.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints });
    await this.page.waitForTimeout(TOUCH_MS);
    await this.remote.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
    return this.told(await this.page.evaluate(() => window.answer));
  }

  tab = (name: Tab): Promise<number> =>
    this.press(this.page.getByRole('tab', { name, exact: true }).last(), TABS[name]);

  /** The first room on the tab "Party", which is in front. */
  openParty = (): Promise<number> =>
    this.press(this.page.getByRole('button', { name: this.room, exact: false }).first(), 'Say something~');

  openGifts = (): Promise<number> =>
    this.press(this.page.getByRole('button', { name: 'Gift', exact: true }).last(), 'Rose');

  close = (): Promise<void> => this.phone.context.close();

  /** The longest task since the last call, at the pace of the last press. */
  async longestTask(): Promise<number> {
    return this.pace * (await this.page.evaluate(() => Math.max(0, ...window.longTasks.splice(0))));
  }
}
