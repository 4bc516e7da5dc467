import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import type { AccountInfoCtrl } from '../../../model';
import type { SheetAction } from '../../../ui';

/** The available bans: their labels before and after, and the numbers of their messages. */
const BANS = [
  {
    flag: 'isBanUser',
    send: 'banUser',
    texts: ['account_device_ban1', 'account_device_ban2'],
    messages: {
      already: CFG_ID.c_msgCode.ACCOUNT_DEVICE_BAN_CONCURRENT,
      ask: CFG_ID.c_msgCode.ACCOUNT_DEVICE_BAN,
      done: CFG_ID.c_msgCode.ACCOUNT_DEVICE_BAN_SUCCESS,
    },
  },
  {
    flag: 'isBanCommunity',
    send: 'banCommunity',
    texts: ['comment_permission_closed1', 'comment_permission_closed2'],
    messages: {
      already: CFG_ID.c_msgCode.COMMENT_PERMISSION_CLOSED_CUNCURRENT,
      ask: CFG_ID.c_msgCode.COMMENT_PERMISSION_CLOSED,
      done: CFG_ID.c_msgCode.COMMENT_PERMISSION_CLOSED_SUCCESS,
    },
  },
  {
    flag: 'isBanPvt',
    send: 'banPvtChat',
    texts: ['chat_permission_closed1', 'chat_permission_closed2'],
    messages: {
      already: CFG_ID.c_msgCode.CHAT_PERMISSION_CLOSED_CUNCURRENT,
      ask: CFG_ID.c_msgCode.CHAT_PERMISSION_CLOSED,
      done: CFG_ID.c_msgCode.CHAT_PERMISSION_CLOSED_SUCCESS,
    },
  },
] as const;

/** Administrators can't ban each other. */
export function banActions({ data: { accountId } }: AccountInfoCtrl): SheetAction[] {
  const { superAdminCtrl, accCtrl } = G;
  if (!accCtrl.data.isUserAdmin || superAdminCtrl.data.isSuperAdmin) return [];
  return BANS.map(({ flag, send, texts: [before, after], messages: { already, ask, done } }) => {
    const isBanned = !!superAdminCtrl.data[flag];
    const ban = () => superAdminCtrl[send]({ accountId }, () => void ke.MSG.show(done));
    return {
      title: G.LANG[isBanned ? after : before],
      onPress: () => void (isBanned ? ke.MSG.show(already) : ke.MSG.show(ask, undefined, ban)),
    };
  });
}

const PAGE_OF_A_PERSON = 2;

/** Loads the current bans each time; not needed for other users. */
export function askForBans({ data: { accountId } }: AccountInfoCtrl, goOn: () => void): void {
  if (!G.accCtrl.data.isUserAdmin) return goOn();
  G.superAdminCtrl.getSuperAdminInfo({ accountId, type: PAGE_OF_A_PERSON }, goOn, (error) => {
    ke.quietly(error);
    // The previous answer was about another user.
    G.superAdminCtrl.forgetBans();
    goOn();
  });
}
