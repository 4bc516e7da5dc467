import { G } from '../../framework';

const SEEN = 'TASK_LIST';

interface Task {
  id?: number | string;
  newLabel?: number;
}
/** Tasks that the user has not seen yet; at the first visit none counts as new. */
export async function findNew(prefix: 'day' | 'grow', tasks: readonly Task[]): Promise<Set<string>> {
  const stored = await G.LocalStorage.getItem(SEEN);
  const seen = new Set<string>(readSeen(stored));
  const keyOf = ({ id }: Task): string => `${prefix}_${id}`;
  const fresh = stored ? tasks.filter((task) => task.newLabel === 1 && !seen.has(keyOf(task))) : [];
  await G.LocalStorage.setItem(SEEN, JSON.stringify([...seen, ...fresh.map(keyOf)]));
  return new Set(fresh.map(({ id }) => String(id)));
}

function readSeen(stored: string | null | undefined): string[] {
  try {
    const seen: unknown = JSON.parse(stored ?? '[]');
    return Array.isArray(seen) ? seen.map(String) : [];
  } catch {
    return [];
  }
}
