import { translate } from './community/phrasebook';

/** The cities of the simulated users: [latitude, longitude]. */
const CITIES: Readonly<Record<string, readonly [north: number, east: number]>> = {
  Hangzhou: [30.27, 120.16],
  Shanghai: [31.23, 121.47],
  Chengdu: [30.57, 104.07],
  Guangzhou: [23.13, 113.26],
  Beijing: [39.9, 116.41],
  Shenzhen: [22.54, 114.06],
  Xiamen: [24.48, 118.09],
  Nanjing: [32.06, 118.8],
  Kunming: [24.88, 102.83],
  Wuhan: [30.59, 114.31],
  Shenyang: [41.8, 123.43],
  Qingdao: [36.07, 120.38],
  "Xi'an": [34.34, 108.94],
  Suzhou: [31.3, 120.58],
  Chongqing: [29.56, 106.55],
  Changsha: [28.23, 112.94],
  Haikou: [20.04, 110.32],
  Tianjin: [39.13, 117.2],
  Fuzhou: [26.07, 119.3],
  Dalian: [38.91, 121.61],
  Wuxi: [31.49, 120.31],
  Hefei: [31.82, 117.23],
  Harbin: [45.8, 126.54],
  Ningbo: [29.87, 121.55],
};
const METRES_A_DEGREE = 111_200;

/** The distance in metres; undefined if a city is unknown. */
export function distanceBetween(one = '', other = ''): number | undefined {
  const [from, to] = [one, other].map((city) => CITIES[translate(city, 'en') ?? city]);
  if (!from || !to) return undefined;
  const narrowing = Math.cos((((from[0] + to[0]) / 2) * Math.PI) / 180);
  return Math.round(Math.hypot(from[0] - to[0], (from[1] - to[1]) * narrowing) * METRES_A_DEGREE);
}
