import type { Letter } from '../../../data/requests/letters';
import type { ke } from '../../../framework';
import { isOwnUid } from '../../../model/account/own';
import { isWritten } from '../vocabulary/isWritten';
import type { Content } from '../vocabulary/summary';

/** Message counts of the two users. */
export class TalkCounts {
  withMessage = false;
  myCountTotal = 0;
  opponentCountTotal = 0;
  /** The number of rounds in which both users have written. */
  conversationCount = 0;
  myCountCurrent = 0;
  opponentCountCurrent = 0;

  doStat({ sid }: Pick<ke.IM.MessageRecord, 'sid'>): void {
    this.withMessage = true;
    const who = isOwnUid(sid) ? 'my' : 'opponent';
    this[`${who}CountTotal`]++;
    this[`${who}CountCurrent`]++;
    if (!this.myCountCurrent || !this.opponentCountCurrent) return;
    this.myCountCurrent = 0;
    this.opponentCountCurrent = 0;
    this.conversationCount++;
  }
  reset(): void {
    Object.assign(this, new TalkCounts());
  }
}

/** Counts each message once, and ignores those written by the server or the app. */
export class TalkStats {
  readonly totalStats = new TalkCounts();
  private readonly counted = new Set<string>();

  static of(records: readonly ke.IM.MessageRecord[]): TalkCounts {
    const stats = new TalkStats();
    for (const record of records) stats.doStat(record);
    return stats.totalStats;
  }

  doStat(record: ke.IM.MessageRecord): void {
    if (this.counted.has(record.id)) return;
    this.counted.add(record.id);
    const [content] = (Array.isArray(record.contents) ? record.contents : []) as Content[];
    const status = (record.footer as Letter['footer'] | undefined)?.SendStatus;
    if (isWritten(content, status)) this.totalStats.doStat(record);
  }
}
