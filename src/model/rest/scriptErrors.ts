type Report = (error: Error, isFatal: boolean) => void;

let report: Report | undefined;

function hear(): void {
  globalThis.addEventListener?.('error', ({ error }) => error && report?.(error, true));
  globalThis.addEventListener?.('unhandledrejection', ({ reason }) => {
    if (reason instanceof Error) report?.(reason, false);
  });
}

/** Who hears of errors that nothing in the app has caught; a later caller takes the place of the last. */
export function onScriptError(next: Report): void {
  if (!report) hear();
  report = next;
}
