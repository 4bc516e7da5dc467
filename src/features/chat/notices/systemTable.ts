import { worded } from '../../../data';
import { G } from '../../../framework';
import type { Notice } from './records';

type LangKey = keyof typeof G.LANG;
type Page = 'PostDetail' | 'CircleDetail';

/** A part of a notice's text; some are highlighted, and some of those open a page. */
export interface Part {
  text: string;
  isStrong?: boolean;
  page?: Page;
}
type Value = (notice: Notice) => Part;

export interface SystemNotice {
  title: LangKey;
  /** The title contains a ranking position. */
  isRanked?: boolean;
  body?: LangKey;
  /** The values of the body's placeholders; values without a placeholder are appended. */
  values?: Readonly<Record<string, Value>>;
  /** A recommendation at the end of the sentence. */
  advice?: LangKey;
  /** Texts at the end. */
  end?: readonly LangKey[];
  /** Shows that a press opens more. */
  hasMore?: boolean;
  /** What a press anywhere on the notice opens. */
  opens?: 'ranking' | 'talents' | 'profile' | 'rules' | 'cards';
  isSmall?: boolean;
}

type Read = (notice: Notice) => unknown;
const text = (value: unknown): string => String(value ?? '');
const bracketed = (value: unknown): string => `【${text(value)}】`;

const plain =
  (read: Read): Value =>
  (notice) => ({ text: text(read(notice)) });
const inBrackets =
  (read: Read): Value =>
  (notice) => ({ text: bracketed(read(notice)) });
const strong =
  (read: Read): Value =>
  (notice) => ({ text: text(read(notice)), isStrong: true });
const strongInBrackets =
  (read: Read): Value =>
  (notice) => ({ text: bracketed(read(notice)), isStrong: true });
const link =
  (page: Page, read: Read): Value =>
  (notice) => ({ text: bracketed(read(notice)), isStrong: true, page });

const info =
  (field: keyof NonNullable<Notice['systemRecordInfo']>): Read =>
  ({ systemRecordInfo }) =>
    systemRecordInfo?.[field];
const content: Read = (notice) => notice.content;
/** Small stickers, which are pictures in chats, become text here. */
const cleanContent: Read = (notice) =>
  notice.content?.replace(/\[[\w/\u4e00-\u9fa5]+\]/g, (token) =>
    G.StickerManagerSmall?.isSticker?.(token) ? G.LANG.emoji_placeholder : token,
  );
const relName: Read = (notice) => notice.relName;
const reason: Read = (notice) => notice.reason;

const WEEK = 1;
const period = plain(({ systemRecordInfo }) =>
  systemRecordInfo?.dateType === WEEK ? G.LANG.sys_msg_date_weak : G.LANG.sys_msg_date_month,
);
const talent = plain(({ systemRecordInfo }) => {
  const { talent_type_influence, talent_type_post, talent_type_reply } = G.LANG;
  return [talent_type_influence, talent_type_post, talent_type_reply][(systemRecordInfo?.type ?? 0) - 1];
});

const PASSED = { advice: 'sys_msg_review_success_tips', hasMore: true } as const;
const FAILED = { advice: 'sys_msg_review_fail_tips', hasMore: true } as const;
const REMOVED = { end: ['sys_msg_content_delete_tips'] } as const;

const ranking = (title: LangKey, body: LangKey, isRanked = false): SystemNotice => ({
  title,
  isRanked,
  body,
  hasMore: true,
  opens: 'ranking',
  values: { num: strongInBrackets(info('listOrder')) },
});
const bothRankings = (title: LangKey, body: LangKey): SystemNotice => ({
  title,
  body,
  hasMore: true,
  opens: 'ranking',
  values: { num1: strong(info('daySort')), num2: strong(info('weekSort')) },
});
const gameRanking = (title: LangKey, body: LangKey, isRanked = false): SystemNotice => ({
  title,
  isRanked,
  body,
  hasMore: true,
  opens: 'ranking',
  values: { gamename: strong(info('gameName')), num: strong(info('listOrder')) },
});
const partyText = (title: LangKey, body: LangKey): SystemNotice => ({
  title,
  body,
  values: { name: strong(info('name')), reason: strong(info('reason')) },
});
const whole = (title: LangKey, body: LangKey, opens?: SystemNotice['opens']): SystemNotice => ({ title, body, opens });
const card = (title: LangKey, body: LangKey): SystemNotice => ({
  title,
  body,
  values: { content: strong(content) },
  hasMore: true,
  opens: 'cards',
});

