import type { Page } from 'playwright-core';
import { Memory } from '../e2e/phone/Memory';
import { type DeskPhone, startPhone } from '../e2e/phone/startPhone';
import type { openStage } from '../e2e/support/phone';
import type { Platform } from './phoneBundle';

interface Shown {
  text: string;
  isInSight: boolean;
  isCut: boolean;
}

const LOOK_MS = 200;
/** The edition that the browser shows. */
const LAUNCH = {
  packageName: 'cn.vimbo.app',
  packageChannelName: 'cn.vimbo.app',
  area: 'cn',
  countryCode: 'CN',
  networkCountryCode: 'CN',
  simCountryCode: 'CN',
};

/** Differences that are right. */
const REASONS: readonly [RegExp, string][] = [
  [/^CStar: only/, 'the stars are drawn by lot'],
  [
    /^VoiceRoom: only .* (entered the party|进入派对)"/,
    'browsers count the badge before the name as a part of the text',
  ],
  [/^VoiceRoom: only .* (on your other device now|在你的另一台设备上播放)"/, 'the same user is there twice'],
  [/^CPage_CMiniApp_\d+: only the browser/, 'a simulated phone runs no games'],
  [/^Recharge: only the browser shows "(Gift|赠)/, 'Android counts presents among the diamonds'],
  [
    /^(CircleFansPage|CreateChat|GiftStarList): only the ios phone cuts off/,
    'signatures end sooner in its wider letters',
  ],
  [/^Publish: "me.png" is covered by "me.png"/, 'the corner that selects a picture reaches over its middle'],
];

/** All texts in the document, by the boxes whose lines they fill. */
function textsOf(): Shown[] {
  const boxes = new Set<HTMLElement>();
  const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
  while (walker.nextNode()) {
    let box = walker.currentNode.parentElement;
    while (box && getComputedStyle(box).display === 'inline') box = box.parentElement;
    // What is written in fields is no text on phones.
    if (box && box.tagName !== 'TEXTAREA' && walker.currentNode.textContent?.trim()) boxes.add(box);
  }
  return [...boxes].map((box) => {
    const { left, top, right, bottom, width, height } = box.getBoundingClientRect();
    const isInside = width > 0 && left >= 0 && top >= 0 && right <= innerWidth && bottom <= innerHeight;
    const above = document.elementFromPoint(left + width / 2, top + height / 2);
    const isInSight =
      isInside &&
      box.checkVisibility({ opacityProperty: true, visibilityProperty: true }) &&
      (box.contains(above) || !!above?.contains(box));
    const halfLine = Number.parseFloat(getComputedStyle(box).lineHeight) / 2 || 8;
    const isCut = box.scrollWidth > box.clientWidth + 1 || box.scrollHeight > box.clientHeight + halfLine;
    return { text: box.textContent ?? '', isInSight, isCut };
  });
}

/** Counters and times differ from moment to moment. */
const plain = (text: string): string =>
  text
    .replace(/\ufffc|\s+/g, ' ')
    .replace(/\d+/g, '0')
    .trim();

/** Texts that only one of two screens shows, or that only one cuts off. */
function compare(name: string, texts: readonly Shown[], others: readonly Shown[]): string[] {
  const all = new Map(others.map((other) => [plain(other.text), other]));
  return texts.flatMap(({ text, isInSight, isCut }) => {
    const other = all.get(plain(text));
    const quote = `"${plain(text).slice(0, 60)}"`;
    if (!isInSight) return [];
    if (!other) return [`only ${name} shows ${quote}`];
    return isCut && !other.isCut ? [`only ${name} cuts off ${quote}`] : [];
  });
}

/** A simulated phone of the same user, which opens the same screens as the browser. */
export class Companion {
  private phone?: DeskPhone;
  constructor(
    private readonly platform: Platform,
    private readonly stage: Awaited<ReturnType<typeof openStage>>,
    private readonly size: { width: number; height: number },
  ) {}

  stop(): void {
    this.phone?.stop();
  }
  async start(): Promise<void> {
    this.stop();
    const { guide, logins } = this.stage.community.world;
    const memory = new Memory({ user_login_token: logins.start(guide, 'account'), has_agree: '1' });
    this.phone = startPhone({
      platform: this.platform,
      url: this.stage.url,
      memory,
      launch: LAUNCH,
      device: this.size,
    });
    while (this.phone.app()?.moduleMgr?.activeScreenName !== 'MyHome')
      await new Promise((go) => setTimeout(go, LOOK_MS));
  }
  open(name: string): void {
    const { moduleMgr } = this.phone?.app() ?? {};
    moduleMgr?.open('navigate', name, { param: moduleMgr.moduleItemMap.get(name)?.sample?.() });
  }
  goHome(): void {
    this.phone?.app().moduleMgr.reset('MyHome');
  }
  /** What the phone shows now, and what is wrong or differs from the browser. */
  async look(page: Page, name: string): Promise<{ image: string; faults: string[] }> {
    if (!this.phone) throw new Error('The phone is off');
    const image = (await this.phone.draw(1)).toString('base64');
    const [own, browsers] = [this.phone.texts(), await page.evaluate(textsOf)];
    const faults = [
      ...compare(`the ${this.platform} phone`, own, browsers),
      ...compare('the browser', browsers, own),
      ...this.phone.flaws(),
      ...this.phone.faults.splice(0).map((fault) => fault.slice(0, 200)),
    ];
    const isUnexplained = (fault: string): boolean => {
      const reason = REASONS.find(([pattern]) => pattern.test(`${name}: ${fault}`))?.[1];
      if (reason) console.log(`${name}: ${fault}, as ${reason}`);
      return !reason;
    };
    return { image, faults: [...new Set(faults)].filter(isUnexplained) };
  }
}
