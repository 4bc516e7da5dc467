import Yoga, { Direction, Edge, Errata, MeasureMode, type Node, PositionType } from 'yoga-layout';
import type { Device } from '../device';
import { type Ink, inkOf } from './fonts';
import type { Rect, Size } from './geometry';
import { breakLines, type Lines, type Piece } from './lines';
import { padField, style } from './styles';
import { isAnimation, isField, isImage, isModal, isSpan, isSwitch, isText, isVector, isWide, type View } from './view';

/** A view with its place in the parent. */
export interface Box extends Rect {
  view: View;
  parent?: Box;
  kids: Box[];
  node: Node;
  /** What was typed into a field, and how often. */
  typed: string;
  changes: number;
  /** The next key replaces all of it. */
  isSelected: boolean;
  /** The text of a text or a field, and its lines. */
  pieces?: Piece[];
  lines?: Lines;
  /** How far the content was scrolled. */
  scroll: { x: number; y: number };
  /** Room below the content, as for a keyboard. */
  inset: number;
  /** The open page of a pager. */
  page: number;
  /** What the app has last heard, by event. */
  told: Map<string, string>;
}

const SWITCHES = { android: { width: 47, height: 27 }, ios: { width: 51, height: 31 } };
const PLACEHOLDER = 0xffa9a9a9;
const hasText = (view: View): boolean => isText(view) || isField(view);
/** Whether the layout engine doesn't see the children. */
const isLeaf = (view: View): boolean =>
  hasText(view) || isImage(view) || isVector(view) || isAnimation(view) || isSwitch(view);

/** Lays out the views with React Native's own engine, and only those that have changed. */
export class Layout {
  readonly boxes = new Map<object, Box>();
  readonly root: Box;
  /** Whatever has got another frame or other lines; whoever tells the app empties it. */
  readonly changed = new Set<Box>();
  private readonly config = Yoga.Config.create();

  constructor(readonly device: Device) {
    this.config.setErrata(Errata.All);
    this.config.setPointScaleFactor(device.scale);
    this.root = this.create({ name: 'window', props: {}, handle: this, tag: 0, children: [] });
    this.root.node.setWidth(device.width);
    this.root.node.setHeight(device.height);
  }

  /** Takes over what React has rendered. */
  update(views: readonly View[]): void {
    this.adopt(
      this.root,
      views.map((view) => this.take(view, this.root)),
    );
    this.layOut();
  }
  /** Takes over a view that was changed outside React's rendering. */
  change(view: View, old: View['props']): void {
    const box = this.boxes.get(view.handle);
    if (!box) return;
    this.dress(box, old);
    this.layOut();
  }
  type(box: Box, text: string): void {
    box.typed = text;
    this.forgetText(box);
    this.layOut();
  }
  private layOut(): void {
    this.root.node.calculateLayout(this.device.width, this.device.height, Direction.LTR);
    this.read(this.root);
  }

  private create(view: View, parent?: Box): Box {
    const { contentOffset, initialPage } = view.props;
    const box: Box = {
      view,
      parent,
      kids: [],
      node: Yoga.Node.create(this.config),
      x: 0,
      y: 0,
      width: 0,
      height: 0,
      typed: '',
      changes: 0,
      isSelected: false,
      scroll: { x: 0, y: 0, ...(contentOffset as object | undefined) },
      inset: 0,
      page: Number(initialPage ?? 0),
      told: new Map(),
    };
    if (isSwitch(view)) box.node.setMeasureFunc(() => SWITCHES[this.device.platform]);
    if (hasText(view)) box.node.setMeasureFunc((...room) => this.measureText(box, ...room));
    this.boxes.set(view.handle, box);
    this.changed.add(box);
    return box;
  }
  private measureText(box: Box, width: number, widthMode: number, height: number, heightMode: number): Size {
    const lines = this.linesOf(box, widthMode === MeasureMode.Undefined ? Number.POSITIVE_INFINITY : width);
    const within = (most: number, mode: number, own: number) =>
      mode === MeasureMode.Exactly ? most : mode === MeasureMode.AtMost ? Math.min(own, most) : own;
    return { width: within(width, widthMode, lines.width), height: within(height, heightMode, lines.height) };
  }
  private take(view: View, parent: Box): Box {
    const known = this.boxes.get(view.handle);
    if (known?.view === view) return known;
    const box = known ?? this.create(view, parent);
    const old = known?.view.props ?? {};
    Object.assign(box, { view, parent });
    this.dress(box, old);
    const children = hasText(view) ? inlineViews(view) : isLeaf(view) ? [] : view.children;
    this.adopt(
      box,
      children.map((child) => this.take(child, box)),
    );
    return box;
  }
  private dress(box: Box, old: View['props']): void {
    const { view, node } = box;
    const { props } = view;
    if (old !== props) style(node, old, props);
    if (isModal(view)) {
      node.setPositionType(PositionType.Absolute);
      node.setWidth(this.device.width);
      node.setHeight(this.device.height);
    }
    if (!hasText(view)) return;
    if (isField(view)) {
      if (this.device.platform === 'android') padField(node, props);
      if (props.text !== old.text) box.typed = String(props.text ?? '');
    }
    this.forgetText(box);
  }
  private forgetText(box: Box): void {
    box.pieces = undefined;
    box.node.markDirty();
  }
  private adopt(box: Box, kids: Box[]): void {
    const old = box.kids;
    if (old.length === kids.length && old.every((kid, index) => kid === kids[index])) return;
    const isEngines = !isLeaf(box.view);
    if (isEngines) for (const kid of old) box.node.removeChild(kid.node);
    const kept = new Set(kids);
    for (const kid of old) if (!kept.has(kid)) this.free(kid);
    if (isEngines) for (const [index, kid] of kids.entries()) box.node.insertChild(kid.node, index);
    box.kids = kids;
  }
  private free(box: Box): void {
    this.adopt(box, []);
    this.boxes.delete(box.view.handle);
    this.changed.delete(box);
    box.node.free();
  }
  /** Gives back the engine's memory. */
  end(): void {
    this.free(this.root);
    this.config.free();
  }

