import { NOTICE_CATEGORIES, type NoticeCategory } from '../../../data/config/notices';
import { VIOLET, VIOLET_BACKGROUND } from '../../../ui/colours';
import type { IconName } from '../../../ui/pictures/Icon';

/** How each category of notices looks in the list, and its page. */
export const CATEGORIES = {
  fan: {
    ...NOTICE_CATEGORIES.fan,
    title: 'fans',
    routeName: 'NewFans',
    icon: 'message_fans',
    hint: '关注你的人会出现在这里',
    empty: { picture: 'empty_fans', text: '关注你的人会出现在这里' },
    colours: ['#E0518A', '#FFEAF2'],
  },
  interaction: {
    ...NOTICE_CATEGORIES.interaction,
    title: 'interaction_message',
    routeName: 'Comments',
    icon: 'message_interaction',
    hint: '大家对你动态的点赞和评论',
    empty: { picture: 'empty_comments', text: '点赞和评论会出现在这里' },
    colours: ['#5B7BF0', '#E9EEFF'],
  },
  sysQgActive: {
    ...NOTICE_CATEGORIES.sysQgActive,
    title: 'official_account_1',
    routeName: 'Chat_Offical_Activity',
    icon: 'message_activity',
    hint: '节日活动和奖励',
    empty: { picture: 'empty_events', text: '节日活动会在这里告诉你' },
    colours: ['#E08A1E', '#FFF1DC'],
  },
  sysQgHelper: {
    ...NOTICE_CATEGORIES.sysQgHelper,
    title: 'official_assistance',
    routeName: 'Chat_Offical_Helper',
    icon: 'logo_circle',
    hint: '订单和提现的消息',
    empty: { picture: 'empty_answers', text: '订单和提现的消息会出现在这里' },
    colours: [VIOLET, VIOLET_BACKGROUND],
  },
  sys: {
    ...NOTICE_CATEGORIES.sys,
    title: 'sys_message',
    routeName: 'SystemMsg',
    icon: 'message_system',
    hint: '关于你账号的消息',
    empty: { picture: 'empty_system', text: '关于你账号的消息会出现在这里' },
    colours: ['#1FA37A', '#E2F7EF'],
  },
  sysGameHelper: {
    ...NOTICE_CATEGORIES.sysGameHelper,
    title: 'game_assistant',
    routeName: 'Chat_Offical_GameHelper',
    icon: 'message_game',
    hint: '好友的游戏邀请',
    empty: { picture: 'empty_games', text: '游戏邀请会出现在这里' },
    colours: ['#9D5BE8', '#F5EAFF'],
  },
} as const satisfies Readonly<
  Record<
    NoticeCategory,
    {
      icon: IconName;
      /** What the row says before the first notice, and what its page shows. */
      hint: string;
      empty: { picture: string; text: string };
      colours: readonly [sign: string, ground: string];
      [field: string]: unknown;
    }
  >
>;

export type { NoticeCategory };
export const CATEGORY_NAMES = Object.keys(CATEGORIES) as NoticeCategory[];
