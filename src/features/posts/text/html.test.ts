import { expect, it } from 'vitest';
import { getImage, getText, withSources } from './html';

const PAGE = `<head><title>No</title><img src="no.png"></head><div>One &amp; two</div><div><img style="width: 100%" src="custom/a.png" /><br></div>
<font>3 &lt; 4</font><img src='b.png?x=1&amp;y=2'><script>if (1 < 2) run('<b>')</script>`;

it('reads text and pictures of formatted content, without its head and scripts', () => {
  expect(getText(PAGE).trim()).toBe('One & two\n3 < 4');
  expect(getImage(PAGE)).toEqual(['custom/a.png', 'b.png?x=1&y=2']);
  expect(getText('First line<div>second line</div>').trim()).toBe('First line\nsecond line');
  expect([getText('plain 1 < 2'), getText(), getImage('')]).toEqual(['plain 1 < 2', '', []]);
});

it('replaces the address of each picture and nothing else', () => {
  const html = '<img class="x" src="/local/$1.png" alt="a"><p src="c">c</p><img src=d.png>';
  expect(withSources(html, (source) => `up/${source}"$&`)).toBe(
    '<img class="x" src="up//local/$1.png&quot;$&amp;" alt="a"><p src="c">c</p><img src="up/d.png&quot;$&amp;">',
  );
});
