import type { CDPSession, Page } from 'playwright-core';
import { growOld } from '../../../scripts/engines/webViews';
import type { Rect, Size } from '../screen/geometry';
import { PageField } from './PageField';
import { enlarge, type Rules, WATCH_FIELDS } from './rules';

/** The properties of a native web view that matter here. */
export interface WebProps {
  newSource?: { uri?: string; html?: string; headers?: readonly Header[] };
  messagingEnabled?: boolean;
  scrollEnabled?: boolean;
  messagingModuleName?: string;
  injectedJavaScript?: string;
  injectedJavaScriptBeforeContentLoaded?: string;
  hasOnOpenWindowEvent?: boolean;
  /** Android: in percent. */
  textZoom?: number;
  autoManageStatusBarEnabled?: boolean;
}
interface Header {
  name: string;
  value: string;
}
/** What covers the edges of the view. */
export type Insets = Record<'top' | 'bottom' | 'left' | 'right', number>;

interface Surroundings {
  rules: Rules;
  /** How much larger than usual the user wants texts. */
  textSize: number;
  open(): Promise<Page>;
  /** Opens it in another app. */
  leave(address: string): void;
  /** An event of the view. */
  tell(event: string, data: object): void;
  /** A message of the page. */
  onMessage(data: object): void;
  /** Whether the app lets the page load that address. */
  ask(data: object): Promise<boolean>;
  /** The page has got an element that takes text, or has it no more. */
  onField(isThere: boolean): void;
  onFault(error: unknown): void;
}

/** No page may need more than the oldest web views have. */
const AGE = growOld();

interface Tools {
  page: Page;
  session: CDPSession;
}
type TouchType = 'touchStart' | 'touchMove' | 'touchEnd' | 'touchCancel';
interface Point {
  x: number;
  y: number;
}

