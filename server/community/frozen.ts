import { hasVersions } from './reader';

/** Makes plain data unchangeable throughout. What is stored of the community then needs no second look at it. */
export function frozen<Data>(data: Data): Data {
  // Texts in several languages have to stay such.
  if (typeof data !== 'object' || data === null || Object.isFrozen(data) || hasVersions(data)) return data;
  for (const key in data) frozen(data[key]);
  return Object.freeze(data);
}
