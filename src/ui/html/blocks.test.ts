/*
 * Feeds HTML strings to `blocksOf` and compares the complete list of blocks. As `toEqual` checks
 * the whole result, a block too many, a lost one or a wrong order fails as well. The inputs cover
 * what servers and editors send: nested lists, empty lines, scripts, older attributes and pictures
 * that may not be loaded.
 */
import { expect, it } from 'vitest';
import { blocksOf } from './blocks';

/**
 * Source and address are equal here because `blocksOf` by default loads what the author wrote.
 */
const picture = (address: string, more: object = {}) => ({ kind: 'image', source: address, address, ...more });

it('keeps texts, headings, lists and links in order', () => {
  // The blank between heading and paragraph makes no block, and `tail`, which has no element
  // around it, gets a paragraph of its own.
  expect(blocksOf('<h2>Rules</h2> <p>Be <b>kind</b>,<br>always.</p><ol><li>One</li><li>Two</li></ol>tail')).toEqual([
    { kind: 'text', heading: 2, runs: [{ text: 'Rules', bold: true }] },
    {
      kind: 'text',
      runs: [{ text: 'Be ' }, { text: 'kind', bold: true }, { text: ',' }, { text: '\n' }, { text: 'always.' }],
    },
    { kind: 'text', bullet: '1.', runs: [{ text: 'One' }] },
    { kind: 'text', bullet: '2.', runs: [{ text: 'Two' }] },
    { kind: 'text', runs: [{ text: 'tail' }] },
  ]);
});

it('keeps the empty lines of an author, except for the one behind a picture', () => {
  const line = '<div><br></div>';
  // Both breaks directly behind the picture vanish, as no paragraph is open that could take them.
  const photo = '<img src="https://a/b.png" /><br/><br/>';
  const words = (text: string) => ({ kind: 'text', runs: [{ text }] });
  // Of the two empty lines behind the picture the first is taken for the editor's own, so one
  // remains; both between One and Two stay.
  expect(blocksOf(`<div>One</div>${line}${line}<div>Two</div>${photo}${line}${line}<div>Three</div>`)).toEqual([
    ...['One', ' ', ' ', 'Two'].map(words),
    picture('https://a/b.png'),
    ...[' ', 'Three'].map(words),
  ]);
});

it('removes scripts from content of a server', () => {
  const html =
    '<script>steal()</script><img src=x onerror=steal()><img src="https://a/b.png"><a href="javascript:steal()">here</a><iframe src="https://a"></iframe>';
  // The source `x` is no http address, so that picture leaves neither a block nor a link. The
  // `javascript:` link loses its address but keeps its words.
  expect(blocksOf(html)).toEqual([picture('https://a/b.png'), { kind: 'text', runs: [{ text: 'here' }] }]);
});

it('supports the formatting of posts', () => {
  // Size and colour come as attributes here, and weight, slant and underline partly as styles;
  // both ways have to give the same runs.
  const html =
    '<div align="center"><font size="5" color="#F06AAF">Big</font></div><div><img class="split_line" src=\'https://a/line.png\'></div><b style="font-style: italic;">Both</b><span color="#0870DD" style="font-weight:700; text-decoration: underline">too</span>';
  // `Both` and `too` share one block, since neither `b` nor `span` breaks the line.
  expect(blocksOf(html)).toEqual([
    { kind: 'text', align: 'center', runs: [{ text: 'Big', large: true, color: '#F06AAF' }] },
    picture('https://a/line.png', { isLine: true }),
    {
      kind: 'text',
      runs: [
        { text: 'Both', bold: true, italic: true },
        { text: 'too', bold: true, underline: true, color: '#0870DD' },
      ],
    },
  ]);
});

// From level 100 on, `textsIn` collects the texts in a loop, so the depth of the recursion doesn't
// grow with the input.
it('reads text with extremely deep nesting', () => {
  const html = `${'<div>'.repeat(5000)}Deep down${'</div>'.repeat(5000)}`;
  expect(blocksOf(html)).toEqual([{ kind: 'text', runs: [{ text: 'Deep down' }] }]);
});

it('loads only the pictures that it may, and links to the others', () => {
  // Refuses complete addresses and puts relative ones below its own host.
  const addressOf = (source: string) => (/^https?:/.test(source) ? undefined : `https://files/${source}`);
  const elsewhere = 'https://b/c.png';
  // The quoted `>` must not end the tag, and the slash in `img/src` has to count as a blank.
  expect(blocksOf(`<img alt=">" src="${elsewhere}"><img/src=a.png>`, addressOf)).toEqual([
    { kind: 'text', runs: [{ text: elsewhere, href: elsewhere }] },
    { kind: 'image', source: 'a.png', address: 'https://files/a.png' },
  ]);
});

it('reads a text as its author saw it, whatever the browser has written', () => {
  // The ideographic blanks U+3000 indent a paragraph and must survive, unlike the line feeds that
  // `join` puts between the elements.
  const words = (text: string, more: object = {}) => ({ kind: 'text', runs: [{ text }], ...more });
  const html = [
    '<div><span style="font-size: 20px;">A heading, corrected</span></div>',
    '<div>\u3000\u3000第一段。</div>',
    '<div style="text-align: center;">Above<div><img class="split_line" src="https://a/l.png"></div>Below</div>',
    '<div>The last line<br><br></div><div><br></div>',
  ].join('\n');
  // The divider splits its paragraph in two, and `Below` is still centred. At the end three breaks
  // go: one just ends its line, the other two are empty lines below the text.
  expect(blocksOf(html)).toEqual([
    { kind: 'text', runs: [{ text: 'A heading, corrected', large: true }] },
    words('\u3000\u3000第一段。'),
    words('Above', { align: 'center' }),
    picture('https://a/l.png', { isLine: true }),
    words('Below', { align: 'center' }),
    words('The last line'),
  ]);
});