const nothing = (): void => {};
/** A page without an address of its own. */
const isBare = (address: string): boolean => /^(about|data):/.test(address);
const OWN_SCHEMES = /^(https?|about|data|blob|javascript):/i;
/** An address as requests name it. */
const requested = (address: string): string =>
  (URL.canParse(address) ? new URL(address).href : address).replace(/#.*/, '');

/** The page in a web view: one of Chromium, which hears from the app and tells it what a phone would. */
export class WebPage {
  private readonly ready: Promise<Tools>;
  private isClosed = false;
  private source = '';
  private size = '';
  private hasFailed = false;
  /** The headers of loads that the app has begun, by address. */
  private readonly ownLoads = new Map<string, readonly Header[]>();
  /** Whether the page has the keyboard as soon as the view has. */
  hasField = false;
  readonly field: PageField;

  constructor(
    private readonly around: Surroundings,
    private props: WebProps,
  ) {
    this.ready = this.start();
    this.field = new PageField(this.ready);
  }

  private async start(): Promise<Tools> {
    const { open, rules, textSize, ask, onMessage, onField, onFault } = this.around;
    const { messagingEnabled, injectedJavaScriptBeforeContentLoaded: first } = this.props;
    const page = await open();
    const session = await page.context().newCDPSession(page);
    await page.exposeBinding('tellApp', ({ frame }, data: string) =>
      onMessage({ ...this.news(rules.sender(isBare(frame.url()) ? 'about:blank' : frame.url())), data }),
    );
    await page.exposeBinding('needKeyboard', (_source, isThere: boolean) => {
      this.hasField = isThere;
      onField(isThere);
    });
    if (messagingEnabled) await page.addInitScript(rules.bridge);
    if (first && rules.isEarly) await page.addInitScript(`if (window === top) { ${first} }`);
    await page.addInitScript(WATCH_FIELDS);
    await page.addInitScript(AGE);
    const zoom = rules.enlargesText ? (this.props.textZoom ?? textSize * 100) : 100;
    if (zoom !== 100) await page.addInitScript(enlarge(zoom));
    page.on('pageerror', onFault);
    this.reportLoads(page);
    const { frameTree } = await session.send('Page.getFrameTree');
    session.on('Fetch.requestPaused', ({ requestId, request, frameId }) => {
      void this.decide(request.url, frameId === frameTree.frame.id).then((headers) => {
        const own = Object.entries(request.headers).map(([name, value]) => ({ name, value }));
        const answer = headers
          ? session.send('Fetch.continueRequest', { requestId, headers: [...own, ...headers] })
          : session.send('Fetch.failRequest', { requestId, errorReason: 'Aborted' });
        return answer.catch(nothing);
      });
    });
    await session.send('Fetch.enable', { patterns: [{ resourceType: 'Document' }] });
    // Addresses of other apps never become requests.
    session.on('Page.frameRequestedNavigation', ({ url, frameId }) => {
      const isTopFrame = frameId === frameTree.frame.id;
      if (!OWN_SCHEMES.test(url)) void ask({ ...this.news(url), isTopFrame, navigationType: 'click' });
    });
    page.on('popup', (window) => window.close().catch(nothing));
    session.on('Page.windowOpen', ({ url }) => this.openWindow(url));
    await session.send('Page.enable');
    // Only the view that the user has touched last has the focus.
    if (!rules.takesKeyboard) await session.send('Emulation.setFocusEmulationEnabled', { enabled: false });
    return { page, session };
  }
  /** A page wants a window of its own, which an app doesn't have. */
  private openWindow(targetUrl: string): void {
    const { rules, tell, leave } = this.around;
    if (this.props.hasOnOpenWindowEvent) tell('topOpenWindow', { targetUrl });
    else if (rules.leavesForWindows) leave(targetUrl);
    else this.run(`location.assign(${JSON.stringify(targetUrl)})`);
  }
  private act(step: (tools: Tools) => Promise<unknown>): void {
    this.ready.then(step).catch((error) => {
      if (!this.isClosed) this.around.onFault(error);
    });
  }
  private news(url: string) {
    return { url, title: '', loading: false, canGoBack: false, canGoForward: false };
  }

  private reportLoads(page: Page): void {
    const { rules, tell } = this.around;
    const isTop = (frame: unknown): boolean => frame === page.mainFrame();
    if (!rules.isEarly) {
      page.on('framenavigated', (frame) => {
        if (isTop(frame) && !this.hasFailed) tell('topLoadingStart', this.news(page.url()));
      });
      page.on('domcontentloaded', () => this.run(this.props.injectedJavaScriptBeforeContentLoaded));
    }
    const complete = (): void => {
      if (!this.hasFailed) this.run(this.props.injectedJavaScript);
    };
    if (rules.isEarly) page.on('domcontentloaded', complete);
    else page.on('load', complete);
    page.on('load', () => {
      if (this.hasFailed || page.url() === 'about:blank') return;
      tell('topLoadingProgress', { ...this.news(page.url()), progress: 1 });
      tell('topLoadingFinish', this.news(page.url()));
    });
    page.on('response', (response) => {
      const request = response.request();
      if (!request.isNavigationRequest() || !isTop(request.frame()) || response.status() < 400) return;
      const details = { statusCode: response.status(), description: response.statusText() };
      tell('topHttpError', { ...this.news(request.url()), ...details });
    });
    page.on('requestfailed', (request) => {
      const reason = request.failure()?.errorText ?? '';
      if (!request.isNavigationRequest() || !isTop(request.frame()) || reason.includes('ABORTED')) return;
      this.hasFailed = true;
      const news = this.news(request.url());
      if (rules.endsFailures) tell('topLoadingFinish', news);
      tell('topLoadingError', { ...news, ...rules.failure(reason) });
    });
  }
  /** The headers to add to the request for a document; none if the app forbids it. */
  private async decide(url: string, isTopFrame: boolean): Promise<readonly Header[] | undefined> {
    const { rules, ask, tell } = this.around;
    const own = isTopFrame ? this.ownLoads.get(requested(url)) : undefined;
    if (own) this.ownLoads.delete(requested(url));
    const isAsked = rules.asksAlways || (isTopFrame && !own);
    if (isAsked && !(await ask({ ...this.news(url), isTopFrame, navigationType: own ? 'other' : 'click' })))
      return undefined;
    if (isTopFrame) this.hasFailed = false;
    if (isTopFrame && rules.isEarly) tell('topLoadingStart', this.news(url));
    return own ?? [];
  }

  /** Takes over what the app has rendered. */
  follow(props: WebProps): void {
    this.props = props;
    const { newSource = {} } = props;
    const source = JSON.stringify(newSource);
    if (source === this.source) return;
    this.source = source;
    const { html, uri = 'about:blank', headers } = newSource;
    const content = html && `data:text/html;base64,${Buffer.from(html).toString('base64')}`;
    const address = content ?? uri;
    this.ownLoads.set(requested(address), headers ?? []);
    // Fails if the page does, which the app hears as an event.
    this.act(({ page }) => page.goto(address).catch(nothing));
  }
  fit({ width, height }: Size, insets: Insets): void {
    const size = JSON.stringify([width, height, insets]);
    if (size === this.size || width < 1 || height < 1) return;
    this.size = size;
    this.act(({ page }) => page.setViewportSize({ width: Math.round(width), height: Math.round(height) }));
    this.act(({ session }) => session.send('Emulation.setSafeAreaInsetsOverride', { insets }));
  }
  /** As on phones, what a script throws is lost. */
  run(script = ''): void {
    if (script) this.act(({ session }) => session.send('Runtime.evaluate', { expression: script }));
  }
  hear(data: string): void {
    const message = JSON.stringify({ data });
    this.run(`${this.around.rules.ear}.dispatchEvent(new MessageEvent('message', ${message}))`);
  }
  focus(isFocused: boolean): void {
    if (!this.around.rules.takesKeyboard)
      this.act(({ session }) => session.send('Emulation.setFocusEmulationEnabled', { enabled: isFocused }));
    else if (!isFocused) this.run('document.activeElement?.blur()');
  }
  touch(type: TouchType, touchPoints: Point[]): void {
    this.act(({ session }) => session.send('Input.dispatchTouchEvent', { type, touchPoints }));
  }
  type(text: string): void {
    if (text) this.act(() => this.field.insert(text));
  }
  end(): void {
    this.act(({ page }) => page.goto('about:blank').catch(nothing));
  }
  close(): void {
    this.act(({ page }) => page.close());
    this.isClosed = true;
  }

  /** Where an element with that name is in the page, after scrolling to it, and whether it takes presses yet. */
  async find(name: string): Promise<(Rect & { takesPresses: boolean }) | undefined> {
    const { page } = await this.ready;
    const options = { exact: true } as const;
    const found = page
      .getByText(name, options)
      .or(page.getByLabel(name, options))
      .or(page.getByPlaceholder(name, options))
      .and(page.locator(':visible'))
      .last();
    if (!(await found.count())) return undefined;
    await found.scrollIntoViewIfNeeded();
    const place = await found.boundingBox();
    const takesPresses = await found.evaluate((part) => {
      const pressed = part.closest('button, input, textarea, a, label, [role=button]') ?? part;
      return getComputedStyle(pressed).pointerEvents !== 'none';
    });
    return place ? { ...place, takesPresses } : undefined;
  }
  /** All its words, also those in empty fields. */
  async text(): Promise<string> {
    const { page } = await this.ready;
    const words = await page.innerText('body').catch(() => '');
    const hints = await page
      .locator(':placeholder-shown')
      .evaluateAll((fields) => fields.map((field) => field.getAttribute('placeholder')))
      .catch(() => []);
    return [words, ...hints].join('\n');
  }
  async picture(): Promise<Buffer> {
    return (await this.ready).page.screenshot({ omitBackground: true });
  }
}
