import { ANYBODY, Match } from '../../../data/config/match';
import { STRATEGY } from '../../../data/config/matching';
import { SECOND_MS } from '../../../data/durations';
import type { RecordOf } from '../../../data/records';
import { G, ke } from '../../../framework';
import { isChatBanned } from '../../../model/account/chatBan';
import { lastHome } from '../../../model/storage/lastHome';
import { valuesOf } from '../../../model/tables';
import { leaveToPage } from '../../../ui/lists/leaveToPage';

type Person = RecordOf<'IAccountInfo'>;

/** State that the first tab's menu, its cards and the match card share. */
export interface SoulMatch {
  showSoulCard: boolean;
  /** Shows a stranger's star on the card instead. */
  showStarCard?: boolean;
  matchStatus: Match;
  /** Why the search has failed, if it wasn't for want of people: see `whyFailed`. */
  failure?: number | string;
  /** The remaining matches of today; undefined until the server has told. */
  matchCount?: number;
  matchPeopleInfo?: Person;
  /** The number of unclaimed rewards in the task centre. */
  taskRedCount: number;
}

const ATTEMPTS = 2;

const matchesLeft = (): number => Math.max(0, G.accCtrl.data.matchCount ?? 0);

export function makeSoulMatch(): ke.Emitter<SoulMatch> {
  const state = new ke.Emitter<SoulMatch>();
  const matchStatus = Match.looking;
  const matchCount = G.accCtrl.data.matchCount === undefined ? lastHome.matchCount : matchesLeft();
  state.setData({ showSoulCard: false, matchStatus, matchCount, taskRedCount: 0 });
  return state;
}

/** Searches for a chat partner: once after a short time and, if only a few users are available, again later. */
export class ChatMatch {
  private wait?: ke.Timer;
  /** Each request may use up a match, so a new search waits for the answer of an abandoned one. */
  private isAsking = false;

  constructor(private readonly state: ke.Emitter<SoulMatch>) {}

  /** Returns a function that unsubscribes. */
  listen(): () => void {
    const close = () => this.state.setData({ showSoulCard: false });
    const follow = () => this.state.setData({ matchCount: matchesLeft() });
    const settle = (isOpen: boolean) => !isOpen && ke.clearTimeout(this.wait);
    const { accCtrl } = G;
    const stop = ke.hear({ SoulMeetMatching: () => this.start(), ON_SOULCARD_CLOSE_002: close });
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
    const { showSoulCard, matchCount } = this.state.data;
    if (showSoulCard) return;
    if (matchCount === 0) return void ke.MSG.show(G.LANG.match_toast_frequency);
    if (isChatBanned()) return;
    this.state.data.matchStatus = Match.looking;
    this.state.setData({ matchPeopleInfo: {}, failure: undefined, showSoulCard: true, showStarCard: false });
    this.publish();
    if (!this.isAsking) this.attemptAfter('$wait_Time_Low', 1);
  }

  /** Passes the state to the match card over all screens. */
  private readonly publish = (): void => ke.send('ON_SOULMATCHCARD_SHOW', { ctrl: this.state });

  private attemptAfter(wait: '$wait_Time_Low' | '$wait_Time_High', attempt: number): void {
    const seconds = valuesOf('c_match_strategy')[wait] || STRATEGY[wait];
    this.wait = ke.setTimeout(() => this.attempt(attempt), seconds * SECOND_MS);
  }
  private attempt(matchCount: number): void {
    const preference = { likeType: G.accCtrl.data.likeType || ANYBODY, matchCount };
    this.isAsking = true;
    const judge = () => {
      this.isAsking = false;
      this.judge(matchCount);
    };
    G.userMatchPlayCtrl.matchUser(preference, judge, (error) => {
      this.isAsking = false;
      this.state.setData({ failure: leaveToPage(error), matchStatus: Match.nobody });
    });
  }
  private judge(attempt: number): void {
    const found = Object.values(G.userMatchPlayCtrl.data.accountInfoMap ?? {})[0] ?? {};
    if (Number(found.poolPeople ?? 0) >= STRATEGY.$pool_Number || attempt === ATTEMPTS) this.settle(found);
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
