import { Match } from '../../../data/config/match';
import { SECOND_MS } from '../../../data/durations';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { isChatBanned } from '../../../model/account/chatBan';
import { lastHome } from '../early/lastHome';

type Person = RecordOf<'IAccountInfo'>;

/** What the first tab's menu, its cards and the card of a match share. */
export interface SoulMatch {
  showSoulCard: boolean;
  /** The card shows a stranger's star instead. */
  showStarCard?: boolean;
  matchStatus: Match;
  /** 0 men, 1 women, 2 anybody. */
  matchSex: number;
  matchStarSex?: number;
  languageLikeType?: string;
  /** Matches left today. */
  matchCount: number;
  matchPeopleInfo?: Person;
  /** Rewards that wait in the task centre. */
  taskRedCount: number;
}

const ANYBODY = 2;
const WAIT_S = { $wait_Time_Low: 3, $wait_Time_High: 20 };
/** With so many people to choose from, the server's first choice stands. */
const POOL = 10;
const ATTEMPTS = 2;

/** The account says 1 men, 2 women, 3 anybody. */
export const sexIndexOf = (likeType?: number): number => (likeType === 1 || likeType === 2 ? likeType - 1 : ANYBODY);
const matchesLeft = (): number => Math.max(0, G.accCtrl.data.matchCount ?? 0);

export function makeSoulMatch(): ke.Emitter<SoulMatch> {
  const state = new ke.Emitter<SoulMatch>();
  const matchSex = sexIndexOf(G.accCtrl.data.likeType);
  const matchStatus = Match.looking;
  const matchCount = G.accCtrl.data.matchCount === undefined ? lastHome.matchCount : matchesLeft();
  state.setData({ showSoulCard: false, matchStatus, matchSex, matchCount: matchCount ?? 0, taskRedCount: 0 });
  return state;
}

/** Looks for somebody to talk to: once soon and, while few people are there, once more later. */
export class ChatMatch {
  private wait?: ke.Timer;
  /** Every match counts: a new search takes the answer for which the last one no longer waits. */
  private isAsking = false;

  constructor(private readonly state: ke.Emitter<SoulMatch>) {}

  /** Answers how to stop listening. */
  listen(): () => void {
    const close = () => this.state.setData({ showSoulCard: false });
    const follow = () => this.state.setData({ matchCount: matchesLeft() });
    const settle = (isOpen: boolean) => !isOpen && ke.clearTimeout(this.wait);
    const { accCtrl } = G;
    const stop = ke.hear({ ON_SOULCARD_CLOSE_002: close });
    accCtrl.on('matchCount', follow);
    this.state.on('showSoulCard', settle);
    this.state.on('matchStatus', this.publish);
    return () => {
      ke.clearTimeout(this.wait);
      stop();
      accCtrl.off('matchCount', follow);
      this.state.off('showSoulCard', settle);
      this.state.off('matchStatus', this.publish);
    };
  }

  start(): void {
    const { showSoulCard, matchCount = 0 } = this.state.data;
    if (showSoulCard) return;
    if (!(matchCount > 0)) return void ke.MSG.show(G.LANG.match_toast_frequency);
    if (isChatBanned()) return;
    this.state.data.matchStatus = Match.looking;
    this.state.setData({ matchPeopleInfo: {}, showSoulCard: true, showStarCard: false });
    this.publish();
    if (!this.isAsking) this.attemptAfter('$wait_Time_Low', 1);
  }

  /** The card over all screens shows what this says. */
  private readonly publish = (): void => ke.send('ON_SOULMATCHCARD_SHOW', { ctrl: this.state });

  private attemptAfter(wait: keyof typeof WAIT_S, attempt: number): void {
    const seconds = Number(ke.D.get('c_match_strategy', -1)?.[wait]) || WAIT_S[wait];
    this.wait = ke.setTimeout(() => this.attempt(attempt), seconds * SECOND_MS);
  }
  private attempt(matchCount: number): void {
    const wish = { likeType: (this.state.data.matchSex ?? ANYBODY) + 1, matchCount };
    this.isAsking = true;
    const judge = () => {
      this.isAsking = false;
      this.judge(matchCount);
    };
    G.userMatchPlayCtrl.matchUser(wish, judge, () => {
      this.isAsking = false;
      this.state.setData({ matchStatus: Match.nobody });
    });
  }
  private judge(attempt: number): void {
    const found = Object.values(G.userMatchPlayCtrl.data.accountInfoMap ?? {})[0] ?? {};
    if (Number(found.poolPeople ?? 0) >= POOL || attempt === ATTEMPTS) this.settle(found);
    else if (this.state.data.showSoulCard) this.attemptAfter('$wait_Time_High', attempt + 1);
  }
  private settle(found: Person): void {
    const id = Number(found.accountId);
    const isSomebody = id > 0 && id !== Number(G.accCtrl.data.accountId ?? G.accCtrl.data.id);
    if (!isSomebody) return void this.state.setData({ matchStatus: Match.nobody });
    this.state.setData({
      matchCount: matchesLeft(),
      matchPeopleInfo: found,
      matchStatus: Match.found,
    });
  }
}
