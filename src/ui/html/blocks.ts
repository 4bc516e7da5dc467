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
export type Block =
  | { kind: 'text'; runs: Run[]; heading?: number; bullet?: string; align?: 'center' | 'right' }
  | { kind: 'image'; src: string; isLine?: boolean };

/** Their text is code or belongs to no reader. */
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
const UNDERLINED = /text-decoration[\w-]*\s*:[^;]*underline/i;
const LARGE = /font-size\s*:\s*x-large/i;
const LARGE_FONT = '5';
/** A picture that only divides the text. */
const LINE_CLASS = /\bsplit_line\b/;
const ALIGN = /text-align\s*:\s*(center|right)/i;

const safe = (address: string | undefined): string | undefined =>
  address && SAFE_ADDRESS.test(address) ? address : undefined;

/** Server HTML as a list of plain blocks: what isn't known here is not shown, so no page can bring code with it. */
export function blocksOf(html: string): Block[] {
  const blocks: Block[] = [];
  let open: Extract<Block, { kind: 'text' }> | undefined;

  const close = (): void => {
    if (open?.runs.some(({ text }) => text.trim())) blocks.push(open);
    open = undefined;
  };
  function add(run: Run): void {
    open ??= { kind: 'text', runs: [] };
    // White space at the start of a line is the source's, not the text's.
    const text = open.runs.length ? run.text : run.text.trimStart();
    if (text) open.runs.push({ ...run, text });
  }

  function walk(nodes: readonly Node[], style: Omit<Run, 'text'>, list?: { ordered: boolean; count: number }): void {
    for (const node of nodes) {
      if (node.type === 'text') add({ ...style, text: node.data.replace(/\s+/g, ' ') });
      if (!('attribs' in node) || DROPPED.has(node.name)) continue;
      const { name, attribs, children } = node;
      if (name === 'br') {
        if (open) open.runs.push({ text: '\n' });
        continue;
      }
      if (name === 'img') {
        const src = safe(attribs.src);
        close();
        const isLine = LINE_CLASS.test(attribs.class ?? '');
        if (src) blocks.push({ kind: 'image', src, ...(isLine && { isLine }) });
        continue;
      }
      const own = attribs.style ?? '';
      const inner = {
        ...style,
        ...((/^(b|strong|th|h\d)$/.test(name) || BOLD.test(own)) && { bold: true }),
        ...((/^(i|em)$/.test(name) || ITALIC.test(own)) && { italic: true }),
        ...((name === 'u' || UNDERLINED.test(own)) && { underline: true }),
        ...((attribs.size === LARGE_FONT || LARGE.test(own)) && { large: true }),
        ...(name === 'a' && safe(attribs.href) && { href: attribs.href }),
      };
      const color = own.match(COLOR)?.[1] ?? (name === 'font' ? attribs.color : undefined);
      if (color) inner.color = color;
      if (!BREAKING.has(name)) {
        walk(children, inner, list);
        continue;
      }
      close();
      open = { kind: 'text', runs: [] };
      const heading = Number(/^h(\d)$/.exec(name)?.[1]);
      if (heading) open.heading = heading;
      const align = (attribs.align ?? own.match(ALIGN)?.[1])?.toLowerCase();
      if (align === 'center' || align === 'right') open.align = align;
      if (name === 'li') open.bullet = list?.ordered ? `${++list.count}.` : '•';
      walk(children, inner, /^[uo]l$/.test(name) ? { ordered: name === 'ol', count: 0 } : list);
      close();
    }
  }
  walk(parseDocument(html).children, {});
  close();
  return blocks;
}

/** The words alone. */
export const wordsOf = (blocks: readonly Block[]): string =>
  blocks
    .map((block) => (block.kind === 'text' ? block.runs.map(({ text }) => text).join('') : ''))
    .filter(Boolean)
    .join(' ')
    .trim();