/** The system messages by status. */
export const SYSTEM_NOTICES: Readonly<Record<number, SystemNotice | undefined>> = {
  0: {
    title: 'sys_notify_status_0',
    body: 'sys_msg_status_0',
    end: ['sys_msg_thanks_tips'],
    values: { name: link('PostDetail', content) },
  },
  1: {
    title: 'sys_notify_status_1',
    body: 'sys_msg_status_1',
    end: ['sys_msg_thanks_tips'],
    values: { name: link('PostDetail', content) },
  },
  2: {
    title: 'sys_notify_status_2',
    body: 'sys_msg_status_2',
    ...REMOVED,
    values: { name: strongInBrackets(cleanContent) },
  },
  3: {
    title: 'sys_notify_status_3',
    body: 'sys_msg_status_3',
    ...REMOVED,
    values: { name: strongInBrackets(cleanContent) },
  },
  4: {
    title: 'sys_notify_status_4',
    body: 'sys_msg_status_4',
    ...REMOVED,
    values: { name: strongInBrackets(relName) },
  },
  5: {
    title: 'sys_notify_status_5',
    body: 'sys_msg_status_5',
    ...FAILED,
    values: { circleName: strongInBrackets(relName), reason: strongInBrackets(reason) },
  },
  6: {
    title: 'sys_notify_status_6',
    body: 'sys_msg_status_6',
    ...PASSED,
    values: { name: strongInBrackets(relName) },
  },
  ...Object.fromEntries(
    ([7, 8, 9, 10] as const).map((status) => [
      status,
      {
        title: 'sys_notify_status_7_10',
        body: `sys_msg_status_${status}`,
        ...FAILED,
        values: { reason: strongInBrackets(reason) },
      },
    ]),
  ),
  ...Object.fromEntries(
    ([11, 12, 13, 14] as const).map((status) => [
      status,
      { title: 'sys_notify_status_11_14', body: `sys_msg_status_${status}`, ...PASSED },
    ]),
  ),
  15: {
    title: 'sys_msg_status_15',
    body: 'sys_msg_status_15',
    isSmall: true,
    values: { name: link('CircleDetail', relName), stop: plain(() => worded('。')) },
  },
  16: {
    title: 'sys_notify_status_16',
    body: 'sys_msg_status_16',
    ...REMOVED,
    values: { name: strongInBrackets(cleanContent) },
  },
  17: {
    title: 'sys_notify_status_17',
    body: 'sys_msg_status_17',
    hasMore: true,
    values: { circleName: inBrackets(relName), name: strong(({ element }) => element) },
  },
  18: {
    title: 'sys_notify_status_18',
    body: 'sys_msg_status_18',
    hasMore: true,
    values: { circleName: inBrackets(relName), content: strongInBrackets(cleanContent) },
  },
  22: {
    title: 'sys_notify_status_22',
    body: 'sys_msg_status_22',
    hasMore: true,
    values: { content: link('PostDetail', cleanContent), num: inBrackets(reason) },
  },
  23: {
    title: 'sys_notify_status_23',
    body: 'sys_msg_status_23',
    hasMore: true,
    opens: 'talents',
    values: {
      circle: link('CircleDetail', relName),
      dateType: period,
      dateTypeSec: period,
      type: talent,
      num: plain(info('listOrder')),
    },
  },
  24: ranking('gift_star_notify_3', 'gift_star_notify_1'),
  25: ranking('gift_star_notify_4', 'gift_star_notify_2', true),
  26: ranking('fortune_star_list', 'fortune_star_real_time'),
  27: ranking('fortune_star_list_yesterday', 'fortune_star_list_yesterday_push', true),
  28: {
    title: 'party_popup_violation',
    body: 'party_popup_violation_illustrate',
    values: { num: plain(() => 2) },
  },
  29: partyText('system_information_party_name_fail', 'system_information_party_name_fail_reset'),
  30: partyText('system_information_party_playname_fail', 'system_information_party_playname_fail_reset'),
  31: partyText('system_information_party_illustrate_fail', 'system_information_party_illustrate_fail_reset'),
  32: {
    title: 'small_circle_master_authorization',
    body: 'small_circle_master_notify',
    values: { circlename: strong(content) },
  },
  33: {
    title: 'recharge_benefits',
    body: 'recharge_diamond_detail',
    // Not every such notice contains the name of its event.
    values: { activityname: plain(({ content: name }) => name || G.LANG.recharge_benefits) },
  },
  34: whole('recharge_benefits', 'recharge_props_detail'),
  35: whole('profile_passed', 'avatar_passed', 'profile'),
  36: whole('profile_passed', 'background_passed', 'profile'),
  37: whole('profile_passed', 'voice_signature_passed', 'profile'),
  38: whole('profile_failed', 'avatar_failed', 'profile'),
  39: whole('profile_failed', 'background_failed', 'profile'),
  40: whole('profile_failed', 'voice_signature_failed', 'profile'),
  41: {
    title: 'review_failed',
    body: 'post_review_failed',
    opens: 'rules',
    values: { postcontent: strongInBrackets(content) },
  },
  42: {
    title: 'comment_moderation_failed',
    body: 'content_violate_regulations',
    opens: 'rules',
    values: { content: strongInBrackets(content) },
  },
  43: ranking('notify_rich_list_yesterday_1', 'notify_rich_list_yesterday_2', true),
  44: ranking('notify_rich_list_1', 'notify_rich_list_2'),
  45: ranking('notify_rich_list_week_1', 'notify_rich_list_week_2'),
  46: ranking('notify_rich_list_yesterday_1', 'notify_rich_list_last_week_2', true),
  47: ranking('notify_popularity_list_yesterday_1', 'notify_popularity_list_yesterday_2', true),
  48: ranking('notify_popularity_list_1', 'notify_popularity_list_2'),
  49: ranking('notify_popularity_list_week_1', 'notify_popularity_list_week_2'),
  50: ranking('notify_popularity_list_yesterday_1', 'notify_popularity_list_last_week_2', true),
  51: ranking('notify_party_list_yesterday_1', 'notify_party_list_yesterday_2', true),
  52: ranking('notify_party_list_1', 'notify_party_list_2'),
  53: ranking('notify_party_list_week_1', 'notify_party_list_week_2'),
  54: ranking('notify_party_list_yesterday_1', 'notify_party_list_last_week_2', true),
  55: {
    title: 'notify_rich_like_1',
    body: 'notify_rich_like_2',
    hasMore: true,
    opens: 'ranking',
    values: { nickname: plain(info('name')) },
  },
  56: {
    title: 'notify_rich_like_yesterday_1',
    body: 'notify_rich_like_yesterday_2',
    hasMore: true,
    opens: 'ranking',
    values: { num: plain(info('listOrder')) },
  },
  57: bothRankings('notify_popularity_list_both_1', 'notify_popularity_list_both_2'),
  58: bothRankings('notify_party_list_both_1', 'notify_party_list_both_2'),
  59: bothRankings('notify_rich_list_both_1', 'notify_rich_list_both_2'),
  63: gameRanking('game_star_notify_title_1', 'game_star_notify_1'),
  64: gameRanking('game_star_notify_title_2', 'game_star_notify_2', true),
  65: gameRanking('game_star_notify_title_3', 'game_star_notify_3'),
  66: gameRanking('game_star_notify_title_4', 'game_star_notify_4'),
  67: gameRanking('game_star_notify_title_5', 'game_star_notify_5'),
  68: gameRanking('game_star_notify_title_6', 'game_star_notify_6'),
  69: card('expand_card_review_failed', 'expand_card_review_failed1'),
  70: card('expand_card_expired', 'expand_card_expired1'),
  71: card('expand_exposure_expired', 'expand_exposure_expired1'),
};
