import { loadImage } from '@napi-rs/canvas';
import { type BrowserContext, chromium, type Page } from 'playwright-core';
import { findChromium } from '../../support/chromium';
import type { Device } from '../device';
import type { Surface, ViewKind } from '../Surface';
import type { Box } from '../screen/Layout';
import type { Pictures } from '../screen/Pictures';
import { nameOf } from '../screen/Screen';
import type { View } from '../screen/view';
import type { PageField } from './PageField';
import { RULES } from './rules';
import { type Insets, WebPage, type WebProps } from './WebPage';

interface Surroundings {
  device: Device;
  surface(): Surface;
  /** Calls a function that the app has registered for the native side. */
  call(module: string, name: string, event: object): void;
  /** Opens an address in another app. */
  leave(address: string): void;
  statusBar: { signs: string };
  onFault(error: unknown): void;
}
type Decide = (isAllowed: boolean) => void;

/** In the module through which Android's web views talk with the app. */
const MODULE = 'RNCWebViewMessagingModule';
/** Android doesn't wait longer for the app's answer. */
const ANSWER_MS = 250;
/** Pages without an address of their own may show pictures of the community, which runs on this machine. */
const NEAR = '--disable-features=LocalNetworkAccessChecks,BlockInsecurePrivateNetworkRequests';
// Pages play nothing before the first touch.
const ARGUMENTS = ['--no-sandbox', '--autoplay-policy=document-user-activation-required', NEAR];

/** The web views of a simulated phone. Its browser starts with the first of them. */
export class WebViews {
  private context?: Promise<BrowserContext>;
  private isOnline = true;
  private isOver = false;
  private readonly pages = new Map<object, WebPage>();
  private readonly questions = new Map<number, Decide>();
  private readonly signsFound = new Map<object, string>();
  private last = 0;
  constructor(private readonly around: Surroundings) {}

  /** The native module of the library. */
  readonly module = {
    shouldStartLoadWithLockIdentifier: (isAllowed: boolean, question: number) => {
      this.questions.get(question)?.(isAllowed);
      this.questions.delete(question);
    },
  };
  readonly kind: ViewKind = {
    follow: (boxes) => {
      if (this.isOver) return;
      const there = new Set(boxes.map(({ view }) => view.handle));
      for (const [handle, page] of this.pages) {
        if (there.has(handle)) continue;
        this.pages.delete(handle);
        page.close();
      }
      for (const box of boxes) {
        const page = this.pages.get(box.view.handle) ?? this.create(box.view);
        page.follow(box.view.props);
      }
      this.fit();
    },
    run: ({ view }, command, [given]) => {
      const page = this.pages.get(view.handle);
      if (command === 'injectJavaScript') page?.run(String(given));
      else if (command === 'postMessage') page?.hear(String(given));
      else if (command === 'requestFocus') this.around.surface().focus(view, page?.hasField);
      else this.around.onFault(new Error(`Simulated web views don't know "${command}"`));
    },
    touch: (box, event, touches) => {
      const { surface, device } = this.around;
      if (device.platform === 'android' && surface().focused?.handle !== box.view.handle)
        surface().focus(box.view, false);
      const { x, y } = surface().screen.placeOf(box);
      const points = touches.map(({ pageX, pageY }) => ({ x: pageX - x, y: pageY - y }));
      // Chromium hears of the last finger only that the touch has ended, and of any other by its absence.
      const type = points.length ? (event === 'topTouchStart' ? 'touchStart' : 'touchMove') : 'touchEnd';
      this.pages.get(box.view.handle)?.touch(type, points);
    },
    focus: ({ view }, isFocused) => this.pages.get(view.handle)?.focus(isFocused),
    type: ({ view }, text) => this.pages.get(view.handle)?.type(text),
  };

