type Report = (error: Error, isFatal: boolean) => void;

let report: Report | undefined;

function hear(): void {
  globalThis.addEventListener?.('error', ({ error }) => error && report?.(error, true));
  globalThis.addEventListener?.('unhandledrejection', ({ reason }) => {
    if (reason instanceof Error) report?.(reason, false);
  });
}

/** Sets the handler for uncaught errors; a later call replaces it. */
export function onScriptError(next: Report): void {
  if (!report) hear();
  report = next;
}
