import { loading } from './ActivityIndicator';
import { Pull } from './Pull';
import { type ScrollEvent, ScrollPhases } from './ScrollPhases';
import { Sideways } from './Sideways';
import { swallowClick } from './swallowClick';

/** Events and properties of lists on phones that a browser doesn't have. */
export interface ScrollGestures extends Partial<Record<ScrollEvent, (event: object) => void>> {
  onRefresh?: () => void;
  refreshing?: boolean;
  /** An inverted list is pulled at its other end. */
  inverted?: boolean;
  horizontal?: boolean;
  /** The list comes to rest at multiples of this distance. */
  snapToInterval?: number;
  /** The height of content above the first rows; the indicator appears below it. */
  progressViewOffset?: number;
}

const OPEN_PX = 56;
const WHEEL_PX = 26;
const MOVE = 'transform 220ms ease-out';
/** The owner of a list sets `refreshing` a little after `onRefresh` was called. */
const ANSWER_MS = 100;

function makeIndicator(offset = 0): HTMLElement {
  const ring = document.createElement('div');
  ring.setAttribute('role', 'progressbar');
  ring.setAttribute('aria-label', loading());
  Object.assign(ring.style, {
    position: 'absolute',
    top: `${offset - (OPEN_PX + WHEEL_PX) / 2}px`,
    left: `calc(50% - ${WHEEL_PX / 2}px)`,
    width: `${WHEEL_PX}px`,
    height: `${WHEEL_PX}px`,
    boxSizing: 'border-box',
    borderRadius: '50%',
    border: '3px solid #A29FF033',
    borderTopColor: '#A29FF0',
  });
  ring.animate([{ rotate: '0deg' }, { rotate: '360deg' }], { duration: 800, iterations: Number.POSITIVE_INFINITY });
  return ring;
}

/** Views must still get these events, but the toolkit's gesture handling on the document must not. */
function keepFromGestures(): void {
  const stop = (event: Event) => event.stopPropagation();
  document.documentElement.addEventListener('touchmove', stop, { once: true, passive: true });
}

const STOPS = 'a[href],button:enabled,input,textarea,[tabindex="0"]';

