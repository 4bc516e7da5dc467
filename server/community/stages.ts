import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import { DAY_MS } from '../../src/data/durations';
import type { Member } from '../../src/host/browser/voice/protocol';
import type { World } from './world';

/** Longer than any party, as phones only get a new one when they enter. */
const VALID_MS = 30 * DAY_MS;

/** Decides who may join a voice chat, and who is heard there. */
export class Stages {
  private readonly secret = randomBytes(32);
  constructor(private readonly world: World) {}

  /** A signature by which the signalling server of voice chat recognises this user. */
  sign(userId: number, until = this.world.now() + VALID_MS): string {
    const proof = createHmac('sha256', this.secret).update(`${userId} ${until}`).digest('hex');
    return `${until}.${proof}`;
  }
  isSigned(userId: number, signature: string): boolean {
    const until = Number(signature.split('.')[0]);
    const [given, right] = [Buffer.from(signature), Buffer.from(this.sign(userId, until))];
    return until > this.world.now() && given.length === right.length && timingSafeEqual(given, right);
  }

  has(code: number): boolean {
    return !!(this.world.parties.withCode(code) ?? this.world.groups.withCode(code));
  }
  /** What a user may do in a room; undefined if they aren't in it. */
  placeOf(code: number, id: number): Pick<Member, 'isSeated' | 'heard'> | undefined {
    const group = this.world.groups.withCode(code);
    if (group?.members.has(id)) return { isSeated: true, heard: { voice: !group.muted.has(id), music: false } };
    const party = this.world.parties.withCode(code);
    if (!party || !this.world.parties.isInside(party, id)) return undefined;
    const isSeated = party.seats.includes(id);
    const isSilent = party.muted.has(id) || party.mutedByOwner.has(id) || this.world.parties.isSilenced(party, id);
    return { isSeated, heard: { voice: isSeated && !isSilent, music: isSeated && party.ownerId === id } };
  }
}
