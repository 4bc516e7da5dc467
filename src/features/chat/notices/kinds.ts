import type { IconName } from '../../../ui/pictures/Icon';

/** What people are told of beside their conversations, each with a row in the list and a page. */
export const KINDS = {
  fan: { id: 100, counts: 'fan', title: 'fans', routeName: 'NewFans', icon: 'message_fans' },
  interaction: {
    id: 101,
    counts: 'interactive',
    title: 'interaction_message',
    routeName: 'Comments',
    icon: 'message_interaction',
  },
  sysQgActive: {
    id: 102,
    counts: 'sysQgActiveVo',
    title: 'official_account_1',
    routeName: 'Chat_Offical_Activity',
    icon: 'message_activity',
  },
  sysQgHelper: {
    id: 103,
    counts: 'sysQgHelperVo',
    title: 'official_assistance',
    routeName: 'Chat_Offical_Helper',
    icon: 'logo_circle',
  },
  sys: { id: 104, counts: 'systemListVo', title: 'sys_message', routeName: 'SystemMsg', icon: 'message_system' },
  sysGameHelper: {
    id: 105,
    counts: 'sysGameHelperVo',
    title: 'game_assistant',
    routeName: 'Chat_Offical_GameHelper',
    icon: 'message_game',
  },
} as const satisfies Readonly<Record<string, { icon: IconName; [field: string]: unknown }>>;

export type NoticeKind = keyof typeof KINDS;
export const NOTICE_KINDS = Object.keys(KINDS) as NoticeKind[];
