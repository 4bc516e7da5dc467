import { SYSTEM_NOTICE } from '../../../data/config/notices';
import { bracketed, worded } from '../../../data/lang/wording';
import type { Notice } from '../../../data/requests/notices';
import { G, ke } from '../../../framework';
import { openUser } from '../../../ui/people/openUser';
import { goPage, openRanking } from './goPage';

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
  /** What a press on the notice opens; links in its text open their own pages. */
  opens?: (notice: Notice) => void;
  isSmall?: boolean;
}

type Read = (notice: Notice) => unknown;
const text = (value: unknown): string => String(value ?? '');

const plain =
  (read: Read): Value =>
  (notice) => ({ text: text(read(notice)) });
const inBrackets =
  (read: Read): Value =>
  (notice) => ({ text: bracketed(text(read(notice))) });
const strong =
  (read: Read): Value =>
  (notice) => ({ text: text(read(notice)), isStrong: true });
const strongInBrackets =
  (read: Read): Value =>
  (notice) => ({ text: bracketed(text(read(notice))), isStrong: true });
const link =
  (page: Page, read: Read): Value =>
  (notice) => ({ text: bracketed(text(read(notice))), isStrong: true, page });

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

const page =
  (screen: string): SystemNotice['opens'] =>
  (notice) =>
    goPage(screen, notice);
const ownRanking = (notice: Notice): void => openRanking(notice.status ?? -1, notice);
const openProfile = (): void => openUser({ accountId: G.accCtrl.data.id });
const openRecommended = (notice: Notice): void => {
  goPage('Square', notice);
  ke.send('SQUARE_TAB', 'Recommend');
};

/** The review of a change to the user's circle. */
const changeRefused = (body: LangKey): SystemNotice => ({
  title: 'sys_notify_status_7_10',
  body,
  ...FAILED,
  opens: page('CircleAuditRecords'),
  values: { reason: strongInBrackets(reason) },
});
const changePassed = (body: LangKey): SystemNotice => ({
  title: 'sys_notify_status_11_14',
  body,
  ...PASSED,
  opens: page('CircleDetail'),
});
const ranking = (title: LangKey, body: LangKey, isRanked = false): SystemNotice => ({
  title,
  isRanked,
  body,
  hasMore: true,
  opens: ownRanking,
  values: { num: strongInBrackets(info('listOrder')) },
});
const bothRankings = (title: LangKey, body: LangKey): SystemNotice => ({
  title,
  body,
  hasMore: true,
  opens: ownRanking,
  values: { num1: strong(info('daySort')), num2: strong(info('weekSort')) },
});
const gameRanking = (title: LangKey, body: LangKey, isRanked = false): SystemNotice => ({
  title,
  isRanked,
  body,
  hasMore: true,
  opens: ownRanking,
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
  opens: () => G.moduleMgr.push('CExpandedCardWall'),
});