  private read(box: Box): void {
    const { left: x, top: y, width, height } = box.node.getComputedLayout();
    if (x !== box.x || y !== box.y || width !== box.width || height !== box.height) this.changed.add(box);
    Object.assign(box, { x, y, width, height });
    if (hasText(box.view)) return this.placeText(box);
    // What stands in a hidden view stays as it was.
    if (box.view.props.display === 'none') return;
    for (const kid of box.kids) {
      if (!kid.node.hasNewLayout()) continue;
      kid.node.markLayoutSeen();
      this.read(kid);
    }
    const { alignItems, flexDirection } = box.view.props;
    if (alignItems === 'baseline' && String(flexDirection).startsWith('row')) alignLines(box);
  }
  private placeText(box: Box): void {
    this.changed.add(box);
    const room = inside(box);
    const lines = this.linesOf(box, room.width, true);
    box.lines = lines;
    for (const line of lines.lines)
      for (const { inline, x } of line.pieces) {
        if (!inline) continue;
        inline.x = room.x + x + startOf(box, line.width);
        inline.y = room.y + line.foot - inline.height;
      }
  }

  private linesOf(box: Box, width: number, isDrawn = false): Lines {
    const { view } = box;
    const isLong = isField(view) && !isWide(view);
    box.pieces ??= this.piecesOf(box);
    return breakLines(isDrawn ? this.drawn(box.pieces) : box.pieces, {
      device: this.device,
      width: isLong ? Number.POSITIVE_INFINITY : width,
      lines: isField(view) ? 0 : Number(view.props.numberOfLines ?? 0),
      isPadded: view.props.includeFontPadding !== false,
    });
  }
  /** Android with bold text measures texts in the regular font, but draws those that name no font in a bold one. */
  private drawn(pieces: Piece[]): Piece[] {
    const { platform, hasBoldText } = this.device;
    if (platform === 'ios' || !hasBoldText) return pieces;
    return pieces.map((piece) => {
      const { fontWeight, fontFamily } = piece.ink;
      return fontWeight || fontFamily ? piece : { ...piece, ink: { ...piece.ink, fontWeight: 700 } };
    });
  }
  private piecesOf({ view, typed }: Box): Piece[] {
    const { placeholder, placeholderTextColor } = view.props;
    // The ground of the whole is drawn as that of any view.
    const ink: Ink = { ...inkOf({ fontSize: 14 }, view.props), backgroundColor: undefined };
    const seen = view.props.secureTextEntry ? '•'.repeat(typed.length) : typed;
    const pieces: Piece[] = typed ? [{ text: seen, ink, owner: view }] : [];
    const add = (views: readonly View[], inherited: Ink, owner: View): void => {
      for (const one of views) {
        const inline = this.boxes.get(one.handle);
        if (one.name === 'RCTRawText') pieces.push({ text: String(one.props.text ?? ''), ink: inherited, owner });
        else if (!inline) add(one.children, inkOf(inherited, one.props), one);
        else {
          inline.node.calculateLayout(undefined, undefined, Direction.LTR);
          this.read(inline);
          pieces.push({ text: '\ufffc', ink: inherited, owner: one, inline });
        }
      }
    };
    add(view.children, ink, view);
    if (pieces.length) return pieces;
    const color = Number(placeholderTextColor ?? PLACEHOLDER);
    return [{ text: String(placeholder ?? ''), ink: { ...ink, color }, owner: view }];
  }
}

/** The views that stand in a text. */
const inlineViews = ({ children }: View): View[] =>
  children.flatMap((child) => (isSpan(child) || isText(child) ? inlineViews(child) : [child]));

/** The room for content, within border and padding. */
export function inside({ node, width, height }: Box): Rect {
  const edge = (side: Edge) => node.getComputedPadding(side) + node.getComputedBorder(side);
  const [x, y] = [edge(Edge.Left), edge(Edge.Top)];
  return { x, y, width: width - x - edge(Edge.Right), height: height - y - edge(Edge.Bottom) };
}
/** Where a line of that width begins. */
export function startOf(box: Box, width: number): number {
  const { textAlign } = box.view.props;
  const spare = inside(box).width - width;
  return textAlign === 'center' ? spare / 2 : textAlign === 'right' ? spare : 0;
}
/** What can be scrolled. On iPhones the control that refreshes it stands before the content. */
export const contentOf = ({ kids }: Box): Size =>
  kids.find(({ view }) => view.name !== 'RCTRefreshControl') ?? { width: 0, height: 0 };

export const isWithin = (box: Box, other: Box): boolean =>
  !!box.parent && (box.parent === other || isWithin(box.parent, other));

function baselineOf(box: Box): number {
  const line = box.lines?.lines[0];
  if (line) return inside(box).y + line.baseline;
  const [first] = box.kids;
  return first ? first.y + baselineOf(first) : box.height;
}
/** The engine's JavaScript version can't ask texts for their baseline. */
function alignLines({ kids }: Box): void {
  const baselines = kids.map(baselineOf);
  const top = Math.min(...kids.map(({ y }) => y));
  kids.forEach((kid, index) => {
    kid.y = top + Math.max(...baselines) - (baselines[index] ?? 0);
  });
}
