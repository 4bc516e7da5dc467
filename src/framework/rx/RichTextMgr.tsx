/*
 * Turns a tree of strings and plain objects into React elements by looking up a component for each
 * node. The manager's render passes the root to renderEle, which asks getRenderInfo for component
 * and props. The pieces for texts and views then call renderEle on the manager they were given, so
 * nested nodes use the same registrations. Registering a component therefore has to happen before
 * a tree that names it is rendered.
 */
import type { ComponentType, ReactNode } from 'react';
import { Emitter, LOG } from '../core';
import { Image, Text, View } from './elements';
import type { Source } from './picture';
import type { Style } from './styles';

const log = LOG.create('ke.RX');

/** A text, or an element with a style and children. */
type RichText = string | RichElement;
interface RichElement {
  /** The component that draws the element, in upper or lower case; texts need none. */
  comp?: string;
  style?: Partial<Style>;
  children?: readonly RichText[];
  /** Replaces the children. */
  text?: string;
  /** The source of an image. */
  source?: Source;
}

interface PieceProps {
  ele: RichElement;
  parentEle?: RichElement;
  style: Partial<Style>;
  mgr: RichTextMgr;
}
type Piece = ComponentType<PieceProps>;
type StyleBuilder = (style: Partial<Style>) => Partial<Style>;

const TextPiece: Piece = ({ ele, style, mgr }) => {
  // A non-empty text wins over the children; an empty one falls through to them.
  if (ele.text) return <Text style={style}>{ele.text}</Text>;
  if (!ele.children?.length) return null;
  // Strings stay bare here, so they take the style of the surrounding text instead of getting an
  // element of their own.
  return (
    <Text style={style}>
      {ele.children.map((child) => (typeof child === 'string' ? child : mgr.renderEle(child, ele)))}
    </Text>
  );
};
const ImagePiece: Piece = ({ ele, style }) => <Image source={ele.source} style={style} />;
/** Draws a view; callers have to register it themselves. */
export const ViewPiece: Piece = ({ ele, style, mgr }) => (
  <View style={style}>{ele.children?.map((child) => mgr.renderEle(child, ele))}</View>
);

const TEXT = 'text';
const asItIs: StyleBuilder = (style) => style;

/** Draws trees of texts and pictures with the components registered for them. */
export class RichTextMgr extends Emitter {
  static override __className = 'ke.RX.RichTextMgr';
  private styles!: Map<string, Partial<Style>>;
  private pieces!: Map<string, { Comp: Piece; styleBuilder: StyleBuilder }>;

  /**
   * Creates the maps before the first setComp, which writes to them; lookups also need them.
   */
  override ctor_b(): void {
    super.ctor_b();
    this.styles = new Map();
    this.pieces = new Map();
    this.setComp('Text', TextPiece);
    this.setComp('Image', ImagePiece);
    this.setComp('FastImage', ImagePiece);
  }

  /**
   * Names are stored in lower case, so a second registration as "TEXT" replaces "Text", and with
   * it the fallback for unknown names.
   */
  setComp(name: string, Comp: Piece, styleBuilder = asItIs): void {
    this.pieces.set(name.toLowerCase(), { Comp, styleBuilder });
  }
  /**
   * An unregistered name yields an empty style, not the given one.
   */
  buildStyle(name: string, style: Partial<Style> = {}): Partial<Style> {
    return this.pieces.get(name.toLowerCase())?.styleBuilder(style) ?? {};
  }

  getRenderInfo(given: RichText | undefined, parentEle?: RichElement): { Comp: Piece; props: PieceProps } | undefined {
    if (!given) return undefined;
    // A bare string borrows its parent's style as written, before any builder: "a" below { color:
    // 'red' } becomes { text: 'a', style: { color: 'red' } }.
    const ele = typeof given === 'string' ? { text: given, style: parentEle?.style } : given;
    const wanted = ele.comp ?? TEXT;
    const isKnown = this.pieces.has(wanted.toLowerCase());
    if (!isKnown) log.warn(`Comp [${wanted}] not exists!`);
    // An unknown component is drawn as text, with the style builder of text too: { comp: 'Video',
    // text: 'hi' } shows "hi".
    const name = isKnown ? wanted : TEXT;
    const Comp = this.pieces.get(name.toLowerCase())?.Comp ?? TextPiece;
    return { Comp, props: { style: this.buildStyle(name, ele.style), ele, parentEle, mgr: this } };
  }

  renderEle(ele: RichText | undefined, parentEle?: RichElement): ReactNode {
    const info = this.getRenderInfo(ele, parentEle);
    if (!info) return null;
    // The position among the parent's children serves as React's key, found by identity; strings
    // and the root get none.
    const place = typeof ele === 'object' ? parentEle?.children?.indexOf(ele) : undefined;
    return <info.Comp key={place} {...info.props} />;
  }
  render(ele: RichText | undefined): ReactNode {
    return this.renderEle(ele);
  }

  // For code outside this repository

  setStyle(name: string, style: Partial<Style>): void {
    // Unlike component names, style names are case-sensitive.
    this.styles.set(name, style);
  }
  getStyle(name: string): Partial<Style> | undefined {
    if (!this.styles.has(name)) log.warn(`Style [${name}] not exists!`);
    return this.styles.get(name);
  }
}

export const richTextMgr = new RichTextMgr();

/** An example for the gallery. */
const SAMPLE: RichText = {
  children: [
    'Texts can hold ',
    { style: { color: 'red' }, text: 'others' },
    ' and pictures ',
    { comp: 'Image', source: 'aite_select', style: { width: 20, height: 20 } },
  ],
};
export const RichTextSample = (): ReactNode => <Text>{richTextMgr.render(SAMPLE)}</Text>;
