import type { Foreground } from '../Foreground';

export type Permission = 'microphone' | 'camera' | 'photos' | 'place' | 'notices';
/** "some" allows only the photos that the user chooses. */
export type Choice = 'yes' | 'some' | 'no';
/** Android asks once more after the first refusal. */
export type State = Choice | 'once refused';

const THINK_MS = 300;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));
/** Systems end an app that loses one of these in the settings; an iPhone also one that gets it. */
const ENDS_THE_APP: readonly Permission[] = ['microphone', 'camera', 'photos'];

/** What the user allows the app, as each system asks for it and remembers it. */
export class Permissions {
  /** What the user will say; "yes" if nothing else stands here. */
  readonly choices: Partial<Record<Permission, Choice>> = {};
  /** What the system has asked so far. Each question is a pause for the app, and a return. */
  readonly questions: Permission[] = [];
  /** How often the app has opened its page in the system's settings. */
  visits = 0;
  private open?: Promise<unknown>;
  constructor(
    private readonly isIOS: boolean,
    private readonly states: Map<Permission, State>,
    private readonly foreground: Foreground,
  ) {}

  has(permission: Permission): boolean {
    return ['yes', 'some'].includes(this.states.get(permission) ?? '');
  }
  hasOnlySome(permission: Permission): boolean {
    return this.states.get(permission) === 'some';
  }
  isUndecided(permission: Permission): boolean {
    return !this.states.has(permission);
  }
  /** Resolves with whether the app may. The user is asked only if the system still does that. */
  async ask(permission: Permission): Promise<boolean> {
    // The application lets questions wait for each other, as Android answers a second one with no.
    while (this.open) await this.open;
    const state = this.states.get(permission);
    if (this.has(permission) || state === 'no') return this.has(permission);
    this.open = this.show(permission, state);
    await this.open;
    this.open = undefined;
    return this.has(permission);
  }
  private async show(permission: Permission, state?: State): Promise<void> {
    this.questions.push(permission);
    this.foreground.cover();
    await pause(THINK_MS);
    const choice = this.choices[permission] ?? 'yes';
    const isAskedAgain = !this.isIOS && state === undefined;
    this.states.set(permission, choice === 'no' && isAskedAgain ? 'once refused' : choice);
    this.foreground.comeBack();
  }

  openSettings(): void {
    this.visits++;
    this.foreground.leave();
  }
  /** The user changes it in the settings. Returns whether the app still runs: the system may end it for that. */
  change(permission: Permission, choice: Choice): boolean {
    const had = this.has(permission);
    this.states.set(permission, choice);
    const isChange = had !== this.has(permission);
    return !isChange || !ENDS_THE_APP.includes(permission) || !(this.isIOS || had);
  }
}
