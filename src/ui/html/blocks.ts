import { parseDocument } from 'htmlparser2';

type Node = ReturnType<typeof parseDocument>['children'][number];

export interface Run {
  text: string;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  large?: boolean;
  color?: string;
  href?: string;
}
interface TextBlock {
  kind: 'text';
  runs: Run[];
  heading?: number;
  bullet?: string;
  align?: 'center' | 'right';
}
/** The source is as the author wrote it, the address what to load. */
interface PictureBlock {
  kind: 'image';
  source: string;
  address: string;
  isLine?: boolean;
}
export type Block = TextBlock | PictureBlock;
/** The address of a picture; undefined for those that are not to be loaded. */
export type AddressOf = (source: string) => string | undefined;

type Element = Extract<Node, { attribs: object }>;
type Look = Omit<Run, 'text'>;
/** The list around an item; numbered lists count their items. */
interface List {
  ordered: boolean;
  count: number;
}

/** Elements whose text is code or not meant for readers. */
const DROPPED = new Set(['script', 'style', 'head', 'title', 'iframe', 'object', 'noscript', 'template', 'svg']);
const BREAKING = new Set([
  'p',
  'div',
  'section',
  'article',
  'ul',
  'ol',
  'li',
  'h1',
  'h2',
  'h3',
  'h4',
  'h5',
  'h6',
  'table',
  'tr',
  'blockquote',
  'header',
  'footer',
]);
const SAFE_ADDRESS = /^https?:\/\//i;
const COLOR = /(?:^|;)\s*color\s*:\s*(#[0-9a-f]{3,8}|rgba?\([\d\s.,%]+\)|[a-z]+)\s*(?:;|$)/i;
const BOLD = /font-weight\s*:\s*(?:bold|[6-9]00)/i;
const ITALIC = /font-style\s*:\s*italic/i;
const UNDERLINED = /text-decoration(?:-line)?\s*:[^;:]*underline/i;
/** Joining two lines, browsers write the size that the editor's styles have. */
const LARGE = /font-size\s*:\s*(?:x-large|20px)/i;
const LARGE_FONT = '5';
/** Elements with a colour attribute: older posts have it where the editor now writes `font`. */
const COLOURED = new Set(['font', 'span', 'p']);
/** A picture that is only a divider. */
const LINE_CLASS = /\bsplit_line\b/;
const ALIGN = /text-align\s*:\s*(center|right|left|start)/i;
/** Comes from the source's formatting. Chinese authors begin paragraphs with other blanks, which stay. */
const BLANKS = /[ \t\r\n\f]+/g;
const FIRST_BLANKS = /^[ \t\r\n\f]+/;

const safe = (address: string | undefined): string | undefined =>
  address && SAFE_ADDRESS.test(address) ? address : undefined;

/** The text style inside an element. */
function styleIn({ name, attribs }: Element, around: Look): Look {
  const own = attribs.style ?? '';
  const color = own.match(COLOR)?.[1] ?? (COLOURED.has(name) ? attribs.color : undefined);
  return {
    ...around,
    ...((/^(b|strong|th|h\d)$/.test(name) || BOLD.test(own)) && { bold: true }),
    ...((/^(i|em)$/.test(name) || ITALIC.test(own)) && { italic: true }),
    ...((name === 'u' || UNDERLINED.test(own)) && { underline: true }),
    ...((attribs.size === LARGE_FONT || LARGE.test(own)) && { large: true }),
    ...(name === 'a' && safe(attribs.href) && { href: attribs.href }),
    ...(color && { color }),
  };
}

function pictureIn({ attribs }: Element, addressOf: AddressOf): PictureBlock | undefined {
  const { src: source = '' } = attribs;
  const address = safe(addressOf(source));
  const isLine = LINE_CLASS.test(attribs.class ?? '');
  return address ? { kind: 'image', source, address, ...(isLine && { isLine }) } : undefined;
}

type Align = TextBlock['align'];
/** The alignment inside an element. */
function alignIn({ attribs }: Element, around: Align): Align {
  const own = (attribs.align ?? attribs.style?.match(ALIGN)?.[1])?.toLowerCase();
  return own === 'center' || own === 'right' ? own : own ? undefined : around;
}

/** An empty paragraph for the element's text. */
function paragraphOf({ name }: Element, align: Align, list?: List): TextBlock {
  const heading = Number(/^h(\d)$/.exec(name)?.[1]);
  return {
    kind: 'text',
    runs: [],
    ...(heading && { heading }),
    ...(align && { align }),
    ...(name === 'li' && { bullet: list?.ordered ? `${++list.count}.` : '•' }),
  };
}

/** No real text is nested deeper; beyond this level only plain text is kept. */
const DEEPEST = 100;
function textsIn(nodes: readonly Node[]): Node[] {
  const texts: Node[] = [];
  const left = [...nodes].reverse();
  for (let node = left.pop(); node; node = left.pop()) {
    if (node.type === 'text') texts.push(node);
    else if ('attribs' in node && !DROPPED.has(node.name)) left.push(...[...node.children].reverse());
  }
  return texts;
}

const LINE_BREAK = '\n';
/** A line break alone in its paragraph: space that the author has left. */
const EMPTY_LINE: TextBlock = { kind: 'text', runs: [{ text: ' ' }] };

/** Without the empty lines that authors leave below their text, such as those behind a picture. */
function withoutLastLines(blocks: Block[]): Block[] {
  while (blocks.at(-1) === EMPTY_LINE) blocks.pop();
  const last = blocks.at(-1);
  if (last?.kind === 'text') while (last.runs.at(-1)?.text === LINE_BREAK) last.runs.pop();
  return blocks;
}

/** Converts HTML from a server to plain blocks: unknown elements are dropped, so that no page can inject code. */
export function blocksOf(html: string, addressOf: AddressOf = (source) => source): Block[] {
  const blocks: Block[] = [];
  let open: TextBlock | undefined;
  /** The editor adds an empty line behind each picture. */
  let isBehindPicture = false;

  const close = (): void => {
    const { runs = [], bullet } = open ?? {};
    if (open && runs.some(({ text }) => text.trim())) {
      // The last line break of a paragraph only ends its line.
      if (runs.at(-1)?.text === LINE_BREAK) runs.pop();
      blocks.push(open);
    } else if (runs.length && !bullet && !isBehindPicture) blocks.push(EMPTY_LINE);
    if (runs.length) isBehindPicture = false;
    open = undefined;
  };
  function add(run: Run, align: Align): void {
    open ??= { kind: 'text', runs: [], ...(align && { align }) };
    const text = open.runs.length ? run.text : run.text.replace(FIRST_BLANKS, '');
    // Between such blanks a line could not end.
    if (text) open.runs.push({ ...run, text: text.replaceAll('\u00a0', ' ') });
  }
  function take(element: Element, look: Look, around: Align, depth: number, list?: List): void {
    const { name, children } = element;
    if (name === 'br') return void open?.runs.push({ text: LINE_BREAK });
    if (name === 'img') {
      close();
      const picture = pictureIn(element, addressOf);
      const source = LINE_CLASS.test(element.attribs.class ?? '') ? undefined : safe(element.attribs.src);
      if (picture) blocks.push(picture);
      // Readers can still look at what isn't loaded.
      else if (source) blocks.push({ kind: 'text', runs: [{ text: source, href: source }] });
      isBehindPicture = !!picture;
      return;
    }
    const inner = styleIn(element, look);
    // Only what breaks lines can align them.
    if (!BREAKING.has(name)) return walk(children, inner, around, depth + 1, list);
    close();
    const align = alignIn(element, around);
    open = paragraphOf(element, align, list);
    walk(children, inner, align, depth + 1, /^[uo]l$/.test(name) ? { ordered: name === 'ol', count: 0 } : list);
    close();
  }
  function walk(nodes: readonly Node[], look: Look, align: Align, depth: number, list?: List): void {
    for (const node of depth < DEEPEST ? nodes : textsIn(nodes)) {
      if (node.type === 'text') add({ ...look, text: node.data.replace(BLANKS, ' ') }, align);
      else if ('attribs' in node && !DROPPED.has(node.name)) take(node, look, align, depth, list);
    }
  }
  walk(parseDocument(html).children, {}, undefined, 0);
  close();
  return withoutLastLines(blocks);
}

/** The text without formatting. */
export const wordsOf = (blocks: readonly Block[]): string =>
  blocks
    .map((block) => (block.kind === 'text' ? block.runs.map(({ text }) => text).join('') : ''))
    .filter((words) => words.trim())
    .join(' ')
    .trim();
