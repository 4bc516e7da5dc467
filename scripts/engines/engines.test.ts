/*
 * Short pieces of script and style go through `lateInScripts` and `lateInStyles` with the browsers
 * of `WEB_VIEWS`. For scripts the names in the complaints are compared, for styles only the number
 * of complaints. Refused samples stand beside ones that pass because they ask first, bring a
 * replacement or have a fallback.
 */
import { describe, expect, it } from 'vitest';
import { lateInScripts } from './scripts';
import { lateInStyles } from './styles';
import { WEB_VIEWS } from './webViews';

/**
 * Each text becomes a file of its own, read together with the others, so a second one can bring a
 * method that the first calls. Of `0.js: "at" needs ...` only `at` is left.
 */
const lateIn = (text: string, ...others: string[]): string[] =>
  lateInScripts(
    WEB_VIEWS,
    [text, ...others].map((each, at) => ({ file: `${at}.js`, text: each })),
  ).map((line) => line.replace(/^.*?"(.*?)".*$/, '$1'));

describe('a page for old web views', () => {
  it.each([
    ['row.at(-1)', 'at'],
    ['list.replaceChildren()', 'replaceChildren'],
    ['list.toReversed()', 'toReversed'],
    ['const sheet = new CSSStyleSheet()', 'CSSStyleSheet'],
    ['fetch(url, { signal: AbortSignal.timeout(9) })', 'timeout'],
    ['structuredClone(state)', 'structuredClone'],
    ['name ??= "x"', '??='],
    ['/(?<=a)b/.test(text)', '(?<='],
  ])('is refused for %s', (script, name) => expect(lateIn(script)).toEqual([name]));

  it.each([
    ['if (window.requestIdleCallback) requestIdleCallback(run)'],
    ['typeof structuredClone === "function" ? structuredClone(state) : state'],
    ['"share" in navigator && navigator.share(link)'],
    ['list.replaceChildren?.()'],
    ['try { list.replaceChildren() } catch { list.textContent = "" }'],
    ['row.at(-1)', 'if (!Array.prototype.at) Array.prototype.at = function (place) { return this[place] }'],
    ['const row = { at: (place) => place }; row.at(1)'],
  ])('may use %s', (script, ...others) => expect(lateIn(script, ...others)).toEqual([]));

  it.each([
    ['height: 100dvh', 'height: 100vh; height: 100dvh'],
    ['width: min(100cqw, 3px)', 'width: min(var(--wide), 3px)'],
    ['overflow: clip', 'overflow: hidden'],
    ['translate: 50% 0', 'transform: translate(50%, 0)'],
    ['display: flex; gap: 1px', 'display: grid; gap: 1px'],
    ['mask: none', '-webkit-mask: none; mask: none'],
    ['& b { margin: 0 }', '} a b { margin: 0 '],
    ['} a:has(b) { margin: 0', '} @supports selector(:has(b)) { a:has(b) { margin: 0 } '],
  ])('is refused for the style "%s", not for "%s"', (late, fine) => {
    // Each sample lands between `a {` and `}`. One that begins with `}` closes that rule at once
    // and leaves its own last rule open for the final brace.
    const complaints = [late, fine].map(
      (text) => lateInStyles(WEB_VIEWS, { file: 'a.css', text: `a { ${text} }` }).length,
    );
    expect(complaints).toEqual([1, 0]);
  });
});
