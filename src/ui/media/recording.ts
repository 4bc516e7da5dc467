import { SECOND_MS } from '../../data/durations';
import { ke } from '../../framework';
import * as microphone from './soundRecorder';

/** Browsers may ask the user once more. */
const START_MS = 10 * SECOND_MS;

/** The running recording. */
export interface Recording {
  /** The file that contains it afterwards. */
  path: string;
  seconds: number;
  stop(): Promise<void>;
}

const watchers = new Set<(recording: Recording) => void>();

/** Calls the watcher every second of any recording; the returned function unsubscribes. */
export function watchRecording(watcher: (recording: Recording) => void): () => void {
  watchers.add(watcher);
  return () => watchers.delete(watcher);
}

/** Records to a file until the returned function is called, and reports the seconds. */
export async function recordSound(path: string, onSeconds: (seconds: number) => void): Promise<() => Promise<void>> {
  let stopped: Promise<void> | undefined;
  const end = microphone.recordSound(path, (seconds) => {
    onSeconds(seconds);
    for (const watcher of watchers) watcher({ path, seconds, stop });
  });
  // Both the recorder and a watcher may stop it.
  async function stop(): Promise<void> {
    stopped ??= end.then((finish) => finish());
    return stopped;
  }
  await ke.inTime(end, START_MS).catch((error: unknown) => {
    // A recorder that starts too late would go on unseen.
    stop().catch(ke.quietly);
    throw error;
  });
  return stop;
}
