import { G } from '../../../framework';
import type { StyleInput } from '../../../framework/rx';
import { relationNames } from '../../../model/social/relations';
import { PURPLE, VIOLET_TEXT } from '../../../ui/colours';

/** The types of milestones; an event's id begins with one. */
export const IntimacyRecordType = {
  ESTABLISH_RELATIONSHIP: 1,
  INTIMACY_LEVEL_UP: 2,
  ESTABLISH_RELATIONSHIP_CHAT_WITH_EACH_OTHER_COUNT: 3,
  INTIMACY_SCENE_UNLOCKING: 4,
  ESTABLISH_RELATIONSHIP_CP_DAY_COUNT: 5,
  ESTABLISH_RELATIONSHIP_DAY_COUNT: 6,
  ESTABLISH_RELATIONSHIP_GIFT_SPECIFIC_GIFTS: 7,
} as const;
/** The place from which the page of two users was opened. */
export const IntimacyRelationPopupLocation = { Chat: 'Chat', Other: 'Other' } as const;
export type PopupLocation = keyof typeof IntimacyRelationPopupLocation;
/** Where an invitation started, for the statistics. */
export const IntimacyInviteSendPosition = { MyHome: 1, OtherHome: 2, Chat: 3 } as const;
export type SendPosition = (typeof IntimacyInviteSendPosition)[keyof typeof IntimacyInviteSendPosition];

export type Kind = '1' | '2' | '3' | '4';
export const COUPLE = '1';
const CONFIDANT = '2';

/** Couples have their own design; all other relations share one. */
export const convertRelationType = (kind: unknown): '1' | '2' => (String(kind) === COUPLE ? COUPLE : CONFIDANT);
export const isCouple = (kind: unknown): boolean => String(kind) === COUPLE;
export const nameOfKind = (kind: unknown): string => relationNames[String(kind)] ?? '';

/** The last scene, which no pair has reached. */
export const LAST_SCENE = 9999;

interface Look {
  DIALOG_BG: string;
  BG_SHIM_COLOR: string;
  INTIMACY_RELATION_STATUS_CONTAINER_STYLE: StyleInput;
  INTIMACY_RELATION_STATUS_INFO_TEXT: StyleInput;
  INTIMACY_CONFIRM_BTN: string;
  AVATAR_CIRCLE_STYLE: StyleInput;
  readonly SCENE_NAME_MAP: Readonly<Record<number, string>>;
  INTIMACY_ITEM_BG_MAP: Readonly<Record<number, string>>;
  TASK_LIST_BG: string;
  TASK_GO_FINISH_COLORS: readonly [string, string];
  PROGRESS_COLOR: { foreColor: string; backColor: string };
}

const scenes = (look: string): Record<number, string> => ({
  1: `intimacy_${look}_lv1`,
  2: `intimacy_${look}_lv2`,
  3: `intimacy_${look}_lv3`,
  4: `intimacy_${look}_lv4`,
  [LAST_SCENE]: 'intimacy_default_k',
});
const couple: Look = {
  DIALOG_BG: 'intimacy_cp_bg',
  BG_SHIM_COLOR: '#FFE3F2',
  INTIMACY_RELATION_STATUS_CONTAINER_STYLE: { backgroundColor: '#FFE5F1' },
  INTIMACY_RELATION_STATUS_INFO_TEXT: { color: '#BA3569' },
  INTIMACY_CONFIRM_BTN: 'intimacy_cp_btn',
  AVATAR_CIRCLE_STYLE: { borderColor: '#FF7A9A' },
  // Texts depend on the language, which is known later than this table.
  get SCENE_NAME_MAP() {
    const { intimacy_cp_scenes_1, intimacy_cp_scenes_2, intimacy_cp_scenes_3, intimacy_cp_scenes_4 } = G.LANG;
    return { 1: intimacy_cp_scenes_1, 2: intimacy_cp_scenes_2, 3: intimacy_cp_scenes_3, 4: intimacy_cp_scenes_4 };
  },
  INTIMACY_ITEM_BG_MAP: scenes('cp'),
  TASK_LIST_BG: 'intimacy_cp_task_bg',
  TASK_GO_FINISH_COLORS: ['#FF67C2', '#FF467E'],
  PROGRESS_COLOR: { foreColor: '#FF7A9A', backColor: '#FFCAE3' },
};
const friends: Look = {
  DIALOG_BG: 'intimacy_universal_bg',
  BG_SHIM_COLOR: '#E4E9FF',
  INTIMACY_RELATION_STATUS_CONTAINER_STYLE: { backgroundColor: '#F6F1FF' },
  INTIMACY_RELATION_STATUS_INFO_TEXT: { color: VIOLET_TEXT },
  INTIMACY_CONFIRM_BTN: 'intimacy_universal_btn',
  AVATAR_CIRCLE_STYLE: { borderColor: PURPLE },
  get SCENE_NAME_MAP() {
    const { LANG } = G;
    return {
      1: LANG.intimacy_relation_scenes_1,
      2: LANG.intimacy_relation_scenes_2,
      3: LANG.intimacy_relation_scenes_3,
      4: LANG.intimacy_relation_scenes_4,
    };
  },
  INTIMACY_ITEM_BG_MAP: scenes('universal'),
  TASK_LIST_BG: 'intimacy_universal_task_bg',
  TASK_GO_FINISH_COLORS: ['#85B6FF', '#AD90FF'],
  PROGRESS_COLOR: { foreColor: PURPLE, backColor: '#D8D5FF' },
};

/** The design of each type of relation. */
export const INTIMACY_RESOURCE_DICT: Readonly<Record<Kind, Look>> = { 1: couple, 2: friends, 3: friends, 4: friends };
