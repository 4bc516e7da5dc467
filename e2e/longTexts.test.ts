/*
 * Makes random but repeatable edits in the post editor and compares what its author sees with what
 * readers get. The editor's page is loaded on its own, without the app: orders go in through its
 * `receive`, and its change messages are caught to keep the latest HTML in `written`. After an
 * edit the live document is read by its computed styles, the HTML goes through `blocksOf`, and
 * both become lists of pieces, one for each sign or picture, which have to be equal.
 */
import { chromium, type Page } from 'playwright-core';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type EditorOrder, editorPage } from '../src/features/posts/publish/editor/editorPage';
import { type Block, blocksOf } from '../src/ui/html/blocks';
import { findChromium } from './support/chromium';
import { PATIENCE_MS } from './support/phone';

const PICTURE = 'https://files.test/photo.png';
const STEPS = 400;
/** After so many steps the text begins anew. */
const LIFE = 20;

/** The same numbers from 0 to 1 in each run. */
function dice(seed: number): () => number {
  // The seed must not be 0, which would yield 0 for ever. Products stay far below 2^53, so the
  // arithmetic is exact, and results stay below 1, so an index made from them never runs past a
  // list. A seed of 1 gives 48271 / 2147483647, about 0.00002.
  let last = seed;
  return () => {
    last = (last * 48_271) % 2_147_483_647;
    return last / 2_147_483_647;
  };
}

/** A piece of a text as somebody sees it: the same for author and readers. */
type Piece = string;
/**
 * Formats that don't apply leave nothing behind: a large, underlined, centred a becomes 'a large
 * underlined center', a plain one just 'a'.
 */
const pieceOf = (text: string, isLarge: boolean, isBold: boolean, isUnderlined: boolean, align = ''): Piece =>
  [text, isLarge && 'large', isBold && 'bold', isUnderlined && 'underlined', align].filter(Boolean).join(' ');

/**
 * White space is dropped here as in `authorSees`, so differences in spaces or line breaks go
 * unnoticed. Both split by code points, which keeps the pieces comparable.
 */
const readersSee = (blocks: readonly Block[]): Piece[] =>
  blocks.flatMap((block) => {
    if (block.kind === 'image') return ['picture'];
    return block.runs.flatMap(({ text, large, bold, underline }) =>
      [...text.replace(/\s/g, '')].map((sign) => pieceOf(sign, !!large, !!bold, !!underline, block.align)),
    );
  });

/** Runs in the editor's page. */
function authorSees(): [sign: string, isLarge: boolean, isBold: boolean, isUnderlined: boolean, align: string][] {
  // Playwright sends this function to the page as source text, so it can't use constants or
  // helpers of this module.
  const text = document.getElementById('text')!;
  const walker = document.createTreeWalker(text, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT);
  const seen: ReturnType<typeof authorSees> = [];
  while (walker.nextNode()) {
    const node = walker.currentNode;
    if (node instanceof HTMLImageElement) seen.push(['picture', false, false, false, '']);
    if (!(node instanceof Text)) continue;
    const parent = node.parentElement!;
    const { fontSize, fontWeight } = getComputedStyle(parent);
    // Only a block aligns its lines.
    let block = parent;
    // Climbs out of inline elements: for a bold word within a centred div it ends at the div.
    while (getComputedStyle(block).display === 'inline') block = block.parentElement!;
    const { textAlign } = getComputedStyle(block);
    let isUnderlined = false;
    // Size and weight are inherited, but an underline isn't: in `<u><b>x</b></u>` the computed
    // style of the inner element has none, though the line is drawn. So all elements up to the
    // editor's root are asked.
    for (let around: Element | null = parent; around && around !== text; around = around.parentElement) {
      if (getComputedStyle(around).textDecorationLine.includes('underline')) isUnderlined = true;
    }
    // Searching within the value also finds 'center' in '-webkit-center'. Left, start and justify
    // all count as no alignment.
    const align = /center|right/.exec(textAlign)?.[0] ?? '';
    for (const sign of node.data.replace(/\s/g, '')) {
      seen.push([sign, fontSize === '20px', Number(fontWeight) >= 600, isUnderlined, align]);
    }
  }
  return seen;
}

