const FIRST_CODE = 700_001;
const MOST_EMPTY = 100;

export interface Group {
  id: string;
  /** Identifies its voice chat and its conversation. */
  code: number;
  members: Set<number>;
  /** Users whose microphone is muted. */
  muted: Set<number>;
}
interface Membership {
  id: string;
  status: number;
  memberVostaId: string;
}

/** Voice chats of users who play a game together. */
export class Groups {
  private nextCode = FIRST_CODE;
  readonly #groups = new Map<string, Group>();
  private readonly listeners = new Set<(group: Group, change?: Membership) => void>();

  find(groupId: unknown): Group {
    const id = String(groupId);
    const known = this.#groups.get(id);
    if (known) return known;
    this.forgetEmpty();
    const group = { id, code: this.nextCode++, members: new Set<number>(), muted: new Set<number>() };
    this.#groups.set(id, group);
    return group;
  }
  /** Requests about a group usually precede joining it, so of the empty groups only the latest are kept. */
  private forgetEmpty(): void {
    const empty = [...this.#groups.values()].filter(({ members }) => !members.size);
    for (const { id } of empty.slice(0, -MOST_EMPTY)) this.#groups.delete(id);
  }
  withCode(code: number): Group | undefined {
    return [...this.#groups.values()].find((group) => group.code === code);
  }

  /** Called with the membership change when somebody joins or leaves, and without it for any other change. */
  onChange(listener: (group: Group, change?: Membership) => void): void {
    this.listeners.add(listener);
  }
  private tell(group: Group, change?: Membership): void {
    for (const listener of this.listeners) listener(group, change);
  }
  private announceMember(group: Group, accountId: number): void {
    const status = Number(group.members.has(accountId));
    this.tell(group, { id: group.id, status, memberVostaId: String(accountId) });
  }

  enter(groupId: unknown, accountId: number): Group {
    const group = this.find(groupId);
    this.leave(accountId, group);
    if (!group.members.has(accountId)) {
      group.members.add(accountId);
      this.announceMember(group, accountId);
    }
    return group;
  }
  leave(accountId: number, except?: Group): void {
    for (const group of this.#groups.values()) {
      if (group === except || !group.members.delete(accountId)) continue;
      group.muted.delete(accountId);
      this.announceMember(group, accountId);
    }
  }
  mute(accountId: number, isMuted: boolean): void {
    for (const group of this.#groups.values()) {
      if (!group.members.has(accountId)) continue;
      if (isMuted) group.muted.add(accountId);
      else group.muted.delete(accountId);
      this.tell(group);
    }
  }
}
