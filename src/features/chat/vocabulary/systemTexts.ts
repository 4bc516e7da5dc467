import type { IntimacyNotice } from '../../../data/requests/intimacy';
import { G, ke } from '../../../framework';
import { exactPattern } from '../../../model/exactPattern';
import { SystemMsgSubType } from '../../../model/social/chatKinds';
import { relationNames, relationTextColours, relationUpdateNames, sceneName } from '../../../model/social/relations';

interface Highlight {
  pattern: RegExp;
  style: { color?: string };
}
interface SystemText {
  content: string;
  parse: Highlight[];
  isIntimacySystemMsg: boolean;
}

const DAYS_WITHOUT_TALK = 7;
const { placeholder } = ke.STR;

export function isOwn(accountId: unknown): boolean {
  return String(accountId) === String(G.accCtrl.data.id);
}

/** Each returns the text, and the name in it that has the relation's colour. */
const WORDINGS: Readonly<Record<string, (notice: IntimacyNotice, text: string) => [content: string, name?: string]>> = {
  [SystemMsgSubType.INTIMACY_UPGRADE]({ relType, level: num }) {
    if (!relType) return [placeholder(G.LANG.intimacy_upgrade_your, { num })];
    const relation = relationNames[relType];
    return [placeholder(G.LANG.intimacy_relation_rise_lv_num, { relation, num }), relation];
  },
  [SystemMsgSubType.INTIMACY_DOWN]: ({ level }) => [
    placeholder(G.LANG.intimacy_no_interaction_reduce_chat, { num: DAYS_WITHOUT_TALK, intimacy_num: level }),
  ],
  [SystemMsgSubType.INTIMACY_BG_UPGRADE]({ relType, level }) {
    const scene = sceneName(relType, level);
    return [placeholder(G.LANG.intimacy_scenename_delicate, { scene_name: scene }), scene];
  },
  [SystemMsgSubType.INTIMACY_RELATION_UPDATE]({ relType = '', type, sendAccountId }, text) {
    const relation = relationUpdateNames[relType];
    if (type !== 0) return [text, relation];
    const { intimacy_disconnect_success_relation: byMe, intimacy_disconnect_success_relation_1: byOther } = G.LANG;
    return [placeholder(isOwn(sendAccountId) ? byMe : byOther, { relation }), relation];
  },
};

/** The text of a notice about a relation; any other text is returned unchanged. */
export function parseRelationNotice(text: string): SystemText {
  const notice = ke.recordFromJson<IntimacyNotice>(text);
  const subType = notice.subType ?? '';
  const word = Object.hasOwn(WORDINGS, subType) ? WORDINGS[subType] : undefined;
  if (!word) return { content: text, parse: [], isIntimacySystemMsg: false };
  const [content, name] = word(notice, text);
  const color = relationTextColours[notice.relType ?? ''];
  return { content, parse: name ? [{ pattern: exactPattern(name), style: { color } }] : [], isIntimacySystemMsg: true };
}
