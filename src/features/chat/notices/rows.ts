import { G, ke } from '../../../framework';
import { KINDS, NOTICE_KINDS, type NoticeKind } from './kinds';
import type { Notice } from './records';
import { commentTitle, systemTitle, tellDeed } from './titles';

/** The row of one type of notifications. */
export interface NoticeRow {
  type: 0;
  msgTime: number;
  hideTime: boolean;
  redCount: number;
  isSystemMsg: true;
  newsContent: string;
  name: string;
  routeName: string;
  icon: string;
  rightIcon?: string;
  showStatus?: number;
}
/** The latest notification of each type, under the server's names. */
export type MessageCounts = Partial<Record<(typeof KINDS)[NoticeKind]['counts'], Notice | null>>;

type LangKey = keyof typeof G.LANG;
const { placeholder } = ke.STR;

const PARTY = 1;
function fanText(notice: Notice): string {
  const { followed_you, followed_your_party, unfollow_your_party } = G.LANG;
  const party = notice.status === 1 ? followed_your_party : unfollow_your_party;
  return tellDeed(notice, notice.type === PARTY ? party : followed_you);
}

const MONEY = 2;
const AGENCY = 3;
const WITHDRAWALS: readonly LangKey[] = [
  'official_recharge_success_list',
  'withdrawal_application_submission',
  'withdrawal_failed_notice',
  'withdrawal_to_account',
];
const AGENCIES: readonly (readonly [tag: LangKey, sentence: LangKey])[] = [
  ['Invitation_letter', 'invitation_join_the_mcn'],
  ['join_the_mcn_notice', 'joined_the_mcn_out'],
  ['change_the_mcn_notice', 'change_the_mcn'],
  ['quit_the_mcn_notice', 'quit_the_mcn'],
  ['cancel_cooperation_notice', 'platforms_and_mcns'],
];
function helperText({ showStatus, expandData = {} }: Notice): string {
  if (!showStatus) return G.LANG.no_message;
  const { withdrawStatus = 0, performersOrgStatus = 0, orgName: orgname, lastOrgName: lastorgname } = expandData;
  const [agencyTag, sentence] = AGENCIES[performersOrgStatus - 1] ?? [];
  const moneyTag = WITHDRAWALS[showStatus === MONEY ? withdrawStatus : 0];
  const tag = showStatus <= MONEY ? moneyTag : agencyTag;
  const text = showStatus === AGENCY && sentence ? placeholder(G.LANG[sentence], { orgname, lastorgname }) : '';
  return `[${tag ? G.LANG[tag] : ''}] ${text}`;
}

const TEXTS: Readonly<Record<NoticeKind, (notice: Notice) => string>> = {
  fan: fanText,
  interaction: (notice) => commentTitle(notice) ?? '',
  sys: ({ status, systemRecordInfo }) => systemTitle(status, systemRecordInfo),
  sysQgActive: ({ title }) => title ?? '',
  sysQgHelper: helperText,
  sysGameHelper: ({ appId, title }) => `【${G.gameMap?.[String(appId)]?.name ?? ''}】 ${title ?? ''}`,
};

export function noticeRow(kind: NoticeKind, notice?: Notice | null): NoticeRow {
  const { title, routeName, icon } = KINDS[kind];
  const { date, createTime, unreadNum } = notice ?? {};
  return {
    type: 0,
    msgTime: date || createTime || 1,
    hideTime: !date && !createTime,
    redCount: Number(unreadNum ?? 0),
    isSystemMsg: true,
    newsContent: notice ? TEXTS[kind](notice) : G.LANG.no_message,
    name: G.LANG[title],
    routeName,
    icon,
    ...(kind === 'fan' && { rightIcon: 'arrow_right' }),
    ...(kind === 'sysQgHelper' && { showStatus: Number(unreadNum) ? (notice?.showStatus ?? 0) : 0 }),
  };
}

/** All notification rows by id. Game messages exist only in China. */
export const noticeRows = (counts: MessageCounts): Record<string, NoticeRow | false> =>
  Object.fromEntries(
    NOTICE_KINDS.map((kind) => {
      const isThere = kind !== 'sysGameHelper' || G.appInfo.isCN;
      return [KINDS[kind].id, !!isThere && noticeRow(kind, counts[KINDS[kind].counts])];
    }),
  );
