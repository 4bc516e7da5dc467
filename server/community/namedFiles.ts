/** Uploads end in a unique id, which a film and its cover share. */
const ID = /\/upload\/[^/]+\/([\w-]{36})/;
export const uploadIdOf = (path: string): string | undefined => ID.exec(path)?.[1];
const EVERY_ID = new RegExp(ID, 'g');

/** Timers and connections lead to the whole process. */
const isMachine = (value: object): boolean => 'unref' in value;

/** The ids of all uploads that something in the community's state mentions, wherever that is. */
export function namedFiles(state: object, except: object): Set<string> {
  const found = new Set<string>();
  const seen = new Set<unknown>([except]);
  const open: unknown[] = [state];
  while (open.length) {
    const next = open.pop();
    if (typeof next === 'string') for (const [, id = ''] of next.matchAll(EVERY_ID)) found.add(id);
    if (typeof next !== 'object' || !next || seen.has(next) || ArrayBuffer.isView(next) || isMachine(next)) continue;
    seen.add(next);
    const isList = next instanceof Map || next instanceof Set;
    for (const each of isList ? next.entries() : Object.values(next)) open.push(each);
  }
  return found;
}
