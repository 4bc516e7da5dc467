/*
 * Checks that later layers win when styles merge, and that callers can't change a stored style.
 */
import { expect, it } from 'vitest';
import { createStyleMgr } from './styles';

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
  // Replaces the whole style, so the font size and colour are gone.
  mgr.set('big', { opacity: 1 });
  const fresh = mgr.use('big');
  fresh.opacity = 0;
  expect(mgr.use('big')).toEqual({ opacity: 1 });
});
