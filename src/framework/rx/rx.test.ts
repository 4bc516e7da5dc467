/*
 * Checks how styles merge and are cached, how a window becomes a portrait size, and how a tray
 * orders its panels. Each style test builds its own manager, so no name or unread sheet carries
 * over. The expected values fix which layer wins, when sheets are read and which changes are
 * announced.
 */
import { expect, it, vi } from 'vitest';
import type { StyleName } from '../../app/styles';
import { portrait } from './portrait';
import { createStyleMgr } from './styles';
import { Tray } from './Tray';

/** Code outside this repository also gives several names in one text, and unknown ones. */
const fromOutside = (names: string) => names as StyleName;

it('merges styles by name, list and value; later ones win', () => {
  const mgr = createStyleMgr();
  mgr.set('text_001', { fontSize: 36, color: 'black' });
  // The empty base is skipped, and the style's own '#222' is laid over the black of `text_001`.
  mgr.set('text_bold', { fontWeight: 'bold', color: '#222' }, ['', 'text_001']);
  expect(mgr.use('text_bold')).toEqual({ fontSize: 36, color: '#222', fontWeight: 'bold' });
  expect(
    mgr.use(fromOutside('text_bold, text_001'), '', null, false, fromOutside('unknown'), [undefined, { color: 'red' }]),
  ).toEqual({
    fontSize: 36,
    color: 'red',
    fontWeight: 'bold',
  });
});

it('returns copies to callers, and the current style to views', () => {
  const mgr = createStyleMgr();
  mgr.set('bg_001', { opacity: 1 });
  expect(mgr.read('bg_001')).toEqual({ opacity: 1 });
  mgr.use('bg_001').opacity = 0;
  expect(mgr.read('bg_001')).toEqual({ opacity: 1 });
  mgr.set('bg_001', { opacity: 0.5 });
  expect(mgr.read('bg_001')).toEqual({ opacity: 0.5 });
});

it('reads sheets when a style is first used; a style that is set later replaces theirs', () => {
  const mgr = createStyleMgr();
  const sheet = vi.fn(() => ({ bg_001: { opacity: 1 }, fixed: { flex: 1 } }));
  mgr.add([sheet]);
  expect(mgr.read({ flex: 2 })).toEqual({ flex: 2 });
  expect(sheet).not.toHaveBeenCalled();
  // `set` reads waiting sheets first, so the sheet's `bg_001` can't overwrite this one afterwards;
  // its opacity goes, as the whole style is replaced.
  mgr.set('bg_001', { flex: 3 });
  expect(mgr.use('fixed', 'bg_001')).toEqual({ flex: 3 });
  expect(sheet).toHaveBeenCalledOnce();
});

// A zero size falls back to 395 by 782; the two widest windows keep their height but get a
// narrower column.
it.each([
  [
    { width: 390, height: 844 },
    { width: 390, height: 844 },
  ],
  [
    { width: 800, height: 360 },
    { width: 360, height: 800 },
  ],
  [
    { width: 0, height: 0 },
    { width: 395, height: 782 },
  ],
  [
    { width: 1440, height: 900 },
    { width: 450, height: 900 },
  ],
  [
    { width: 820, height: 1180 },
    { width: 480, height: 1180 },
  ],
])('a window of %o is drawn as %o', (window, drawn) => {
  expect(portrait(window)).toEqual(drawn);
});

it('stacks panels, the latest on top', () => {
  const tray = new Tray<{ name: string }>();
  const [first, second] = [{ name: 'first' }, { name: 'second' }];
  const seen: string[] = [];
  tray.on('panels', () => void seen.push(tray.panels.map(({ name }) => name).join()));
  tray.add(first);
  tray.add(second);
  tray.add(first);
  tray.remove(first);
  tray.remove(first);
  // Five calls give four entries: adding `first` again moves it to the top, and removing it twice
  // is announced once.
  expect(seen).toEqual(['first', 'first,second', 'second,first', 'second']);
});
