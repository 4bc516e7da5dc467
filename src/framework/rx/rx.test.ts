import { expect, it } from 'vitest';
import { portrait } from './portrait';
import { createStyleMgr } from './styles';
import { Tray } from './Tray';

it('lays styles over each other by name, list and value; the last word wins', () => {
  const mgr = createStyleMgr();
  mgr.set('big', { fontSize: 36, color: 'black' });
  mgr.set('title', { fontWeight: 'bold', color: '#222' }, ['', 'big']);
  expect(mgr.use('title')).toEqual({ fontSize: 36, color: '#222', fontWeight: 'bold' });
  expect(mgr.use('title, big', '', null, false, 'unknown', [undefined, { color: 'red' }])).toEqual({
    fontSize: 36,
    color: 'red',
    fontWeight: 'bold',
  });
});

it('hands out styles that a caller may change, and views the current ones', () => {
  const mgr = createStyleMgr();
  mgr.set('pale', { opacity: 1 });
  expect(mgr.read('pale')).toEqual({ opacity: 1 });
  mgr.use('pale').opacity = 0;
  expect(mgr.read('pale')).toEqual({ opacity: 1 });
  mgr.set('pale', { opacity: 0.5 });
  expect(mgr.read('pale')).toEqual({ opacity: 0.5 });
});

it('registers sheets in their order once somebody asks for a name', () => {
  const mgr = createStyleMgr();
  const registered: string[] = [];
  mgr.later(() => {
    registered.push('first');
    mgr.set('base', { opacity: 1 });
    mgr.set('title', { flex: 1 }, ['base']);
  });
  mgr.later(() => {
    registered.push('second');
    mgr.set('base', { opacity: 0 });
  });
  expect(mgr.read({ flex: 2 })).toEqual({ flex: 2 });
  expect(registered).toEqual([]);
  expect(mgr.use('title, base')).toEqual({ flex: 1, opacity: 0 });
  expect(mgr.read('title')).toEqual({ flex: 1, opacity: 1 });
  expect(registered).toEqual(['first', 'second']);
});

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

it('stacks panels, the one shown last on top', () => {
  const tray = new Tray<{ name: string }>();
  const [first, second] = [{ name: 'first' }, { name: 'second' }];
  const seen: string[] = [];
  tray.on('panels', () => void seen.push(tray.panels.map(({ name }) => name).join()));
  tray.add(first);
  tray.add(second);
  tray.add(first);
  tray.remove(first);
  tray.remove(first);
  expect(seen).toEqual(['first', 'first,second', 'second,first', 'second']);
});
