import { G, ke } from '../../../framework';
import { openOwnParty } from '../../../ui/community/openPartyHall';
import { IntimacyRelationPopupLocation } from '../pair/kinds';
import type { DailyTask } from '../pair/records';
import type { SpaceState } from './state';

type Row = Required<Pick<DailyTask, 'rewards'>> & { most: number };
type Wording = readonly [title: string, description: string, values: (row: Row) => Record<string, number>];

/** The title and the reward of each task. */
const wordings = (): Readonly<Record<string, Wording>> => {
  const { LANG } = G;
  return {
    10001: [
      LANG.intimacy_first_everyday_message,
      LANG.intimacy_first_everyday_message_1,
      ({ rewards: num, most: frequency_num }) => ({ num, frequency_num }),
    ],
    10002: [
      LANG.intimacy_chat,
      LANG.intimacy_chat_together_upper_limit,
      ({ rewards: num, most }) => ({ num, fraction_num: most * num }),
    ],
    10003: [
      LANG.intimacy_friend_every_play_party,
      LANG.intimacy_friend_every_play_party_1,
      ({ rewards: num }) => ({ num, frequency_num: num }),
    ],
    10004: [
      LANG.intimacy_friend_voice_chat,
      LANG.intimacy_friend_voice_chat_1,
      ({ rewards: time_num, most }) => ({ time_num, num: most * time_num }),
    ],
    10005: [
      LANG.intimacy_first_give_gift,
      LANG.intimacy_first_give_gift_1,
      ({ rewards: frequency_num, most: num }) => ({ frequency_num, num }),
    ],
    10006: [
      LANG.intimacy_unlimited__gift_global,
      LANG.intimacy_unlimited__gift_global_1,
      ({ rewards: num }) => ({ num, frequency_num: num }),
    ],
  };
};

export interface TaskRow {
  id: string;
  title: string;
  description: string;
  state: 'open' | 'running' | 'done';
  /** Today's points, and the progress in percent. */
  gained: number;
  progress: number;
  jumpTo?: number;
}

/** The tasks in order; unknown ones are left out. */
export function taskRows(tasks: readonly DailyTask[]): TaskRow[] {
  const words = wordings();
  const sorted = [...tasks].sort((a, b) => Number(a.sort) - Number(b.sort));
  return sorted.flatMap(({ id = '', rewards = 0, maxNumber: most, actNumber: times = 0, jumpTo }) => {
    const wording = words[id];
    if (!wording) return [];
    const [title, description, values] = wording;
    const isDone = most !== undefined && times >= most;
    const isRunning = !isDone && most !== undefined && most > 1 && times >= 1;
    return {
      id: String(id),
      title,
      jumpTo,
      description: ke.STR.placeholder(description, values({ rewards, most: most ?? 0 })),
      state: isDone ? 'done' : isRunning ? 'running' : 'open',
      gained: Math.min(times, most ?? times) * rewards,
      progress: most ? (times / most) * 100 : 0,
    } as const;
  });
}

const TO = { party: 18, chat: 33, gift: 34 } as const;
/** Wait until the drawer has closed and a conversation has opened. */
const DRAWER_MS = 200;
const GIFT_MS = 500;
const CHAT_MS = 2000;

/** Opens the page on which the task can be completed. */
export function goTo(jumpTo: number | undefined, state: Partial<SpaceState>): void {
  const { otherAccountInfoCtrl: other, intimacyRelationPopupLocation: from } = state;
  const isInChat = from === IntimacyRelationPopupLocation.Chat;
  ke.setTimeout(() => {
    if (jumpTo === TO.party) return void openOwnParty();
    if (jumpTo !== TO.chat && jumpTo !== TO.gift) return;
    if (!isInChat) G.openChat(other?.data.uid ?? '');
    if (jumpTo === TO.gift) {
      ke.setTimeout(() => ke.send('OPEN_CHAT_GIFT_DRAWER'), isInChat ? GIFT_MS : CHAT_MS);
    }
  }, DRAWER_MS);
}
