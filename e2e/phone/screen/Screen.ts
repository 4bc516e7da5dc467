import type { Device } from '../device';
import { type Created, windowsOf } from './created';
import {
  around,
  before,
  contains,
  type Matrix,
  multiply,
  overlap,
  type Rect,
  type Size,
  shift,
  transformOf,
} from './geometry';
import { type Box, contentOf, inside, Layout, startOf } from './Layout';
import type { Motions } from './Motions';
import { isAway, isClipping, isModal, isPager, isScroller, isSwitch, isText, type Props, type View } from './view';

/** What a finger touches: a view, or the part of a text in it. */
export interface Touched {
  box: Box;
  view: View;
}

/** Where everything is on the screen, with scrolling, animations and whatever covers it. */
export class Screen extends Layout {
  /** How much of the window's foot the system covers, with the keyboard or with buttons of its own. */
  covered = 0;
  constructor(
    device: Device,
    private readonly motions: Motions,
  ) {
    super(device);
  }

  /** The properties of a view, as animations show it now. */
  propsOf = ({ view }: Box): Props => {
    const moving = this.motions.of(view.tag);
    return Object.keys(moving).length ? { ...view.props, ...moving } : view.props;
  };
  /** Whether it is on its way to some place, perhaps with its page. */
  isMoving = ({ view, parent }: Box): boolean =>
    this.motions.isUnderWay(view.tag) || (!!parent && this.isMoving(parent));
  windows = (): Created[][] => windowsOf(this);

  placeOf(box: Box, part: Rect = { ...box, x: 0, y: 0 }): Rect {
    return around(multiply(this.matrixOf(box), shift(part.x, part.y)), part);
  }
  /** By what React has rendered last, without native animations. */
  committedPlaceOf = (box: Box): Rect =>
    around(
      this.matrixOf(box, ({ view }) => view.props),
      box,
    );
  /** From a view's own points to those of the screen. */
  private matrixOf(box: Box, read: (box: Box) => Props = this.propsOf): Matrix {
    let matrix = shift(0, 0);
    for (let one: Box | undefined = box; one && !isModal(one.view); one = one.parent) {
      const { x, y } = one.parent?.scroll ?? { x: 0, y: 0 };
      const own = transformOf(read(one), one);
      matrix = multiply(shift(one.x - x, one.y - y), own ? multiply(own, matrix) : matrix);
    }
    return matrix;
  }

  /** All views of open pages, in the order of the app. Many of them must be scrolled to. */
  shown(box = this.root): Box[] {
    return box.kids.flatMap((kid, index) => {
      const props = this.propsOf(kid);
      const isUnseen = props.display === 'none' || Number(props.opacity ?? 1) < 0.05 || isAway(kid.view, props);
      return isUnseen || (isPager(box.view) && index !== box.page) ? [] : [kid, ...this.shown(kid)];
    });
  }
  /** What of a view, or of a part of it, is neither cut off nor below the keyboard. */
  partInSight(box: Box, part?: Rect): Rect | undefined {
    const { width, height } = this.device;
    let rest = overlap(this.placeOf(box, part), { x: 0, y: 0, width, height: height - this.covered });
    for (let one = box.parent; one && !isModal(one.view); one = one.parent)
      if (isClipping(one.view)) rest = overlap(rest, this.placeOf(one));
    return rest.width > 1 && rest.height > 1 ? rest : undefined;
  }

  isInSight(box: Box): boolean {
    const { width = 0, height = 0 } = this.partInSight(box) ?? {};
    const whole = this.placeOf(box);
    return width > whole.width - 1 && height > whole.height - 1;
  }

  /** The topmost view that takes a touch there; or, within its own bounds, the topmost one that fits. */
  touched(x: number, y: number, fits?: (box: Box) => boolean): Touched | undefined {
    if (y >= this.device.height - this.covered) return undefined;
    return this.hit(this.windows().findLast((views) => views.length) ?? [], x, y, fits);
  }
  private hit(views: readonly Created[], x: number, y: number, fits?: (box: Box) => boolean): Touched | undefined {
    for (const { box, kids, x: left, y: top } of views.toReversed()) {
      const props = this.propsOf(box);
      const { pointerEvents = 'auto', hitSlop } = props;
      // Only iPhones skip what can't be seen.
      if (pointerEvents === 'none' || (this.device.platform === 'ios' && Number(props.opacity ?? 1) < 0.01)) continue;
      const point = before(transformOf(props, box) ?? shift(0, 0), x - left, y - top);
      if (!point || (isClipping(box.view) && !contains(box, point.x, point.y))) continue;
      const inner =
        pointerEvents !== 'box-only' && this.hit(kids, point.x + box.scroll.x, point.y + box.scroll.y, fits);
      if (inner) return inner;
      const isHit = fits ? contains(box, point.x, point.y) && fits(box) : contains(...widened(box, hitSlop, point));
      if (pointerEvents !== 'box-none' && isHit) return { box, view: spanAt(box, point.x, point.y) ?? box.view };
    }
    return undefined;
  }

