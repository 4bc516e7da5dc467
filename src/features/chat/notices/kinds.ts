import { VIOLET, VIOLET_BACKGROUND } from '../../../ui/colours';
import type { IconName } from '../../../ui/pictures/Icon';

/** The types of notifications, each with a row in the list and its own page. */
export const KINDS = {
  fan: {
    id: 100,
    counts: 'fan',
    title: 'fans',
    routeName: 'NewFans',
    icon: 'message_fans',
    hint: '关注你的人会出现在这里',
    colours: ['#E0518A', '#FFEAF2'],
  },
  interaction: {
    id: 101,
    counts: 'interactive',
    title: 'interaction_message',
    routeName: 'Comments',
    icon: 'message_interaction',
    hint: '大家对你动态的点赞和评论',
    colours: ['#5B7BF0', '#E9EEFF'],
  },
  sysQgActive: {
    id: 102,
    counts: 'sysQgActiveVo',
    title: 'official_account_1',
    routeName: 'Chat_Offical_Activity',
    icon: 'message_activity',
    hint: '节日活动和奖励',
    colours: ['#E08A1E', '#FFF1DC'],
  },
  sysQgHelper: {
    id: 103,
    counts: 'sysQgHelperVo',
    title: 'official_assistance',
    routeName: 'Chat_Offical_Helper',
    icon: 'logo_circle',
    hint: '常见问题和订单消息',
    colours: [VIOLET, VIOLET_BACKGROUND],
  },
  sys: {
    id: 104,
    counts: 'systemListVo',
    title: 'sys_message',
    routeName: 'SystemMsg',
    icon: 'message_system',
    hint: '关于你账号的消息',
    colours: ['#1FA37A', '#E2F7EF'],
  },
  sysGameHelper: {
    id: 105,
    counts: 'sysGameHelperVo',
    title: 'game_assistant',
    routeName: 'Chat_Offical_GameHelper',
    icon: 'message_game',
    hint: '好友的游戏邀请',
    colours: ['#9D5BE8', '#F5EAFF'],
  },
} as const satisfies Readonly<
  Record<
    string,
    { icon: IconName; hint: string; colours: readonly [sign: string, ground: string]; [field: string]: unknown }
  >
>;

export type NoticeKind = keyof typeof KINDS;
export const NOTICE_KINDS = Object.keys(KINDS) as NoticeKind[];
