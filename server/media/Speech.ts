import { type Member, type Signal, SOUNDS, type Sound, type Stream } from '../../src/host/browser/voice/protocol';
import type { MediaRoom } from './MediaRoom';
import type { Handle } from './MediaServer';
import { Steps } from './Steps';

/** The position of a stream on the media server. */
export interface Feed extends Stream {
  feed: number;
  mid: string;
}
type Heard = Member['heard'];
const SILENT: Heard = { voice: false, music: false };

/** What one phone sends. The media server forwards only what the room allows, whatever the phone sends. */
export class Speech {
  private handle?: Handle;
  private call = 0;
  private isConnected = false;
  private feeds: readonly Feed[] = [];
  private readonly muted = new Set<Sound>();
  private heard = SILENT;
  /** If muting fails, nothing is forwarded at all, and the phone has to call again. */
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
    // The phone can't send before it has the answer, so muting comes first.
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

  /** The streams that others can receive. A muted voice stays available, as it may return at any moment. */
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
    // Listeners whose request included a missing stream got none at all, so they have to ask again.
    if (wasFound) this.room.refresh();
  }
  close(): void {
    this.steps.add(() => this.end());
  }
}
