import type { Clipboard as Module } from '../../../src/host/contract';
import type { Foreground } from '../Foreground';

const THINK_MS = 300;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** The clipboard that all apps of the phone share. */
export class Clipboard {
  text = '';
  /** What the user says when an iPhone asks whether the app may have the text of another one. */
  mayPaste = true;
  /** How often it has asked. */
  questions = 0;
  /** The last answer to this app, until another app copies something. */
  private known?: string = '';
  constructor(
    private readonly isIOS: boolean,
    private readonly foreground: Foreground,
  ) {}

  copyElsewhere(text: string): void {
    this.text = text;
    this.known = undefined;
  }
  readonly module: Module = {
    read: async () => {
      if (!this.isIOS) return this.text;
      this.known ??= await this.ask();
      return this.known;
    },
    write: async (text) => {
      this.text = text;
      this.known = text;
    },
  };
  private async ask(): Promise<string> {
    this.questions++;
    this.foreground.cover();
    await pause(THINK_MS);
    this.foreground.comeBack();
    return this.mayPaste ? this.text : '';
  }
}