  /** How far the content goes towards that place. */
  reachable(box: Box, { x, y }: { x: number; y: number }): { x: number; y: number } {
    const { width, height } = contentOf(box);
    const within = (most: number, value: number) => Math.max(0, Math.min(value, most));
    return { x: within(width - box.width, x), y: within(height + box.inset - box.height, y) };
  }
  /** Moves the content as far as it goes; whether it has moved. */
  scroll(box: Box, x: number, y: number): boolean {
    const next = this.reachable(box, { x, y });
    const hasMoved = next.x !== box.scroll.x || next.y !== box.scroll.y;
    box.scroll = next;
    return hasMoved;
  }
  /** What lists hold in place while rows arrive before it: the first view in sight, as both platforms choose it. */
  held(): { list: Box; row: Box; y: number }[] {
    return [...this.boxes.values()].flatMap((list) => {
      // Android forgets the lists of covered pages.
      if (this.device.platform === 'android' && isHidden(list)) return [];
      const { minIndexForVisible: from } = Object(list.view.props.maintainVisibleContentPosition);
      const rows = from === undefined ? [] : (list.kids.at(-1)?.kids.slice(from) ?? []);
      const row = rows.find(({ y, height }) => y + height > list.scroll.y) ?? rows.at(-1);
      return row ? { list, row, y: row.y } : [];
    });
  }
  /** The nearest list around a view that must be scrolled to show it, and where to. */
  scrollTo(box: Box): { list: Box; x: number; y: number } | undefined {
    const place = this.placeOf(box);
    for (let list = box.parent; list; list = list.parent) {
      if (!isScroller(list.view)) continue;
      const { x, y, width, height } = this.partInSight(list) ?? this.placeOf(list);
      const [right, down] = [place.x + place.width / 2 - x - width / 2, place.y + place.height / 2 - y - height / 2];
      const isOut = Math.abs(right) > width / 2 || Math.abs(down) > height / 2;
      // The lists of chats stand on their heads.
      const isTurned = this.placeOf(list, { ...POINT, y: 1 }).y < this.placeOf(list, POINT).y;
      if (isOut) return { list, x: list.scroll.x + right, y: list.scroll.y + (isTurned ? -down : down) };
    }
    return undefined;
  }
}

const POINT: Rect = { x: 0, y: 0, width: 0, height: 0 };

/** The area that takes touches may be larger than the view. */
function widened(box: Size, slop: unknown, { x, y }: { x: number; y: number }): [Size, number, number] {
  const all = typeof slop === 'number' ? slop : 0;
  const { left = all, right = all, top = all, bottom = all } = Object(slop) as Record<string, number>;
  return [{ width: box.width + left + right, height: box.height + top + bottom }, x + left, y + top];
}

/** The lines of a text with their places in its view. */
export function linesIn(box: Box) {
  const { x, y, width, height } = inside(box);
  const { lines = [], height: own = 0 } = box.lines ?? {};
  const { textAlignVertical, multiline } = box.view.props;
  const isField = !isText(box.view);
  const isCentred = textAlignVertical === 'center' || (isField && !multiline);
  // Fields follow what is written at their end.
  const isFull = isField && height < own;
  const top = y + (isCentred ? (height - own) / 2 : textAlignVertical === 'bottom' || isFull ? height - own : 0);
  return lines.map((line) => ({
    line,
    x: x + (isField ? Math.min(startOf(box, line.width), width - line.width) : startOf(box, line.width)),
    y: top + line.top,
    baseline: top + line.baseline,
  }));
}
/** The line of a field in which one writes. */
export function lineOfCursor(box: Box): Rect {
  const lines = linesIn(box);
  const at = (box.typed && !box.isSelected ? lines.at(-1) : lines[0]) ?? { x: 0, y: 0, line: { width: 0, height: 0 } };
  return { x: at.x, y: at.y, width: at.line.width, height: at.line.height };
}
/** The places of a part of a text. */
export const piecesOf = (box: Box): { view: View; place: Rect }[] =>
  linesIn(box).flatMap(({ line, x, y }) =>
    line.pieces.map((piece) => ({
      view: piece.owner,
      place: { x: x + piece.x, y, width: piece.width, height: line.height },
    })),
  );
const spanAt = (box: Box, x: number, y: number): View | undefined =>
  piecesOf(box).find(({ place }) => contains(place, x - place.x, y - place.y))?.view;

/** Whether the view is on a page that another one hides. */
export const isHidden = ({ view, parent }: Box): boolean => isAway(view) || (!!parent && isHidden(parent));
/** The button or field that gets the press on a view. */
export function pressedBy({ box, view }: Touched): Touched | undefined {
  if (view.props.onClick || isSwitch(view)) return { box, view };
  if (view !== box.view) return pressedBy({ box, view: box.view });
  return box.parent && pressedBy({ box: box.parent, view: box.parent.view });
}
/** The words in a view, as a screen reader reads them. */
export function wordsOf({ view, pieces = [], kids }: Box): string {
  const { accessibilityLabel, placeholder } = view.props;
  const own = accessibilityLabel ?? placeholder ?? [...pieces.map(({ text }) => text), ...kids.map(wordsOf)].join(' ');
  return String(own).trim();
}
/** What a message calls it. */
export const nameOf = (box: Box): string => `"${wordsOf(box).slice(0, 60) || box.view.name}"`;
