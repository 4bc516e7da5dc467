import { isPassing } from './openFile';

/** By what the rows of each table are found, in their order, and what is read of them, as JSON. */
const NAMED = "'[' || json_quote(name) || ',' || content || ']'";
const TABLES = {
  stores: { keys: ['rowid'], content: NAMED },
  stores_again: { keys: ['rowid'], content: NAMED },
  records: { keys: ['number'], content: 'content' },
  parts: { keys: ['collection', 'place'], content: 'content' },
} as const;
export type Table = keyof typeof TABLES;

export type Key = readonly number[];
/** A row has the columns of its table's key, and its content; that of a store begins with its name. */
export interface Row<Content> {
  rowid: number;
  number: number;
  collection: number;
  place: number;
  content: Content;
  /** It comes from a copy. */
  isOld?: boolean;
}

/** How many rows are read at once, which is fastest with a few hundred: fewer and fewer towards a damage. */
const STEPS = [250, 25, 5, 1];
const UNREADABLE = "'null'";

const difference = (one: Key, other: Key): number =>
  one.reduce((found, number, at) => found || number - (other[at] ?? 0), 0);

/** The next keys on both sides. */
const around = (key: Key): Key[] => [-1, 1].map((step) => [...key.slice(0, -1), (key.at(-1) ?? 0) + step]);

/**
 * All rows of a table in order, or those between two keys, by a function that answers queries. Where they are damaged, it
 * takes what `restore` has between two keys.
 */
export function* rowsOf<Content>(
  table: Table,
  ask: (query: string) => unknown,
  restore: (after?: Key, before?: Key) => Iterable<Row<Content>>,
  start?: Key,
  end?: Key,
): Generator<Row<Content>> {
  const { keys, content } = TABLES[table];
  const compared = (sign: string, key?: Key) => (key ? `(${keys}) ${sign} (${key})` : 'true');

  function next(order: 'ASC' | 'DESC', most: number, read: string, from?: Key, to?: Key): Row<Content>[] {
    const [after, before] = order === 'ASC' ? ['>', '<'] : ['<', '>'];
    const where = `${compared(after, from)} AND ${compared(before, to)}`;
    const sorted = keys.map((key) => `${key} ${order}`);
    const rows = `SELECT ${keys}, ${read} AS content FROM ${table} WHERE ${where} ORDER BY ${sorted} LIMIT ${most}`;
    // In a single answer, which is faster, and as bytes: a damaged text would end the whole process.
    const row = `'{' || ${keys.map((key) => `'"${key}":' || ${key} || ','`).join(' || ')} || '"content":' || content || '}'`;
    const { text } = ask(`SELECT CAST(group_concat(${row}) AS BLOB) AS text FROM (${rows})`) as { text: ArrayBuffer };
    return text ? JSON.parse(`[${Buffer.from(text)}]`) : [];
  }
  /** Reads to the other end, or to a damaged page; then it returns where that was. */
  function* rowsFrom(order: 'ASC' | 'DESC', from?: Key, to?: Key): Generator<Row<Content>, { last?: Key } | undefined> {
    let last = from;
    for (let step = 0; step <= STEPS.length; ) {
      // In the end only to step over a row whose content is unreadable.
      const isOver = step === STEPS.length;
      let rows: Row<Content>[];
      try {
        rows = next(order, STEPS[step] ?? 1, isOver ? UNREADABLE : content, last, to);
      } catch (error) {
        if (isPassing(error)) throw error;
        step++;
        continue;
      }
      const latest = rows.at(-1);
      if (!latest) return undefined;
      const key = keys.map((name) => latest[name]);
      // Damaged keys could lead in a circle.
      if (last && difference(key, last) * (order === 'ASC' ? 1 : -1) <= 0) break;
      last = key;
      yield* isOver ? restore(...around(key)) : rows;
      if (isOver) step = 0;
    }
    return { last };
  }
  const front = yield* rowsFrom('ASC', start, end);
  if (!front) return;
  const rest: Row<Content>[] = [];
  const back = rowsFrom('DESC', end, front.last);
  let row = back.next();
  for (; !row.done; row = back.next()) rest.push(row.value);
  yield* restore(front.last, row.value?.last);
  yield* rest.reverse();
}
