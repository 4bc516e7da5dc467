import { ASSISTANT_NOTICE, type NoticeCounts } from '../../../data/config/notices';
import { worded } from '../../../data/lang/wording';
import type { Notice } from '../../../data/requests/notices';
import { G, ke } from '../../../framework';
import { gameMap } from '../../../model/rooms/miniGames';
import { shortenText } from '../../../ui/texts/shorten';
import { CATEGORIES, CATEGORY_NAMES, type NoticeCategory } from './categories';
import { commentTitle, describeAction, systemTitle } from './titles';

/** The row of one category of notices. */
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
/** The latest notice of each category, under the server's names. */
export type MessageCounts = Partial<Record<NoticeCounts, Notice>>;

type LangKey = keyof typeof G.LANG;
const { placeholder } = ke.STR;

const PARTY = 1;
function fanText(notice: Notice): string {
  const { followed_you, followed_your_party, unfollow_your_party } = G.LANG;
  const party = notice.status === 1 ? followed_your_party : unfollow_your_party;
  return describeAction(notice, notice.type === PARTY ? party : followed_you);
}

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
  const moneyTag = WITHDRAWALS[showStatus === ASSISTANT_NOTICE.withdrawal ? withdrawStatus : 0];
  const tag = showStatus <= ASSISTANT_NOTICE.withdrawal ? moneyTag : agencyTag;
  const text =
    showStatus === ASSISTANT_NOTICE.agency && sentence ? placeholder(G.LANG[sentence], { orgname, lastorgname }) : '';
  return `[${tag ? G.LANG[tag] : ''}] ${text}`;
}

const TEXTS: Readonly<Record<NoticeCategory, (notice: Notice) => string>> = {
  fan: fanText,
  interaction: (notice) => commentTitle(notice) ?? '',
  sys: ({ status, systemRecordInfo }) => systemTitle(status, systemRecordInfo),
  sysQgActive: ({ title }) => title ?? '',
  sysQgHelper: helperText,
  sysGameHelper: ({ appId, title }) => {
    const name = gameMap[String(appId)]?.name;
    return `${name ? worded(`【${name}】 `, `[${name}] `) : ''}${title ?? ''}`;
  },
};

const LONGEST_NAME = 12;
/** In a single line, a longer name would hide what its owner has done. */
const shorten = (name?: string): string | undefined => name && shortenText(name, LONGEST_NAME);
function newsOf(category: NoticeCategory, notice: Notice): string {
  const { remarkName, anotherName } = notice;
  return TEXTS[category]({ ...notice, remarkName: shorten(remarkName), anotherName: shorten(anotherName) });
}

export function noticeRow(category: NoticeCategory, notice?: Notice | null): NoticeRow {
  const { title, routeName, icon } = CATEGORIES[category];
  const { date, createTime, unreadNum } = notice ?? {};
  return {
    type: 0,
    msgTime: date || createTime || 1,
    hideTime: !date && !createTime,
    redCount: Number(unreadNum ?? 0),
    isSystemMsg: true,
    newsContent: notice ? newsOf(category, notice) : G.LANG.no_message,
    name: G.LANG[title],
    routeName,
    icon,
    ...(category === 'fan' && { rightIcon: 'arrow_right' }),
    ...(category === 'sysQgHelper' && { showStatus: Number(unreadNum) ? (notice?.showStatus ?? 0) : 0 }),
  };
}

/** The rows of all categories by id. Game messages exist only in China. */
export const noticeRows = (counts: MessageCounts): Record<string, NoticeRow | false> =>
  Object.fromEntries(
    CATEGORY_NAMES.map((category) => {
      const isThere = category !== 'sysGameHelper' || G.appInfo.isCN;
      return [CATEGORIES[category].id, !!isThere && noticeRow(category, counts[CATEGORIES[category].counts])];
    }),
  );
