import { drawnViews } from './views';

/** A native view as React Native requests it. Views are immutable: each change creates new ones. */
interface View {
  name: string;
  props: Readonly<Record<string, unknown>>;
  /** Identifies the view for React across all its versions. */
  handle: object;
  children: View[];
}
type Report = (handle: object, event: string, data: object) => void;
type Found = { view: View; parents: readonly View[] };

const DRAWN = drawnViews();
const SCREEN = { x: 0, y: 0, width: 390, height: 844 };
const TEXT = 'RCTRawText';
const PLAYER = 'RCTVideo';
/** The opacity of a tab that another one covers. */
const AWAY = 0;
/** Constants that React's scheduler reads for events. */
const PRIORITIES = {
  unstable_DefaultEventPriority: 16,
  unstable_DiscreteEventPriority: 1,
  unstable_ContinuousEventPriority: 4,
  unstable_IdleEventPriority: 536_870_912,
  unstable_getCurrentEventPriority: () => 16,
};
const nothing = (): void => {};

/** The screen of a simulated phone: finds and presses the rendered views by what a user sees. */
export class Surface {
  private root: View[] = [];
  private report: Report = nothing;
  /** Views report their size once; here everything is as large as the screen. */
  private readonly measured = new WeakSet<object>();
  constructor(
    private readonly onFault: (error: unknown) => void,
    /** Called after each rendering with the visible audio and video players. */
    private readonly onPlayers: (players: readonly View['props'][]) => void,
  ) {}

  /** The native part of React Native's renderer. */
  readonly manager = {
    ...PRIORITIES,
    createNode: (_tag: number, name: string, _root: number, props: View['props'] | null, handle: object): View => {
      if (!DRAWN.has(name)) this.onFault(new Error(`Nobody draws "${name}" on a phone`));
      return { name, props: this.checked(props ?? {}), handle, children: [] };
    },
    cloneNode: (view: View): View => ({ ...view }),
    cloneNodeWithNewChildren: (view: View, children: View[] = []): View => ({ ...view, children }),
    cloneNodeWithNewProps: (view: View, props: View['props']): View => ({
      ...view,
      props: { ...view.props, ...this.checked(props) },
    }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: View['props']): View => ({
      ...view,
      props: { ...view.props, ...this.checked(props) },
      children: [],
    }),
    createChildSet: (): View[] => [],
    appendChild: (parent: View, child: View): View => {
      parent.children.push(child);
      return parent;
    },
    appendChildToSet: (set: View[], child: View) => set.push(child),
    completeRoot: (_root: number, views: View[]) => {
      this.root = views;
      this.reportSizes();
      this.onPlayers([...this.all()].flatMap(({ view: { name, props } }) => (name === PLAYER ? [props] : [])));
    },
    registerEventHandler: (report: Report) => {
      this.report = report;
    },
    setNativeProps: (view: View, props: View['props']) => {
      view.props = { ...view.props, ...props };
    },
    measure: (_view: View, tell: (...size: number[]) => void) =>
      tell(SCREEN.x, SCREEN.y, SCREEN.width, SCREEN.height, SCREEN.x, SCREEN.y),
    measureInWindow: (_view: View, tell: (...size: number[]) => void) =>
      tell(SCREEN.x, SCREEN.y, SCREEN.width, SCREEN.height),
    measureLayout: (_view: View, _other: View, _fail: () => void, tell: (...size: number[]) => void) =>
      tell(SCREEN.x, SCREEN.y, SCREEN.width, SCREEN.height),
    getBoundingClientRect: () => Object.values(SCREEN),
    findShadowNodeByTag_DEPRECATED: () => null,
    compareDocumentPosition: () => 0,
    ...Object.fromEntries(
      `configureNextLayoutAnimation sendAccessibilityEvent dispatchCommand findNodeAtPoint
      setIsJSResponder`
        .split(/\s+/)
        .map((name) => [name, nothing]),
    ),
  };

  /** Reports addresses of pictures, sounds and videos that no native view can load. */
  private checked(props: View['props']): View['props'] {
    const source = JSON.stringify([props.source, props.src]);
    if (source.includes('"ph:')) this.onFault(new Error(`No view can read ${source}`));
    return props;
  }
  /** Reports the sizes after the rendering, to views that still exist. */
  private reportSizes(): void {
    setImmediate(() => {
      for (const { props, handle } of [...this.all()].map(({ view }) => view)) {
        if (!props.onLayout || this.measured.has(handle)) continue;
        this.measured.add(handle);
        this.send(handle, 'topLayout', { layout: SCREEN });
      }
    });
  }
  private send(handle: object, event: string, data: object): void {
    try {
      this.report(handle, event, data);
    } catch (error) {
      this.onFault(error);
    }
  }

  private *all(views = this.root, parents: readonly View[] = []): Generator<Found> {
    for (const view of views) {
      if (view.name === 'RNSScreen' && view.props.activityState === AWAY) continue;
      yield { view, parents };
      yield* this.all(view.children, [...parents, view]);
    }
  }
  /** All readable text, line by line. */
  text(): string {
    return [...this.all()].flatMap(({ view }) => (view.name === TEXT ? [String(view.props.text)] : [])).join('\n');
  }
  /** The latest view that fits. */
  private find(is: (props: View['props']) => boolean): Found | undefined {
    return [...this.all()].filter(({ view }) => is(view.props)).at(-1);
  }
  private named(name: string, role?: string): Found | undefined {
    return this.find(
      (props) =>
        [props.accessibilityLabel, props.text, props.placeholder].includes(name) &&
        (!role || [props.role, props.accessibilityRole].includes(role)),
    );
  }
  private field(name: string): Found | undefined {
    return this.find((props) => props.placeholder === name);
  }
  has(name: string, role?: string): boolean {
    return !!this.named(name, role);
  }
  hasField(name: string): boolean {
    return !!this.field(name);
  }
  animations(): string[] {
    return [...this.all()].flatMap(({ view: { name, props } }) =>
      name.startsWith('KERNPAG') ? [String(props.source)] : [],
    );
  }
  /**
   * How far a view around the field is above the bottom of the screen, or pads it. Android doesn't tell windows about the keyboard.
   */
  roomBelow(name: string): number {
    const { parents = [] } = this.field(name) ?? {};
    if (parents.some(({ name }) => name.endsWith('ModalHostView'))) return 0;
    return Math.max(0, ...parents.map(({ props }) => Number(props.paddingBottom) || Number(props.bottom) || 0));
  }
  /** Presses the latest element with that name; like a touch, it reaches the pressable view around the text. */
  press(name: string, role?: string): void {
    const found = this.named(name, role);
    const target = found && [found.view, ...found.parents.toReversed()].find(({ props }) => props.onClick);
    if (!target) throw new Error(`Nothing to press is called "${name}"`);
    this.send(target.handle, 'topClick', {});
  }
  type(name: string, text: string): void {
    const field = this.field(name)?.view;
    if (!field) throw new Error(`No field is called "${name}"`);
    this.send(field.handle, 'topChange', { text, eventCount: 1, target: 0 });
  }
}
