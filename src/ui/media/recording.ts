import * as microphone from './soundRecorder';

/** What the microphone records at the moment. */
export interface Recording {
  /** The file that has it once it has stopped. */
  path: string;
  seconds: number;
  stop(): Promise<void>;
}

const watchers = new Set<(recording: Recording) => void>();

/** Hears every second of whatever is recorded, until the result is called. */
export function watchRecording(watcher: (recording: Recording) => void): () => void {
  watchers.add(watcher);
  return () => watchers.delete(watcher);
}

/** Records into a file of the app until the result is called, and tells the seconds. */
export async function recordSound(path: string, onSeconds: (seconds: number) => void): Promise<() => Promise<void>> {
  let stopped: Promise<void> | undefined;
  const end = microphone.recordSound(path, (seconds) => {
    onSeconds(seconds);
    for (const watcher of watchers) watcher({ path, seconds, stop });
  });
  // Whoever records and whoever watches may both end it.
  async function stop(): Promise<void> {
    stopped ??= end.then((finish) => finish());
    return stopped;
  }
  await end;
  return stop;
}
