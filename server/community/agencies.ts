import type { Id } from '../ids';
import type { World } from './world';

const AGENCIES = [
  { orgId: 1, orgName: 'Northern Lights Talents' },
  { orgId: 2, orgName: 'Harbour Stage' },
];
/** The types of an agency's notices, by the app's numbers. */
const NEWS = { invited: 1, joined: 2, moved: 3, left: 4, ended: 5 } as const;
/** The type of the assistant's messages about agencies. */
const AGENCY = 3;

/** Agencies manage performers; their messages are sent by the community's assistant. */
export class Agencies {
  /** How many agencies have invited a user so far; each does so once. */
  private readonly invitations = new Map<number, number>();
  /** Performers who came to their agency by a merger; it ends the cooperation, others leave by themselves. */
  private readonly merged = new Set<number>();
  constructor(private readonly world: World) {}

  private tell(to: number, news: keyof typeof NEWS, orgId: unknown, lastOrgName?: string): void {
    const agency = AGENCIES.find((one) => one.orgId === Number(orgId));
    const createTime = this.world.now();
    const expandData = { ...agency, lastOrgName, performersOrgStatus: NEWS[news], createTime };
    this.world.notes.add(to, 'sysQgHelper', { more: { showStatus: AGENCY, expandData } });
  }
  nameOf(orgId: Id): string {
    return AGENCIES.find((one) => one.orgId === Number(orgId))?.orgName ?? '';
  }
  welcome(performer: number, orgId: Id): void {
    this.tell(performer, 'joined', orgId);
  }

  /** Triggers the next event between a user and the agencies: an invitation, a merger or the end of a membership. */
  goOn(accountId: number): void {
    const account = this.world.accounts.get(accountId);
    const [first, second] = AGENCIES;
    if (!account || !first || !second) return;
    const count = this.invitations.get(accountId) ?? 0;
    const next = AGENCIES[count];
    if (Number(account.orgId) === first.orgId) {
      this.merged.add(accountId);
      account.orgId = second.orgId;
      this.tell(accountId, 'moved', second.orgId, first.orgName);
    } else if (account.orgId) {
      this.tell(accountId, this.merged.delete(accountId) ? 'ended' : 'left', account.orgId);
      this.world.payouts.leave(account);
    } else if (next) {
      this.invitations.set(accountId, count + 1);
      this.tell(accountId, 'invited', next.orgId);
    }
  }
}