let page: Page;
let close: () => Promise<void>;
beforeAll(async () => {
  const browser = await chromium.launch({ executablePath: findChromium() });
  close = () => browser.close();
  page = await browser.newPage({ viewport: { width: 390, height: 700 } });
  page.setDefaultTimeout(PATIENCE_MS);
  // Pictures need no network this way. The 404 doesn't matter, since only the image elements are
  // compared.
  await page.route('**/photo.png', (route) => route.fulfill({ status: 404 }));
  await page.setContent(editorPage({ placeholder: 'Write', longest: 20_000 }));
  await page.evaluate(() => {
    addEventListener('message', ({ data }) => {
      const { event, html } = JSON.parse(data as string) as { event: string; html?: string };
      if (event === 'change') Object.assign(window, { written: html });
    });
  });
});
afterAll(() => close());

const order = (one: EditorOrder) =>
  page.evaluate((given) => (window as unknown as { receive(order: unknown): void }).receive(given), one);

it('shows readers the words, formats, alignment and pictures that the author has seen', async () => {
  const random = dice(20_261_231);
  // All choices draw from one sequence, so adding an act or another draw changes each step that
  // comes after it.
  const one = <Item>(items: readonly Item[]): Item => items[Math.floor(random() * items.length)]!;
  const press =
    (key: string, times = 1) =>
    async () => {
      for (let time = 0; time < times; time++) await page.keyboard.press(key);
    };
  const format = (name: 'bold' | 'underline' | 'justifyLeft' | 'justifyCenter' | 'justifyRight') => () =>
    order({ do: 'format', name });
  const acts: Record<string, () => Promise<unknown>> = {
    write: () => page.keyboard.type(one(['word ', 'two words', '三个字', 'The end.'])),
    'write again': () => page.keyboard.type('more'),
    'new line': press('Enter'),
    delete: press('Backspace', 3),
    'delete much': press('Backspace', 9),
    back: press('ArrowLeft', 4),
    up: press('ArrowUp'),
    select: press('Shift+ArrowLeft', 5),
    undo: press('Control+z'),
    bold: format('bold'),
    underline: format('underline'),
    left: format('justifyLeft'),
    centre: format('justifyCenter'),
    right: format('justifyRight'),
    large: () => order({ do: 'format', name: 'fontSize', value: one(['3', '5']) }),
    picture: () => order({ do: 'picture', uri: PICTURE, height: '100px' }),
    divider: () => order({ do: 'insert', html: `<div><img class="split_line" src='${PICTURE}'></div><br>` }),
  };
  const names = Object.keys(acts);
  const wrong: unknown[] = [];
  let road: string[] = [];
  for (let step = 0; step < STEPS; step++) {
    if (step % LIFE === 0) {
      road = [];
      // Emptying the text isn't enough: the acts that use the keyboard need the focus in the
      // editor.
      await order({ do: 'set', html: '', files: [] });
      await order({ do: 'focus' });
    }
    const name = one(names);
    // Remembers the acts since the text was last emptied, so that a failure can be repeated by
    // hand.
    road.push(name);
    await acts[name]!();
    const seen = (await page.evaluate(authorSees)).map((each) => pieceOf(...each));
    // The page's messages arrive after its own work.
    const html = await page.evaluate(
      () => new Promise<string>((done) => setTimeout(() => done((window as unknown as { written: string }).written))),
    );
    const read = readersSee(blocksOf(html));
    if (String(seen) === String(read)) continue;
    const at = seen.findIndex((piece, place) => piece !== read[place]);
    wrong.push({ road: road.join(', '), author: seen.slice(at, at + 4), reader: read.slice(at, at + 4), html });
    // A text that has gone wrong would go on failing, so the rest of its life is skipped. At step
    // 27 this adds 12, and the loop goes on with 40, where a new text begins.
    step += LIFE - 1 - (step % LIFE);
  }
  expect(wrong).toEqual([]);
});

it('adds a picture behind one that is selected, as phones select what is held', async () => {
  await order({ do: 'set', html: `<div>before</div><img src="${PICTURE}"><div>behind</div>`, files: [] });
  await page.evaluate(() => getSelection()!.selectAllChildren(document.getElementById('text')!));
  await order({ do: 'picture', uri: 'new.png', height: '100px' });
  // The new picture must come after everything selected and replace none of it, so the old picture
  // still stands between the two words.
  const pieces = (await page.evaluate(authorSees)).map(([sign]) => sign).join('');
  expect(pieces).toBe('beforepicturebehindpicture');
});