/** Gives a scrolling element a phone's drag and momentum events and pull to refresh, with finger and mouse. */
export class Scrolling {
  private readonly pull = new Pull();
  private readonly phases = new ScrollPhases((event) => {
    this.gestures()[event]?.(this.describe());
    if (event === 'onMomentumScrollEnd') this.snap();
  });
  private readonly sideways: Sideways;
  private readonly life = new AbortController();
  private readonly growth = new ResizeObserver(() => this.offerKeys());
  private indicator?: HTMLElement;
  private answering?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly node: HTMLElement,
    private readonly gestures: () => ScrollGestures,
  ) {
    const { phases } = this;
    if (node.firstElementChild) this.growth.observe(node.firstElementChild);
    this.sideways = new Sideways(node);
    const options = { passive: true, signal: this.life.signal };
    node.addEventListener('scroll', (event) => event.target === node && phases.scroll(), options);
    node.addEventListener('wheel', () => phases.drive(), options);
    node.addEventListener('keydown', () => phases.drive(), options);
    node.addEventListener('mousedown', (event) => this.followMouse(event), options);
    node.addEventListener(
      'touchstart',
      ({ touches: [touch] }) => {
        phases.hold();
        if (!touch) return;
        this.sideways.begin(touch.clientX, touch.clientY);
        this.begin(touch.clientY);
      },
      options,
    );
    node.addEventListener(
      'touchmove',
      ({ touches: [touch] }) => {
        phases.drive();
        if (!touch) return;
        if (this.gestures().horizontal && this.sideways.keeps(touch.clientX, touch.clientY)) keepFromGestures();
        this.follow(touch.clientY);
      },
      options,
    );
    for (const end of ['touchend', 'touchcancel'] as const) {
      node.addEventListener(
        end,
        () => {
          phases.release();
          this.endDrag();
        },
        options,
      );
    }
  }

  /** Updates the indicator after the list's owner has changed whether it is reloading. */
  settle(canPull: boolean, isReloading = false): void {
    // Otherwise the browser would reload the whole page on a pull.
    this.node.style.overscrollBehaviorY = canPull ? 'contain' : '';
    if (isReloading || this.indicator) this.shift(isReloading ? OPEN_PX : 0, MOVE);
  }

  end(): void {
    this.life.abort();
    this.growth.disconnect();
    this.phases.stop();
    clearTimeout(this.answering);
    this.hideIndicator();
  }

  /** The arrow keys scroll around what has the focus; if nothing inside can take it, the element itself does. */
  private offerKeys(): void {
    const { node } = this;
    const isLonger = node.scrollHeight > node.clientHeight || node.scrollWidth > node.clientWidth;
    if (isLonger && !node.querySelector(STOPS)) node.tabIndex = 0;
    else node.removeAttribute('tabindex');
  }

  private describe(): object {
    const { scrollLeft: x, scrollTop: y, scrollWidth, scrollHeight, offsetWidth, offsetHeight } = this.node;
    return {
      nativeEvent: {
        contentOffset: { x, y },
        contentSize: { width: scrollWidth, height: scrollHeight },
        layoutMeasurement: { width: offsetWidth, height: offsetHeight },
      },
    };
  }

  private snap(): void {
    const { snapToInterval: step, horizontal } = this.gestures();
    if (!step) return;
    const edge = horizontal ? 'left' : 'top';
    const offset = horizontal ? this.node.scrollLeft : this.node.scrollTop;
    const nearest = Math.round(offset / step) * step;
    // Not `scrollTo`, which the toolkit replaces on its elements.
    if (Math.abs(offset - nearest) > 1) this.node.scroll({ [edge]: nearest, behavior: 'smooth' });
  }

  private at(clientY: number): number {
    return this.gestures().inverted ? -clientY : clientY;
  }
  private begin(clientY: number): void {
    const { onRefresh, refreshing, horizontal } = this.gestures();
    if (onRefresh && !refreshing && !horizontal) this.pull.begin(this.at(clientY));
  }
  private follow(clientY: number): number {
    const { distance: before } = this.pull;
    const distance = this.pull.move(this.at(clientY), this.node.scrollTop <= 0);
    if (distance || before) this.shift(distance);
    return distance;
  }
  private endDrag(): void {
    const { distance } = this.pull;
    if (!distance) return void this.pull.end();
    if (!this.pull.end()) return this.shift(0, MOVE);
    this.shift(OPEN_PX, MOVE);
    this.gestures().onRefresh?.();
    this.answering = setTimeout(() => this.settle(true, this.gestures().refreshing), ANSWER_MS);
  }

  private followMouse({ button, clientY }: MouseEvent): void {
    if (button !== 0) return;
    this.begin(clientY);
    const press = new AbortController();
    const { signal } = press;
    let hasPulled = false;
    const move = (event: MouseEvent) => {
      if (!this.follow(event.clientY)) return;
      hasPulled = true;
      getSelection()?.removeAllRanges();
    };
    const release = () => {
      press.abort();
      this.endDrag();
      if (hasPulled) swallowClick();
    };
    addEventListener('mousemove', move, { signal });
    addEventListener('mouseup', release, { signal });
  }

  /** Moves the rows down and shows the indicator above them. */
  private shift(distance: number, transition = ''): void {
    const content = this.node.firstElementChild;
    if (!(content instanceof HTMLElement)) return;
    if (!distance) this.hideIndicator();
    else if (!this.indicator) {
      this.indicator = makeIndicator(this.gestures().progressViewOffset);
      content.append(this.indicator);
    }
    Object.assign(content.style, { transition, transform: distance ? `translateY(${distance}px)` : '' });
  }
  private hideIndicator(): void {
    // Browsers keep endless animations in memory, visible or not.
    for (const spin of this.indicator?.getAnimations() ?? []) spin.cancel();
    this.indicator?.remove();
    this.indicator = undefined;
  }
}
