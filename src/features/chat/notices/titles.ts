import { INTERACTION, REPLIES } from '../../../data/config/notices';
import { bracketed } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import type { Notice, SystemRecordInfo } from './records';
import { SYSTEM_NOTICES } from './systemTable';

type LangKey = keyof typeof G.LANG;

/** The texts of interactions with posts and comments, by status. */
export const ACTIONS: Readonly<Record<number, LangKey>> = {
  [INTERACTION.likePost]: 'praise_your_post',
  [INTERACTION.likeComment]: 'praise_your_comment',
  [INTERACTION.likeReply]: 'praise_your_reply',
  [INTERACTION.comment]: 'comment_your_post',
  ...Object.fromEntries(REPLIES.map((status) => [status, 'reply_you' as const])),
  [INTERACTION.forward]: 'forward_your_post',
  [INTERACTION.mention]: 'aite_your_post',
  [INTERACTION.mentionInForward]: 'aite_your_post',
  [INTERACTION.mentionInComment]: 'aite_your_reply',
  [INTERACTION.gift]: 'reward_you',
};

/** Right-to-left scripts, such as Hebrew and Arabic. */
const FROM_THE_RIGHT = /[\u0590-\u08ff\ufb1d-\ufefc]/;
const LEFT_TO_RIGHT = '\u200e';
/**
 * A mark for the start of a sentence that begins with a right-to-left name, which would reverse the whole sentence
 * otherwise.
 */
export const directionMark = (name: string): string => (FROM_THE_RIGHT.test(name) ? LEFT_TO_RIGHT : '');

/** A sentence about what a user has done. */
export function describeAction({ remarkName, anotherName }: Notice, action: string): string {
  const name = remarkName || anotherName || '';
  return `${directionMark(name)}${name} ${action}`;
}
/** A sentence about an interaction with a post or comment of the user. */
export function commentTitle(notice: Notice): string | undefined {
  const action = ACTIONS[notice.status ?? -1];
  return action && describeAction(notice, G.LANG[action]);
}

export function systemTitle(status: number | undefined, info: SystemRecordInfo = {}): string {
  const { title = 'sys_notify_empty', isRanked } = SYSTEM_NOTICES[status ?? -1] ?? {};
  return isRanked ? ke.STR.placeholder(G.LANG[title], { num: bracketed(String(info.listOrder ?? '')) }) : G.LANG[title];
}