  /**
   * A window of the system has come or gone, such as that of the keyboard: on an iPhone each web view then brings back the status bar
   * that it has found.
   */
  changeWindows(): void {
    const { statusBar, surface } = this.around;
    for (const [handle, signs] of this.signsFound) {
      const props = surface().screen.boxes.get(handle)?.view.props as WebProps | undefined;
      if (props && props.autoManageStatusBarEnabled !== false) statusBar.signs = signs;
    }
  }
  private create({ handle, props }: View): WebPage {
    const { device, surface, call, leave, onFault } = this.around;
    const { platform } = device;
    const box = (): Box | undefined => surface().screen.boxes.get(handle);
    const tell = (event: string, data: object): void => {
      const view = box()?.view;
      if (view) surface().send(view, event, data);
    };
    /** Android's web views send messages and questions through a module, so that the app answers at once. */
    const speak = (name: string, event: string, nativeEvent: object): void => {
      const { messagingModuleName } = props as WebProps;
      if (platform === 'ios') tell(event, nativeEvent);
      else if (box()) call(MODULE, name, { nativeEvent, messagingModuleName });
    };
    const page = new WebPage(
      {
        rules: RULES[platform],
        textSize: device.textSize,
        leave,
        open: () => this.open(),
        tell,
        onMessage: (message) => speak('onMessage', 'topMessage', message),
        ask: (request) =>
          new Promise<boolean>((decide) => {
            const lockIdentifier = ++this.last;
            this.questions.set(lockIdentifier, decide);
            if (platform === 'android') setTimeout(decide, ANSWER_MS, true);
            speak('onShouldStartLoadWithRequest', 'topShouldStartLoadWithRequest', { ...request, lockIdentifier });
          }),
        onField: (isThere) => {
          const view = box()?.view;
          const hasFocus = surface().focused?.handle === handle;
          if (view && (hasFocus || (isThere && RULES[platform].takesKeyboard))) surface().focus(view, isThere);
        },
        onFault,
      },
      props,
    );
    this.pages.set(handle, page);
    if (platform === 'ios') this.signsFound.set(handle, this.around.statusBar.signs);
    return page;
  }
  private async open(): Promise<Page> {
    this.context ??= chromium.launch({ executablePath: findChromium(), args: ARGUMENTS }).then((browser) =>
      browser.newContext({
        userAgent: RULES[this.around.device.platform].agent,
        hasTouch: true,
        isMobile: true,
        deviceScaleFactor: this.around.device.scale,
        offline: !this.isOnline,
      }),
    );
    return (await this.context).newPage();
  }
  /** Gives the pages the sizes of their views. Those of an iPhone make room for the keyboard by themselves if they may scroll. */
  fit(): void {
    const { surface, device } = this.around;
    const { screen } = surface();
    for (const [handle, page] of this.pages) {
      const box = screen.boxes.get(handle);
      if (!box) continue;
      const below = screen.device.height - screen.placeOf(box).y - box.height;
      const makesRoom = device.platform === 'ios' && (box.view.props as WebProps).scrollEnabled !== false;
      const covered = makesRoom ? Math.max(0, screen.covered - below) : 0;
      page.fit({ width: box.width, height: box.height - covered }, this.insetsOf(box));
    }
  }
  /** How much of the view the system's bars cover. Older web views of Android don't tell that to their pages. */
  private insetsOf(box: Box): Insets {
    const { device, surface } = this.around;
    const none = { top: 0, bottom: 0, left: 0, right: 0 };
    if (device.platform === 'android') return none;
    const { screen } = surface();
    const { y, height } = screen.placeOf(box);
    const within = (bar: number, distance: number) => Math.max(0, Math.round(bar - distance));
    const { top, bottom } = device.bars;
    return { ...none, top: within(top, y), bottom: within(bottom, screen.device.height - y - height) };
  }

  /** The system ends all pages to save memory; their views stay blank. */
  end(): void {
    const event = this.around.device.platform === 'ios' ? 'topContentProcessDidTerminate' : 'topRenderProcessGone';
    for (const [handle, page] of this.pages) {
      page.end();
      const view = this.around.surface().screen.boxes.get(handle)?.view;
      if (view) this.around.surface().send(view, event, { didCrash: false });
    }
  }
  setOnline(isOnline: boolean): void {
    this.isOnline = isOnline;
    this.withContext((context) => context.setOffline(!isOnline));
  }
  stop(): void {
    this.isOver = true;
    for (const page of this.pages.values()) page.close();
    this.withContext((context) => context.browser()?.close());
  }
  /** A page says by itself that there is no browser; a failure here would belong to no journey. */
  private withContext(run: (context: BrowserContext) => unknown): void {
    this.context?.then(run).catch(() => {});
  }

  /** The pages that the user may see. */
  private shown(): { box: Box; page: WebPage }[] {
    return this.around
      .surface()
      .screen.shown()
      .flatMap((box) => {
        const page = this.pages.get(box.view.handle);
        return page ? [{ box, page }] : [];
      });
  }
  /** What the user types into, if it is in a page. */
  get field(): PageField | undefined {
    const { focused } = this.around.surface();
    const page = focused && this.pages.get(focused.handle);
    return page?.hasField ? page.field : undefined;
  }
  /** All texts of the pages. */
  async text(): Promise<string> {
    return (await Promise.all(this.shown().map(({ page }) => page.text()))).join('\n');
  }
  /** Where a user would touch what has that name, or the reason why they can't; undefined if no page has it. */
  async reach(name: string): Promise<{ x: number; y: number } | string | undefined> {
    const { screen } = this.around.surface();
    for (const { box, page } of this.shown().toReversed()) {
      const part = await page.find(name);
      if (!part) continue;
      if (!part.takesPresses) return 'ignores presses';
      const place = screen.placeOf(box, part);
      const [x, y] = [place.x + place.width / 2, place.y + place.height / 2];
      const touched = screen.touched(x, y);
      return touched?.box === box ? { x, y } : `is covered by ${touched ? nameOf(touched.box) : 'the system'}`;
    }
    return undefined;
  }
  /** Adds what the pages look like now. */
  async draw({ foreign }: Pictures): Promise<void> {
    foreign.clear();
    for (const { box, page } of this.shown()) foreign.set(box.view.handle, await loadImage(await page.picture()));
  }
}
