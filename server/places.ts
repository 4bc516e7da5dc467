/*
 * Answers a search for places from a fixed list. Places are stored as steps from the user and not
 * as coordinates, so the same ones lie around whatever position the query gives.
 */
import { holds } from '../src/data/locale/finding';

/** Places near the user: [name, street, steps to the north and east]. */
const PLACES: readonly (readonly [name: string, street: string, north: number, east: number])[] = [
  ["People's Park", 'Shaocheng Road 12', 1, 0],
  ['Corner Cafe', 'Dongda Street 8', 0, 1],
  ['City Library', 'Wenweng Road 6', -1, 1],
  ['Central Station', 'Erhuan Road 1', 4, 2],
  ['River Teahouse', 'Binjiang Road 33', -2, 0],
  ['Science Museum', 'Renmin Road 16', 2, -1],
  ['Old Town Market', 'Jinli Street 231', -1, -3],
  ['Sunset Cinema', 'Chunxi Road 99', 1, 2],
  ['Noodle House', 'Kuixinglou Street 20', 1, -2],
  ['Sports Center', 'Yusha Road 5', 3, 1],
  ['Lotus Temple', 'Wenshuyuan Street 66', 3, 0],
  ['Music Square', 'Kehua Road 2', -4, 1],
  ['Night Bookshop', 'Shangchi Street 7', 0, 2],
  ['Harbour View', 'Hejiang Lane 1', -3, 3],
  ['University Gate', 'Wangjiang Road 29', -4, 2],
  ['Botanic Garden', 'Tianhui Town 4', 6, 1],
  ['Panda Base', 'Xiongmao Avenue 1375', 7, 4],
  ['Art Village', 'Lanyou Road 88', -6, 4],
  ['Airport', 'Jichang Road 1', -9, -2],
];
/** In degrees. */
const STEP = 0.004;

/** One page of the places whose name or street contains the text. */
export function placesAround(query: URLSearchParams) {
  // A value that is missing, zero or not a number falls back, so page 0 is read as page 1.
  const number = (name: string, otherwise = 0) => Number(query.get(name)) || otherwise;
  // Here offset is the size of a page, not a starting point: page 2 of 15 covers entries 15 to 29,
  // which leaves four of the 19 places.
  const [page, size] = [number('page', 1), number('offset', 15)];
  const text = query.get('keywords') ?? '';
  const city = query.get('city') ?? '';
  // Filtering comes before cutting, so that pages count matches only.
  return PLACES.filter(([name, street]) => holds(`${name} ${street}`, text))
    .slice((page - 1) * size, page * size)
    .map(([name, address, north, east]) => ({
      name,
      address,
      city,
      province: '',
      district: '',
      latitude: number('latitude') + north * STEP,
      longitude: number('longitude') + east * STEP,
    }));
}
