import { ASSISTANT_NOTICE } from '../../src/data/config/notices';
import { DAY_MS } from '../../src/data/durations';
import type { Id } from '../ids';
import type { World } from './world';

const AGENCIES = [
  { orgId: 1, orgName: 'Northern Lights Talents' },
  { orgId: 2, orgName: 'Harbour Stage' },
];
/** The types of an agency's notices, by the app's numbers. */
const NEWS = { invited: 1, joined: 2, moved: 3, left: 4, ended: 5 } as const;

/** Agencies manage performers; their messages are sent by the community's assistant. */
export class Agencies {
  /** When each agency has invited a user, in the order of the agencies; each does so once. */
  private readonly invitations = new Map<number, number[]>();
  /** Performers who came to their agency by a merger; it ends the cooperation, others leave by themselves. */
  private readonly merged = new Set<number>();
  constructor(private readonly world: World) {}

  private tell(to: number, news: keyof typeof NEWS, orgId: unknown, lastOrgName?: string): void {
    const agency = AGENCIES.find((one) => one.orgId === Number(orgId));
    const createTime = this.world.now();
    const expandData = { ...agency, lastOrgName, performersOrgStatus: NEWS[news], createTime };
    this.world.notes.add(to, 'sysQgHelper', { more: { showStatus: ASSISTANT_NOTICE.agency, expandData } });
  }
  nameOf(orgId: Id): string {
    return AGENCIES.find((one) => one.orgId === Number(orgId))?.orgName ?? '';
  }
  /** Invitations are valid for a day. */
  isInviting(accountId: number, orgId: Id): boolean {
    const agency = AGENCIES.findIndex((one) => one.orgId === Number(orgId));
    const invitedAt = this.invitations.get(accountId)?.[agency];
    return invitedAt !== undefined && this.world.now() - invitedAt <= DAY_MS;
  }
  welcome(performer: number, orgId: Id): void {
    this.tell(performer, 'joined', orgId);
  }

  /** Triggers the next event between a user and the agencies: an invitation, a merger or the end of a membership. */
  goOn(accountId: number): void {
    const account = this.world.accounts.get(accountId);
    const [first, second] = AGENCIES;
    if (!account || !first || !second) return;
    const earlier = this.invitations.get(accountId) ?? [];
    const next = AGENCIES[earlier.length];
    if (Number(account.orgId) === first.orgId) {
      this.merged.add(accountId);
      account.orgId = second.orgId;
      this.tell(accountId, 'moved', second.orgId, first.orgName);
    } else if (account.orgId) {
      this.tell(accountId, this.merged.delete(accountId) ? 'ended' : 'left', account.orgId);
      this.world.payouts.leave(account);
    } else if (next) {
      this.invitations.set(accountId, [...earlier, this.world.now()]);
      this.tell(accountId, 'invited', next.orgId);
    }
  }
}
