import { later } from '../failures';
import { isDefaultCover, type Party } from './parties';
import type { Account, World } from './world';

const REVIEW_MS = 10_000;
/** The party's chat shows the notice. */
const IN_ROOM = 1;
/** What owners are told about a picture that has passed. */
const PASSED = {
  cover: { code: 'party_cover_pass', data: {} },
  topic: { code: 'party_playcover_pass', data: IN_ROOM },
} as const;
type Kind = keyof typeof PASSED;

/** Owners' pictures for their parties are shown to others after a review. The simulated one is quick and lenient. */
export class PartyPictures {
  /** The pictures under review, by owner. */
  private readonly waiting = new Map<number, Partial<Record<Kind, string>>>();

  constructor(private readonly world: World) {}

  offerCover(owner: Account, { cover }: Party, offered: unknown): void {
    const picture = String(offered ?? '');
    if (picture && picture !== cover && !isDefaultCover(picture)) this.review(owner, 'cover', picture);
  }
  /** Returns the picture that the topic has until the new one has passed. */
  offerTopic(owner: Account, { playWay }: Party, offered: unknown): string | undefined {
    if (!offered) return undefined;
    if (offered !== playWay?.bg) this.review(owner, 'topic', String(offered));
    return playWay?.bg;
  }

  forgetTopic(owner: Account): void {
    if (this.waiting.get(owner.id)?.topic) this.set(owner, 'topic');
  }

  /** After a restart. */
  resume(): void {
    for (const [id, { cover }] of this.waiting) {
      const owner = this.world.accounts.get(id);
      if (owner && cover) this.review(owner, 'cover', cover);
    }
  }
  private review(owner: Account, kind: Kind, picture: string): void {
    this.set(owner, kind, picture);
    later(REVIEW_MS, () => {
      // The owner may have chosen another one meanwhile.
      if (this.waiting.get(owner.id)?.[kind] === picture) this.pass(owner, kind, picture);
    });
  }
  private pass(owner: Account, kind: Kind, picture: string): void {
    const { parties, notes } = this.world;
    this.set(owner, kind);
    const room = parties.lastOf(owner.id);
    if (!room || (kind === 'topic' && !room.playWay)) return;
    if (kind === 'cover') room.cover = picture;
    else room.playWay = { ...room.playWay, bg: picture };
    parties.announceState(room);
    notes.tell(owner.id, PASSED[kind].code, PASSED[kind].data);
  }
  private set(owner: Account, kind: Kind, picture?: string): void {
    this.waiting.set(owner.id, { ...this.waiting.get(owner.id), [kind]: picture });
    this.world.notes.tell(owner.id, 'syncDataToClient', { roomImageAud: this.stateOf(owner) });
  }

  stateOf({ id }: Account) {
    const { cover = '', topic = '' } = this.waiting.get(id) ?? {};
    const room = this.world.parties.lastOf(id);
    return { url: room?.cover ?? '', newUrl: cover, bg: room?.playWay?.bg ?? '', newBg: topic };
  }
}
