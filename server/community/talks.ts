import { roomIdOf, typeOf } from './messages';
import type { Account, World } from './world';

/** A conversation as one of its two people keeps it in their list. */
export interface Talk {
  roomId: string;
  peer: Account;
  chatSource: number;
  isTop: number;
  isBallHidden: number;
}

export const PRIVATE = 1;
export const ANONYMOUS = 7;

/** Which conversations everybody has in their list, and whom they want to hear nothing from. */
export class Talks {
  private readonly lists = new Map<number, Map<string, Talk>>();
  private readonly shields = new Set<string>();
  constructor(private readonly world: World) {}

  private list(owner: Account): Map<string, Talk> {
    const list = this.lists.get(owner.id) ?? new Map<string, Talk>();
    this.lists.set(owner.id, list);
    return list;
  }
  of(owner: Account): Talk[] {
    return [...this.list(owner).values()];
  }
  open(owner: Account, peer: Account, type = PRIVATE, chatSource = 0): Talk {
    const roomId = roomIdOf(`${type}:${owner.uid},${peer.uid}`);
    const talk = this.list(owner).get(roomId) ?? { roomId, peer, chatSource, isTop: 0, isBallHidden: 0 };
    this.list(owner).set(roomId, talk);
    return talk;
  }
  close(owner: Account, peer: Account, type = PRIVATE): void {
    this.list(owner).delete(roomIdOf(`${type}:${owner.uid},${peer.uid}`));
  }

  /** What is written between two opens the conversation for both. */
  note(messageId: string): void {
    const [one, other] = (messageId.split(':')[1] ?? '').split(',').map((uid) => this.world.findByUid(uid));
    if (!one || !other) return;
    const type = Number(typeOf(messageId));
    this.open(one, other, type);
    this.open(other, one, type);
  }

  shield(by: number, whom: number, isAnonymous: boolean, isOn: boolean): void {
    const key = `${by} ${whom} ${isAnonymous}`;
    if (isOn) this.shields.add(key);
    else this.shields.delete(key);
  }
  /** 1 the reader shields the other, 2 the other the reader, 3 both. */
  shieldStatus(reader: number, other: number, isAnonymous: boolean): number {
    const has = (by: number, whom: number) => Number(this.shields.has(`${by} ${whom} ${isAnonymous}`));
    return has(reader, other) + 2 * has(other, reader);
  }
}
