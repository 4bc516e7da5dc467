import { randomUUID } from 'node:crypto';
import { MEDIA_SERVER, type Member, type Signal } from '../../src/host/browser/voice/protocol';
import { Hearing } from './Hearing';
import type { Handle, MediaServer } from './MediaServer';
import { Speech } from './Speech';

/** The media server wants a limit; who may speak is for the room to say. */
const MOST_SPEAKERS = 10_000;

interface Guest {
  /** By which the phone knows whether its connections are still those of this stay. */
  stay: string;
  speech: Speech;
  hearing: Hearing;
}

/**
 * A room at the media server. The community leads each phone there itself, so that a phone has no key to the room: it can
 * neither hear nor speak where its user isn't.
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
    // Whoever needs the room hears of it.
    this.number.catch(() => {});
  }

  attach(onConnected?: () => void): Promise<Handle> {
    return this.server.attach(onConnected);
  }
  async order(request: object): Promise<void> {
    await (await this.desk).ask({ ...request, room: await this.number });
  }

  /** The name of the phone's stay here. */
  enter(id: string, signal: (from: string, signal: Signal) => void): string {
    const known = this.guests.get(id);
    if (known) return known.stay;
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

  /** Who sits here now, and what may be heard of them. */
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
