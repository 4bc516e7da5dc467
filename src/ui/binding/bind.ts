import { ACCOUNT_REFUSAL } from '../../data/config/accountRefusals';
import { G, ke } from '../../framework';
import { LoginRequest } from '../../model/account/login';
import { isTold } from '../../model/account/login/send';
import { tellChanged } from '../../model/account/own';
import { refusalOf } from '../../model/account/refusals';
import type { Answer } from '../../model/account/server';

/** Called without an argument on success. */
type Completion = (failure?: unknown) => void;
/** Shows an error: over the page, or beside a field. */
type Tell = (text: string) => void;
const overThePage: Tell = (text) => void ke.MSG.show(text);
type Panel = { close(): void } | undefined | null;

const { taken: TAKEN, movable: MOVABLE } = ACCOUNT_REFUSAL;

interface Binding {
  panel: Panel;
  send: (done: Answer<{ username?: string }>, isChange?: boolean) => void;
  onBound: () => void;
  done: Completion;
  tell: Tell;
}

/** Binds a phone number or address. If it belongs to another account, it may be moved with the user's consent. */
function bind(binding: Binding, isChange?: boolean): void {
  const { panel, send, onBound, done, tell } = binding;
  const hideLoading = ke.showLoading();
  send((error, reply) => {
    hideLoading();
    if (!reply) {
      if (!isTold(error)) tell(G.LANG.bind_failed);
      return done(error);
    }
    const { status, data } = reply;
    if (status === 0) {
      onBound();
      panel?.close();
      return done();
    }
    if (status !== TAKEN && status !== MOVABLE) {
      tell(refusalOf(reply, G.LANG.bind_failed));
      return done({ status });
    }
    // Callbacks must also run when the binding is moved from another account.
    const onChangeBind = () => bind(binding, true);
    const param = { username: data?.username, ...(status === MOVABLE && { onChangeBind }) };
    const moves = () => {};
    const leaves = () => done({ status });
    ke.MSG.show({ type: 'BindGameAccount' }, param, moves, leaves);
    panel?.close();
  }, isChange);
}

const showBound = (): void => tellChanged(G.LANG.party_bind_success);

export function bindByPhone(
  panel: Panel,
  phone: string,
  code: string,
  countryCode: string,
  isChange?: boolean,
  done: Completion = () => {},
  tell = overThePage,
): void {
  const onBound = () => {
    G.biCommunity.event('finish_authentication', { finish_way: '短信验证绑定' });
    showBound();
  };
  const send: Binding['send'] = (answered, isMoved) =>
    LoginRequest.bindByPhone(phone, code, countryCode, answered, isMoved);
  bind({ panel, send, onBound, done, tell }, isChange);
}

export function bindByEmail(
  panel: Panel,
  email: string,
  code: string,
  isChange?: boolean,
  done: Completion = () => {},
  tell = overThePage,
): void {
  const onBound = () => {
    G.accCtrl.setData({ email });
    showBound();
  };
  const send: Binding['send'] = (answered, isMoved) => LoginRequest.bindByEmail(email, code, answered, isMoved);
  bind({ panel, send, onBound, done, tell }, isChange);
}
