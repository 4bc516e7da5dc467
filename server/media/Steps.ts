import { report } from '../failures';

/** Steps that wait for each other. After one that fails the next begins all the same. */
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
