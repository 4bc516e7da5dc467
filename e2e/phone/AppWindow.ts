interface Surroundings {
  start(rootTag: number): void;
  end(rootTag: number): void;
}
/** React Native counts windows in these steps. */
const STEP = 10;

/** The window in which the app is shown. Android may close it, while the script goes on. */
export class AppWindow {
  private rootTag = 1;
  private isOpen = false;
  constructor(private readonly around: Surroundings) {}

  open(): void {
    if (!this.isOpen) this.around.start(this.rootTag);
    this.isOpen = true;
  }
  close(): void {
    this.around.end(this.rootTag);
    this.rootTag += STEP;
    this.isOpen = false;
  }
}
