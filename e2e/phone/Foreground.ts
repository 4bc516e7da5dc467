type State = 'active' | 'inactive' | 'background';

/** Whether the app is in front, as each system tells it. */
export class Foreground {
  private state: State = 'active';
  /** Parts of the phone that care, such as players, which hear of it before the app does. */
  readonly listeners: ((state: State) => void)[] = [];
  constructor(
    private readonly isIOS: boolean,
    private readonly clock: { stop(): void; goOn(): void },
    private readonly tellApp: (state: State) => void,
  ) {}

  /** Something of the system, such as a question, covers the app. Android pauses it, iPhones let it run. */
  cover(): void {
    this.enter(this.isIOS ? 'inactive' : 'background');
  }
  /** The user goes to another app, or locks the phone. */
  leave(): void {
    if (this.isIOS) this.enter('inactive');
    this.enter('background');
  }
  comeBack(): void {
    this.enter('active');
  }

  private enter(state: State): void {
    if (state === this.state) return;
    this.state = state;
    for (const listen of this.listeners) listen(state);
    // Android stops the timers of a paused app; an iPhone that plays no sound stops the whole app soon.
    if (state === 'active') this.clock.goOn();
    this.tellApp(state);
    if (state === 'background') this.clock.stop();
  }
}
