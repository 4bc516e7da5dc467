import type { Fingers } from './fingers/Fingers';
import type { Point } from './fingers/recognisers';
import { keyed } from './keyboard/pads';
import type { Surface } from './Surface';
import type { Rect } from './screen/geometry';
import { inside } from './screen/Layout';
import { nameOf, piecesOf, pressedBy, type Screen, type Touched } from './screen/Screen';
import { isAnimation, isText, isWide } from './screen/view';

const FRAME_MS = 16;
const MOVE_MS = 16 * FRAME_MS;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));
const between = (from: Point, to: Point, share: number): Point => ({
  x: from.x + (to.x - from.x) * share,
  y: from.y + (to.y - from.y) * share,
});

/** The user of a simulated phone: finds what is on its screen by name, and touches it. */
export class User {
  private readonly screen: Screen;
  constructor(
    private readonly surface: Surface,
    private readonly fingers: Fingers,
  ) {
    this.screen = surface.screen;
  }

  /** All readable text, line by line. */
  text(): string {
    return this.screen
      .shown()
      .flatMap(({ view, pieces = [] }) => (isText(view) ? pieces.map(({ text }) => text) : []))
      .join('\n');
  }
  /** All readable texts, and whether they are wholly in sight, or cut off. */
  texts(): { text: string; isInSight: boolean; isCut: boolean }[] {
    return this.screen.shown().flatMap((box) => {
      const { view, pieces = [], lines } = box;
      const text = pieces.map((piece) => piece.text).join('');
      if (!isText(view) || !lines || !text.trim()) return [];
      const isCut = lines.isCut || lines.height > inside(box).height + 1.5;
      return [{ text, isInSight: this.screen.isInSight(box), isCut }];
    });
  }
  animations(): string[] {
    return this.screen.shown().flatMap(({ view }) => (isAnimation(view) ? [String(view.props.source)] : []));
  }
  /** The latest view with that name. */
  private named(name: string, role?: string): Touched | undefined {
    const found = this.screen.shown().flatMap((box): Touched[] => {
      const { view, pieces = [] } = box;
      const { props } = view;
      if (role && ![props.role, props.accessibilityRole].includes(role)) return [];
      const text = isText(view) && pieces.map((piece) => piece.text).join('');
      if ([props.accessibilityLabel, props.placeholder, text].includes(name)) return [{ box, view }];
      const owner = isText(view) && pieces.find((piece) => piece.text === name)?.owner;
      return owner ? [{ box, view: owner }] : [];
    });
    return found.at(-1);
  }
  placeOf(name: string): Rect {
    const found = this.named(name);
    if (!found) throw new Error(`"${name}" is missing`);
    return this.screen.placeOf(found.box);
  }
  has(name: string, role?: string): boolean {
    return !!this.named(name, role);
  }
  /** Whether the whole field is in sight, above the keyboard. */
  isInSight(name: string): boolean {
    const box = this.named(name)?.box;
    return !!box && this.screen.isInSight(box);
  }
  /**
   * Where a user would touch what has that name, after scrolling to it. Returns the reason if something else would get the
   * touch.
   */
  reach(name: string, role?: string): { x: number; y: number } | string {
    const found = this.named(name, role);
    if (!found) return 'is missing';
    const { box, view } = found;
    const part = view === box.view ? undefined : piecesOf(box).find((piece) => piece.view === view)?.place;
    const sight = this.screen.partInSight(box, part);
    if (!sight) {
      const way = this.screen.scrollTo(box);
      if (way) this.surface.lists.move(way.list, way);
      return 'is out of sight';
    }
    if (this.screen.isMoving(box)) return 'is still moving';
    const [x, y] = [sight.x + sight.width / 2, sight.y + sight.height / 2];
    const touched = this.screen.touched(x, y);
    const [wanted, reached] = [pressedBy(found), touched && pressedBy(touched)];
    if (!wanted) return "can't be pressed";
    return wanted.view === reached?.view ? { x, y } : `is covered by ${touched ? nameOf(touched.box) : 'nothing'}`;
  }
  /** A finger goes down there; it comes up when the returned function is called. */
  touch(x: number, y: number): () => void {
    this.fingers.down(0, { x, y });
    return () => {
      // No finger leaves as it came.
      this.fingers.move({ 0: { x, y: y + 1 } });
      this.fingers.up(0);
    };
  }
  /** A finger moves from the first point to all others, after it has rested for a moment. */
  async drag([start, ...others]: readonly [Point, ...Point[]], restMs = FRAME_MS): Promise<void> {
    this.fingers.down(0, start);
    await pause(restMs);
    let from = start;
    for (const to of others) {
      await this.move((share) => ({ 0: between(from, to, share) }));
      from = to;
    }
    this.fingers.up(0);
  }
  /** Two fingers beside that point come closer, or move apart. The first one may have moved before the other comes. */
  async pinch({ x, y }: Point, from: number, to: number, moved: Point = { x: 0, y: 0 }): Promise<void> {
    const places = (distance: number) => ({ 0: { x: x - distance / 2, y }, 1: { x: x + distance / 2, y } });
    const start = places(from);
    const first = { x: start[0].x - moved.x, y: y - moved.y };
    this.fingers.down(0, first);
    await this.move((share) => ({ 0: between(first, start[0], share) }));
    this.fingers.down(1, start[1]);
    await this.move((share) => places(from + (to - from) * share));
    // Fingers never leave at the same time, and never without a last movement.
    this.fingers.up(0);
    await pause(FRAME_MS);
    this.fingers.move({ 1: places(to + 1)[1] });
    this.fingers.up(1);
  }
  private async move(places: (share: number) => Readonly<Record<number, Point>>): Promise<void> {
    for (let passed = FRAME_MS; passed <= MOVE_MS; passed += FRAME_MS) {
      await pause(FRAME_MS);
      this.fingers.move(places(passed / MOVE_MS));
    }
  }
  /** Presses the keyboard's key that sends the text, or ends it. */
  submit(): void {
    const box = this.surface.focused && this.surface.boxOf(this.surface.focused);
    if (!box) throw new Error('No field has the keyboard');
    const { submitBehavior = isWide(box.view) ? 'newline' : 'blurAndSubmit' } = box.view.props;
    if (submitBehavior === 'newline') return this.type(`${box.typed}\n`);
    const isEnd = submitBehavior === 'blurAndSubmit';
    // An iPhone tells that the keyboard goes before it tells why.
    if (isEnd && this.screen.device.platform === 'ios') this.surface.closeKeyboard();
    this.surface.send(box.view, 'topSubmitEditing', { text: box.typed, target: box.view.tag });
    if (isEnd) this.surface.focus(undefined);
  }
  /** Types into the field that has the keyboard. */
  type(text: string): void {
    const { focused } = this.surface;
    const box = focused && this.surface.boxOf(focused);
    if (!box) throw new Error(`No field takes "${text}"`);
    const { type } = this.surface.kindOf(box.view) ?? {};
    if (type) return type(box, text);
    this.surface.write(box, keyed(text, box, this.screen.device));
  }
}
