import { INTERACTION, REPLIES } from '../../../data/config/notices';
import { bracketed } from '../../../data/lang/wording';
import type { Notice, SystemRecordInfo } from '../../../data/requests/notices';
import { G, ke } from '../../../framework';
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

/** A sentence about what a user has done. */
export function describeAction({ remarkName, anotherName }: Notice, action: string): string {
  return `${ke.isolated(remarkName || anotherName)} ${action}`;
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
