import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { fillG } from '../../../framework/testing';
import { LocationNative } from '../../../ui/device/LocationNative';
import { type Place, PlaceSearch } from './PlaceSearch';

const CAFE = { name: 'Cafe', address: 'Main Street 1', latitude: 1 };
const PARK = { name: 'Park', address: 'Green Road 2', latitude: 2 };
const MUSEUM = { name: 'Museum', address: 'Old Square 3', latitude: 3 };
const HERE = { city: 'Chengdu', latitude: 30, longitude: 104 };

const pages = new Map<string, Place[]>();
const asked: string[] = [];

beforeEach(() => {
  vi.useFakeTimers();
  asked.length = 0;
  const searchAround = (
    { page, keywords }: Record<string, unknown>,
    done: (error: unknown, result?: unknown) => void,
  ) => {
    const key = `${keywords}${page}`;
    asked.push(key);
    done(null, { status: 1, data: pages.get(key) ?? [] });
  };
  fillG({ LANG: { not_show_location: 'Hide' } });
  Object.assign(LocationNative, { searchAround });
  pages.clear();
  pages.set('1', [CAFE, PARK]).set('2', [CAFE]).set('3', [MUSEUM]).set('tea1', [MUSEUM]);
});
afterEach(() => void vi.useRealTimers());

const names = ({ state }: PlaceSearch) => state.data.list?.map(({ name }) => name);

it.each([
  ['the city', undefined, ['Hide', 'Chengdu', 'Cafe', 'Park']],
  ['the place chosen before, from among the others', { ...PARK }, ['Hide', 'Park', 'Cafe']],
  ['the place chosen before, though it is far away', MUSEUM, ['Hide', 'Museum', 'Cafe', 'Park']],
])('begins with %s', (_, chosen, list) => {
  const search = new PlaceSearch(HERE, chosen);
  search.open();
  expect(names(search)).toEqual(list);
});

it('adds pages without duplicates', () => {
  const search = new PlaceSearch(HERE);
  search.open();
  search.next();
  search.next();
  expect(names(search)).toEqual(['Hide', 'Chengdu', 'Cafe', 'Park', 'Museum']);
});

it('searches when the user has stopped typing, and shows nearby places for an empty text', () => {
  const search = new PlaceSearch(HERE);
  search.open();
  for (const text of ['t', 'te', 'tea']) search.type(text);
  vi.advanceTimersByTime(1000);
  expect([asked, names(search)]).toEqual([['1', 'tea1'], ['Museum']]);
  search.type('');
  vi.advanceTimersByTime(1000);
  expect(names(search)).toEqual(['Hide', 'Chengdu', 'Cafe', 'Park']);
  expect(asked).toHaveLength(2);
});
