/**
 * Hooks into the runtime's global error handler at the first registration, and passes an error to
 * the handler set last, then to the one found there before, so that its own treatment still
 * happens.
 */
type Report = (error: Error, isFatal?: boolean) => void;
interface ErrorUtils {
  getGlobalHandler(): Report;
  setGlobalHandler(handler: Report): void;
}

let report: Report | undefined;

function hear(): void {
  const { ErrorUtils: errors } = globalThis as { ErrorUtils?: ErrorUtils };
  const last = errors?.getGlobalHandler();
  errors?.setGlobalHandler((error, isFatal) => {
    report?.(error, isFatal);
    last?.(error, isFatal);
  });
}

/** Sets the handler for uncaught errors; a later call replaces it. */
export function onScriptError(next: (error: Error, isFatal: boolean) => void): void {
  if (!report) hear();
  report = (error, isFatal) => next(error, isFatal ?? false);
}
