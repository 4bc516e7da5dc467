import { G, ke } from '../../../framework';
import { CommCacheKey } from '../../../model/storage/keys';
import { animationPaths } from '../tabs/animations';

const START_MS = 10_000;
const AFTER_FAILURE_MS = 5000;

/** Earlier versions stored whatever a network sent, such as the sign-in page of a hotel. */
async function checkOnce(): Promise<void> {
  const { RESOURCES_CHECKED } = CommCacheKey;
  if (await G.LocalStorage.getItem(RESOURCES_CHECKED)) return;
  await ke.CACHE.FILE.dropWrong();
  await G.LocalStorage.setItem(RESOURCES_CHECKED, '1');
}

/** Downloads the app's animations one after another when the start is complete. Returns a function that stops it. */
export function prefetchAnimations(paths: readonly string[] = animationPaths()): () => void {
  let timer: ke.Timer | undefined;
  let isOver = false;
  const fetchFrom = (index: number): void => {
    const path = paths[index];
    if (!path || isOver) return;
    const next = (): void => fetchFrom(index + 1);
    ke.R.fetch(path, null, (error) => {
      if (ke.isError(error)) timer = ke.setTimeout(next, AFTER_FAILURE_MS);
      else next();
    });
  };
  timer = ke.setTimeout(() => {
    const start = (): void => fetchFrom(0);
    checkOnce().then(start, start);
  }, START_MS);
  return () => {
    isOver = true;
    ke.clearTimeout(timer);
  };
}
