import { type Member, type Signal, SOUNDS, type Sound, type Stream } from '../../src/host/browser/voice/protocol';
import type { MediaRoom } from './MediaRoom';
import type { Handle } from './MediaServer';
import { Steps } from './Steps';

/** Where the media server has a stream. */
export interface Feed extends Stream {
  feed: number;
  mid: string;
}
type Heard = Member['heard'];
const SILENT: Heard = { voice: false, music: false };

/** What one phone says. The media server passes on no more of it than the room allows, whatever the phone sends. */
export class Speech {
  private handle?: Handle;
  private call = 0;
  private isConnected = false;
  private feeds: readonly Feed[] = [];
  private readonly muted = new Set<Sound>();
  private heard = SILENT;
  /** Of whom it isn't certain that they are muted, nothing is passed on. The phone calls again. */
  private readonly steps = new Steps('Speaking over the media server', () => this.end());

  constructor(
    private readonly id: string,
    private readonly room: MediaRoom,
    private readonly signal: (signal: Signal) => void,
  ) {}

  take({ call, description, candidate }: Signal): void {
    this.steps.add(() => {
      if (description) return this.publish(call, description.sdp);
      if (candidate && call === this.call) this.handle?.trickle(candidate);
    });
  }
  private async publish(call: number, sdp?: string): Promise<void> {
    this.end();
    this.call = call;
    const handle = await this.room.attach(() => {
      if (handle !== this.handle) return;
      this.isConnected = true;
      this.room.refresh();
    });
    this.handle = handle;
    const room = await this.room.number;
    const request = { request: 'joinandconfigure', ptype: 'publisher', room };
    const { id: feed = 0, streams = [], description } = await handle.ask(request, { type: 'offer', sdp });
    this.feeds = SOUNDS.flatMap((sound, place) => {
      const { mid } = streams[place] ?? {};
      return mid ? [{ id: this.id, sound, feed, mid }] : [];
    });
    // Without the answer the phone can't send yet.
    await this.mute();
    this.signal({ call, description });
  }

  allow(heard = SILENT): void {
    this.steps.add(() => {
      this.heard = heard;
      return this.mute();
    });
  }
  private async mute(): Promise<void> {
    for (const { sound, feed, mid } of this.feeds) {
      const mute = !this.heard[sound];
      if (mute === this.muted.has(sound)) continue;
      await this.room.order({ request: 'moderate', id: feed, mid, mute });
      this.muted[mute ? 'add' : 'delete'](sound);
    }
  }

  /** What there is to hear. A voice that is muted may be back in a moment, and stays ready. */
  feedsOf({ heard }: Member): readonly Feed[] {
    return this.isConnected ? this.feeds.filter(({ sound }) => sound === 'voice' || heard[sound]) : [];
  }

  private end(): void {
    const wasFound = this.isConnected;
    this.handle?.close();
    this.handle = undefined;
    this.isConnected = false;
    this.feeds = [];
    this.muted.clear();
    // Whoever asked for something that is gone would get nothing at all.
    if (wasFound) this.room.refresh();
  }
  close(): void {
    this.steps.add(() => this.end());
  }
}
