import { randomUUID } from 'node:crypto';
import { MEDIA_SERVER, type Member, type Signal } from '../../src/host/browser/voice/protocol';
import { Hearing } from './Hearing';
import type { Handle, MediaServer } from './MediaServer';
import { Speech } from './Speech';

/** The media server needs a limit, but the room itself decides who may speak. */
const MOST_SPEAKERS = 10_000;

interface Guest {
  /** Identifies the session, so that the phone knows whether its connections are still valid. */
  stay: string;
  speech: Speech;
  hearing: Hearing;
}

/**
 * A room on the media server. The community's server joins on behalf of each phone, so no phone has a key to the room:
 * it can neither hear nor speak where its user isn't.
 */
export class MediaRoom {
  private readonly guests = new Map<string, Guest>();
  private members: readonly Member[] = [];
  private readonly desk: Promise<Handle>;
  readonly number: Promise<number | undefined>;

  constructor(private readonly server: MediaServer) {
    this.desk = server.attach();
    const request = { request: 'create', publishers: MOST_SPEAKERS, audiocodec: 'opus', is_private: true };
    this.number = this.desk.then((desk) => desk.ask(request)).then(({ room }) => room);
    // Errors are handled where the room is used.
    this.number.catch(() => {});
  }

  attach(onConnected?: () => void): Promise<Handle> {
    return this.server.attach(onConnected);
  }
  async order(request: object): Promise<void> {
    await (await this.desk).ask({ ...request, room: await this.number });
  }

  /** Returns the name of the phone's session. */
  enter(id: string, signal: (from: string, signal: Signal) => void): string {
    const known = this.guests.get(id);
    if (known) {
      // The phone may be in another network: to the old address the media server would go on sending for ever.
      known.hearing.take({ call: 0, wasAway: true });
      return known.stay;
    }
    const speech = new Speech(id, this, (step) => signal(MEDIA_SERVER.speaking, step));
    const hearing = new Hearing(this, (step) => signal(MEDIA_SERVER.hearing, step));
    const guest = { stay: randomUUID(), speech, hearing };
    this.guests.set(id, guest);
    return guest.stay;
  }
  leave(id: string): void {
    const guest = this.guests.get(id);
    this.guests.delete(id);
    guest?.speech.close();
    guest?.hearing.close();
  }
  take(id: string, to: string, signal: Signal): void {
    const guest = this.guests.get(id);
    if (to === MEDIA_SERVER.speaking) guest?.speech.take(signal);
    if (to === MEDIA_SERVER.hearing) guest?.hearing.take(signal);
  }

  /** Updates who has a seat and which of their sounds may be heard. */
  meet(members: readonly Member[]): void {
    this.members = members;
    const heard = new Map(members.map((member) => [member.id, member.heard]));
    for (const [id, { speech }] of this.guests) speech.allow(heard.get(id));
    this.refresh();
  }
  refresh(): void {
    const feeds = this.members.flatMap((member) => this.guests.get(member.id)?.speech.feedsOf(member) ?? []);
    for (const [id, { hearing }] of this.guests) hearing.hear(feeds.filter((feed) => feed.id !== id));
  }

  close(): void {
    for (const id of this.guests.keys()) this.leave(id);
    this.order({ request: 'destroy' })
      .then(async () => (await this.desk).close())
      .catch(() => {});
  }
}
