import { report } from '../failures';

/** Runs steps one after another; a failed step doesn't stop the next. */
export class Steps {
  private last: Promise<unknown> = Promise.resolve();
  constructor(
    private readonly name: string,
    private readonly onFailure: () => void,
  ) {}

  add(step: () => unknown): void {
    this.last = this.last.then(step).catch((error: unknown) => {
      report(this.name, error);
      this.onFailure();
    });
  }
}