/** Each system notice by its status: its text, and what a press opens. */
export const SYSTEM_NOTICES: Readonly<Record<number, SystemNotice | undefined>> = {
  [SYSTEM_NOTICE.postRecommended]: {
    title: 'sys_notify_status_0',
    body: 'sys_msg_status_0',
    end: ['sys_msg_thanks_tips'],
    values: { name: link('PostDetail', content) },
  },
  [SYSTEM_NOTICE.postHighlighted]: {
    title: 'sys_notify_status_1',
    body: 'sys_msg_status_1',
    end: ['sys_msg_thanks_tips'],
    values: { name: link('PostDetail', content) },
  },
  [SYSTEM_NOTICE.postDeleted]: {
    title: 'sys_notify_status_2',
    body: 'sys_msg_status_2',
    ...REMOVED,
    values: { name: strongInBrackets(cleanContent) },
  },
  [SYSTEM_NOTICE.commentDeleted]: {
    title: 'sys_notify_status_3',
    body: 'sys_msg_status_3',
    ...REMOVED,
    values: { name: strongInBrackets(cleanContent) },
  },
  [SYSTEM_NOTICE.topicDeleted]: {
    title: 'sys_notify_status_4',
    body: 'sys_msg_status_4',
    ...REMOVED,
    values: { name: strongInBrackets(relName) },
  },
  [SYSTEM_NOTICE.circleRefused]: {
    title: 'sys_notify_status_5',
    body: 'sys_msg_status_5',
    ...FAILED,
    opens: page('CircleAuditRecords'),
    values: { circleName: strongInBrackets(relName), reason: strongInBrackets(reason) },
  },
  [SYSTEM_NOTICE.circlePassed]: {
    title: 'sys_notify_status_6',
    body: 'sys_msg_status_6',
    ...PASSED,
    opens: page('CircleDetail'),
    values: { name: strongInBrackets(relName) },
  },
  [SYSTEM_NOTICE.circleNameRefused]: changeRefused('sys_msg_status_7'),
  [SYSTEM_NOTICE.circleIconRefused]: changeRefused('sys_msg_status_8'),
  [SYSTEM_NOTICE.circleCatalogRefused]: changeRefused('sys_msg_status_9'),
  [SYSTEM_NOTICE.circleTitleRefused]: changeRefused('sys_msg_status_10'),
  [SYSTEM_NOTICE.circleNamePassed]: changePassed('sys_msg_status_11'),
  [SYSTEM_NOTICE.circleIconPassed]: changePassed('sys_msg_status_12'),
  [SYSTEM_NOTICE.circleCatalogPassed]: changePassed('sys_msg_status_13'),
  [SYSTEM_NOTICE.circleTitlePassed]: changePassed('sys_msg_status_14'),
  [SYSTEM_NOTICE.circleReceived]: {
    title: 'circle_received',
    body: 'sys_msg_status_15',
    isSmall: true,
    values: { name: link('CircleDetail', relName), stop: plain(() => worded('。')) },
  },
  [SYSTEM_NOTICE.replyDeleted]: {
    title: 'sys_notify_status_16',
    body: 'sys_msg_status_16',
    ...REMOVED,
    values: { name: strongInBrackets(cleanContent) },
  },
  [SYSTEM_NOTICE.newFanOfCircle]: {
    title: 'sys_notify_status_17',
    body: 'sys_msg_status_17',
    hasMore: true,
    opens: page('CircleFansPage'),
    values: { circleName: inBrackets(relName), name: strong(({ element }) => element) },
  },
  [SYSTEM_NOTICE.newPostInCircle]: {
    title: 'sys_notify_status_18',
    body: 'sys_msg_status_18',
    hasMore: true,
    opens: page('PostDetail'),
    values: { circleName: inBrackets(relName), content: strongInBrackets(cleanContent) },
  },
  [SYSTEM_NOTICE.postOnHotList]: {
    title: 'sys_notify_status_22',
    body: 'sys_msg_status_22',
    hasMore: true,
    opens: openRecommended,
    values: { content: link('PostDetail', cleanContent), num: inBrackets(reason) },
  },
  [SYSTEM_NOTICE.talentRanked]: {
    title: 'sys_notify_status_23',
    body: 'sys_msg_status_23',
    hasMore: true,
    opens: page('TalentPostList'),
    values: {
      circle: link('CircleDetail', relName),
      dateType: period,
      type: talent,
      num: plain(info('listOrder')),
    },
  },
  [SYSTEM_NOTICE.popularToday]: ranking('gift_star_notify_3', 'gift_star_notify_1'),
  [SYSTEM_NOTICE.popularYesterday]: ranking('gift_star_notify_4', 'gift_star_notify_2', true),
  [SYSTEM_NOTICE.richToday]: ranking('fortune_star_list', 'fortune_star_real_time'),
  [SYSTEM_NOTICE.richYesterday]: ranking('fortune_star_list_yesterday', 'fortune_star_list_yesterday_push', true),
  [SYSTEM_NOTICE.partyClosed]: {
    title: 'party_popup_violation',
    body: 'party_popup_violation_illustrate',
    values: { num: plain(() => 2) },
  },
  [SYSTEM_NOTICE.partyNameRefused]: partyText(
    'system_information_party_name_fail',
    'system_information_party_name_fail_reset',
  ),
  [SYSTEM_NOTICE.partyGameNameRefused]: partyText(
    'system_information_party_playname_fail',
    'system_information_party_playname_fail_reset',
  ),
  [SYSTEM_NOTICE.partyTextRefused]: partyText(
    'system_information_party_illustrate_fail',
    'system_information_party_illustrate_fail_reset',
  ),
  [SYSTEM_NOTICE.circleHelperAppointed]: {
    title: 'small_circle_master_authorization',
    body: 'small_circle_master_notify',
    values: { circlename: strong(content) },
  },
  [SYSTEM_NOTICE.diamondsReceived]: {
    title: 'recharge_benefits',
    body: 'recharge_diamond_detail',
    // Not every such notice contains the name of its event.
    values: { activityname: plain(({ content: name }) => name || G.LANG.recharge_benefits) },
  },
  [SYSTEM_NOTICE.rechargeGiftsReceived]: whole('recharge_benefits', 'recharge_props_detail'),
  [SYSTEM_NOTICE.avatarPassed]: whole('profile_passed', 'avatar_passed', openProfile),
  [SYSTEM_NOTICE.backgroundPassed]: whole('profile_passed', 'background_passed', openProfile),
  [SYSTEM_NOTICE.voicePassed]: whole('profile_passed', 'voice_signature_passed', openProfile),
  [SYSTEM_NOTICE.avatarRefused]: whole('profile_failed', 'avatar_failed', openProfile),
  [SYSTEM_NOTICE.backgroundRefused]: whole('profile_failed', 'background_failed', openProfile),
  [SYSTEM_NOTICE.voiceRefused]: whole('profile_failed', 'voice_signature_failed', openProfile),
  [SYSTEM_NOTICE.postRefused]: {
    title: 'review_failed',
    body: 'post_review_failed',
    opens: page('UserAgreement'),
    values: { postcontent: strongInBrackets(content) },
  },
  [SYSTEM_NOTICE.commentRefused]: {
    title: 'comment_moderation_failed',
    body: 'content_violate_regulations',
    opens: page('UserAgreement'),
    values: { content: strongInBrackets(content) },
  },
  [SYSTEM_NOTICE.partyRichYesterday]: ranking('notify_rich_list_yesterday_1', 'notify_rich_list_yesterday_2', true),
  [SYSTEM_NOTICE.partyRichToday]: ranking('notify_rich_list_1', 'notify_rich_list_2'),
  [SYSTEM_NOTICE.partyRichThisWeek]: ranking('notify_rich_list_week_1', 'notify_rich_list_week_2'),
  [SYSTEM_NOTICE.partyRichLastWeek]: ranking('notify_rich_list_last_week_1', 'notify_rich_list_last_week_2', true),
  [SYSTEM_NOTICE.partyPopularYesterday]: ranking(
    'notify_popularity_list_yesterday_1',
    'notify_popularity_list_yesterday_2',
    true,
  ),
  [SYSTEM_NOTICE.partyPopularToday]: ranking('notify_popularity_list_1', 'notify_popularity_list_2'),
  [SYSTEM_NOTICE.partyPopularThisWeek]: ranking('notify_popularity_list_week_1', 'notify_popularity_list_week_2'),
  [SYSTEM_NOTICE.partyPopularLastWeek]: ranking(
    'notify_popularity_list_last_week_1',
    'notify_popularity_list_last_week_2',
    true,
  ),
  [SYSTEM_NOTICE.partyYesterday]: ranking('notify_party_list_yesterday_1', 'notify_party_list_yesterday_2', true),
  [SYSTEM_NOTICE.partyToday]: ranking('notify_party_list_1', 'notify_party_list_2'),
  [SYSTEM_NOTICE.partyThisWeek]: ranking('notify_party_list_week_1', 'notify_party_list_week_2'),
  [SYSTEM_NOTICE.partyLastWeek]: ranking('notify_party_list_last_week_1', 'notify_party_list_last_week_2', true),
  [SYSTEM_NOTICE.likedInRanking]: {
    title: 'notify_rich_like_1',
    body: 'notify_rich_like_2',
    hasMore: true,
    opens: ownRanking,
    values: { nickname: plain(info('name')) },
  },
  [SYSTEM_NOTICE.likedInRankingYesterday]: {
    title: 'notify_rich_like_yesterday_1',
    body: 'notify_rich_like_yesterday_2',
    hasMore: true,
    opens: ownRanking,
    values: { num: plain(info('listOrder')) },
  },
  [SYSTEM_NOTICE.partyPopularTodayAndWeek]: bothRankings(
    'notify_popularity_list_both_1',
    'notify_popularity_list_both_2',
  ),
  [SYSTEM_NOTICE.partyTodayAndWeek]: bothRankings('notify_party_list_both_1', 'notify_party_list_both_2'),
  [SYSTEM_NOTICE.partyRichTodayAndWeek]: bothRankings('notify_rich_list_both_1', 'notify_rich_list_both_2'),
  [SYSTEM_NOTICE.gamesToday]: gameRanking('game_star_notify_title_1', 'game_star_notify_1'),
  [SYSTEM_NOTICE.gamesYesterday]: gameRanking('game_star_notify_title_2', 'game_star_notify_2', true),
  [SYSTEM_NOTICE.gamesEver]: gameRanking('game_star_notify_title_3', 'game_star_notify_3'),
  [SYSTEM_NOTICE.gamesThisMonth]: gameRanking('game_star_notify_title_4', 'game_star_notify_4'),
  [SYSTEM_NOTICE.gamesFallen]: gameRanking('game_star_notify_title_5', 'game_star_notify_5'),
  [SYSTEM_NOTICE.gamesRisen]: gameRanking('game_star_notify_title_6', 'game_star_notify_6'),
  [SYSTEM_NOTICE.cardRefused]: card('expand_card_review_failed', 'expand_card_review_failed1'),
  [SYSTEM_NOTICE.cardExpired]: card('expand_card_expired', 'expand_card_expired1'),
  [SYSTEM_NOTICE.cardExposureExpired]: card('expand_exposure_expired', 'expand_exposure_expired1'),
};

/** Opens what a system notice is about. */
export const openNotice = (notice: Notice): void => SYSTEM_NOTICES[notice.status ?? -1]?.opens?.(notice);
