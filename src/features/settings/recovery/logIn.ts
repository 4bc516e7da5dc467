import { G, ke } from '../../../framework';
import { LoginRequest } from '../../../model/account/login';
import { refusalOf } from '../../../model/account/refusals';
import type { AccountReply } from '../../../model/account/server';

/** Without a reply, the user has already been told. */
export const tell = (reply?: AccountReply): void => {
  if (reply) ke.MSG.show(refusalOf(reply));
};

/** Logs in with the new password; the page's button waits for the end. */
export const logIn = (name: string, form: string, extra: { password?: string } = {}): Promise<void> =>
  new Promise((done) => {
    LoginRequest.loginByAccount(name, form, (_error, reply) => {
      if (reply?.status !== 0 || !reply.data) return done(tell(reply));
      G.biCommunity.event('account_login', { login_method: '帐号登录' });
      done(G.handOverLogin({ ...reply.data, ...extra }, 'account'));
    });
  });
