import { createHmac, randomBytes, timingSafeEqual } from 'node:crypto';
import type { Member } from '../../src/host/browser/voice/protocol';
import type { World } from './world';

/** Decides who may join a voice chat, and who is heard there. */
export class Stages {
  private readonly secret = randomBytes(32);
  constructor(private readonly world: World) {}

  /** A signature by which the signalling server of voice chat recognises a login, as long as that lasts. */
  sign(token: string): string {
    return createHmac('sha256', this.secret).update(token).digest('hex');
  }
  /** The login of this user to which the signature belongs. */
  loginOf(userId: number, signature: string): string | undefined {
    const given = Buffer.from(signature);
    return this.world.logins.tokensOf(userId).find((token) => {
      const right = Buffer.from(this.sign(token));
      return given.length === right.length && timingSafeEqual(given, right);
    });
  }

  has(code: number): boolean {
    return !!(this.world.parties.withCode(code) ?? this.world.groups.withCode(code));
  }
  /** What a user may do in a room; undefined if they aren't in it. */
  placeOf(code: number, id: number): Pick<Member, 'isSeated' | 'heard'> | undefined {
    const { groups, games } = this.world;
    const group = groups.withCode(code);
    if (group?.members.has(id) && games.castle.mayTalk(id, group.id))
      return { isSeated: true, heard: { voice: !group.muted.has(id), music: false } };
    const party = this.world.parties.withCode(code);
    if (!party || !this.world.parties.isInside(party, id)) return undefined;
    const isSeated = party.seats.includes(id);
    const isSilent = party.muted.has(id) || party.mutedByOwner.has(id) || this.world.parties.isSilenced(party, id);
    return { isSeated, heard: { voice: isSeated && !isSilent, music: isSeated && party.ownerId === id } };
  }
}
