/** Closes the open row of a list when another opens. */
export class OpenRow {
  private shut?: () => void;
  constructor(private readonly onClosed: () => void) {}

  get isOpen(): boolean {
    return !!this.shut;
  }
  take(shut: () => void): void {
    if (this.shut !== shut) this.shut?.();
    this.shut = shut;
  }
  forget(shut: () => void): void {
    if (this.shut !== shut) return;
    this.shut = undefined;
    this.onClosed();
  }
  close(): void {
    const { shut } = this;
    if (!shut) return;
    shut();
    this.forget(shut);
  }
}
