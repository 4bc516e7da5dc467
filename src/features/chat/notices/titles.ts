import { G, ke } from '../../../framework';
import type { Notice, SystemRecordInfo } from './records';
import { SYSTEM_NOTICES } from './systemTable';

type LangKey = keyof typeof G.LANG;

/** The texts of interactions with posts and comments, by number. */
export const DEEDS: Readonly<Record<number, LangKey>> = {
  0: 'praise_your_post',
  1: 'praise_your_comment',
  2: 'praise_your_reply',
  3: 'comment_your_post',
  4: 'reply_you',
  5: 'reply_you',
  6: 'reply_you',
  7: 'forward_your_post',
  9: 'aite_your_post',
  12: 'aite_your_post',
  10: 'aite_your_reply',
  11: 'reward_you',
};

/** Right-to-left scripts, such as Hebrew and Arabic. */
const FROM_THE_RIGHT = /[\u0590-\u08ff\ufb1d-\ufefc]/;
const LEFT_TO_RIGHT = '\u200e';
/**
 * A mark for the start of a sentence that begins with a right-to-left name, which would reverse the whole sentence
 * otherwise.
 */
export const leadIn = (name: string): string => (FROM_THE_RIGHT.test(name) ? LEFT_TO_RIGHT : '');

/** A sentence about what a user has done. */
export function tellDeed({ remarkName, anotherName }: Notice, deed: string): string {
  const name = remarkName || anotherName || '';
  return `${leadIn(name)}${name} ${deed}`;
}
/** A sentence about an interaction with a post or comment of the user. */
export function commentTitle(notice: Notice): string | undefined {
  const deed = DEEDS[notice.status ?? -1];
  return deed && tellDeed(notice, G.LANG[deed]);
}

export function systemTitle(status: number | undefined, info: SystemRecordInfo = {}): string {
  const { title = 'sys_notify_empty', isRanked } = SYSTEM_NOTICES[status ?? -1] ?? {};
  return isRanked ? ke.STR.placeholder(G.LANG[title], { num: `【${info.listOrder ?? ''}】` }) : G.LANG[title];
}
