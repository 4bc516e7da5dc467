import type { Foreground } from '../Foreground';
import { type Memory, pathOf } from '../Memory';
import type { Permissions } from './Permissions';

type Tell = (news: { currentPosition: number }) => void;

/** As Base64. */
export const SPEECH = btoa('Good evening!');
const STEP_MS = 60;
const BEGIN_MS = 250;
/** Android can't end a recording that has hardly begun. */
const SHORTEST_MS = 300;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** The phone's microphone, and what the library for sounds records with it. */
export class Microphone {
  private isTaken = false;
  /** When the recording has begun. */
  private start?: number;
  /** Tells how long it lasts. Android's goes on after a failure. */
  private timer?: NodeJS.Timeout;
  constructor(
    private readonly isIOS: boolean,
    private readonly memory: Memory,
    private readonly permissions: Permissions,
    private readonly foreground: Foreground,
  ) {}

  /** Whether something is being recorded now. */
  get isOn(): boolean {
    return this.start !== undefined;
  }
  /** The user answers a phone call, which covers the app and takes the microphone. */
  answerCall(): void {
    this.isTaken = true;
    // Android goes on and records silence; on iPhones the recorder ends without a word.
    if (this.isIOS) this.stop();
    this.foreground.leave();
  }
  endCall(): void {
    this.isTaken = false;
    this.foreground.comeBack();
  }
  stop(): void {
    clearInterval(this.timer);
    this.start = undefined;
  }

  createRecorder() {
    let address = '';
    let tell: Tell = () => {};
    return {
      addRecordBackListener(listener: Tell) {
        tell = listener;
      },
      removeRecordBackListener() {
        tell = () => {};
      },
      startRecorder: async (path: string): Promise<string> => {
        if (!(await this.permissions.ask('microphone'))) throw new Error('Recording permission denied');
        if (this.isTaken && this.isIOS) throw new Error('Audio session setup failed');
        address = `file://${path}`;
        await pause(BEGIN_MS);
        this.stop();
        const start = Date.now();
        this.start = start;
        this.timer = setInterval(() => tell({ currentPosition: Date.now() - start }), STEP_MS);
        return address;
      },
      stopRecorder: async (): Promise<string> => {
        const isTooShort = !this.isIOS && Date.now() - (this.start ?? 0) < SHORTEST_MS;
        this.start = undefined;
        if (isTooShort) throw new Error('stop failed.');
        this.stop();
        this.memory.files.set(pathOf(address), SPEECH);
        return address;
      },
    };
  }
}
