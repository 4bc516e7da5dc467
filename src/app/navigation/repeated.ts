import { isSame } from '../../model/ids';

type Fields = Record<string, unknown>;
const isPlain = (value: object): boolean => Array.isArray(value) || Object.getPrototypeOf(value) === Object.prototype;

/**
 * Whether two calls would open the same page. Records are compared by id; callbacks are ignored, as each press creates
 * new ones.
 */
export function isAboutSame(one: unknown, other: unknown): boolean {
  if (Object.is(one, other) || (typeof one === 'function' && typeof other === 'function')) return true;
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false;
  const [left, right] = [one as Fields, other as Fields];
  if (left.id !== undefined) return isSame(left.id as string, right.id as string);
  const names = new Set([...Object.keys(left), ...Object.keys(right)]);
  return isPlain(left) && isPlain(right) && [...names].every((name) => isAboutSame(left[name], right[name]));
}
