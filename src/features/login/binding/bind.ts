import { G, ke } from '../../../framework';
import { LoginRequest } from '../account';
import { type Answer, isTold } from '../account/send';

/** Nothing on success, else what went wrong. */
type Completion = (failure?: unknown) => void;
type Panel = { close(): void } | undefined | null;

const TAKEN = 708;
const MOVABLE = 712;

interface Binding {
  panel: Panel;
  send: (done: Answer<{ username?: string }>, isChange?: boolean) => void;
  onBound: () => void;
  done: Completion;
}

/** The phone or address may belong to another account; some can be moved, once the user agrees. */
function bind({ panel, send, onBound, done }: Binding, isChange?: boolean): void {
  const loading = ke.JH.getCtrl('default')?.show();
  send((error, reply) => {
    loading?.close();
    const { status, data, msg } = reply ?? {};
    if (!reply) {
      if (!isTold(error)) ke.MSG.show(G.LANG.bind_failed);
      return done(error);
    }
    if (status === 0) {
      onBound();
      panel?.close();
      return done();
    }
    if (status !== TAKEN && status !== MOVABLE) {
      ke.MSG.show(msg ?? G.LANG.bind_failed);
      return done({ status });
    }
    // Whoever waits hears of the binding itself, also when it is moved.
    const onChangeBind = () => bind({ panel, send, onBound, done }, true);
    const param = { username: data?.username, close: done, ...(status === MOVABLE && { onChangeBind }) };
    ke.MSG.show({ type: 'BindGameAccount' }, param);
    panel?.close();
  }, isChange);
}

const tellBound = (): void => G.accCtrl.syscUserInfo(() => void ke.MSG.show(G.LANG.party_bind_success));

export function _bindByPhone(
  panel: Panel,
  phone: string,
  code: string,
  countryCode: string,
  isChange?: boolean,
  done: Completion = () => {},
): void {
  const onBound = () => {
    G.biCommunity.event('finish_authentication', { finish_way: '短信验证绑定' });
    tellBound();
  };
  const send: Binding['send'] = (answered, isMoved) =>
    LoginRequest.bindByPhone(phone, code, countryCode, answered, isMoved);
  bind({ panel, send, onBound, done }, isChange);
}

export function _bindByEmail(
  panel: Panel,
  email: string,
  code: string,
  isChange?: boolean,
  done: Completion = () => {},
): void {
  const onBound = () => {
    G.accCtrl.setData({ email });
    tellBound();
  };
  const send: Binding['send'] = (answered, isMoved) => LoginRequest.bindByEmail(email, code, answered, isMoved);
  bind({ panel, send, onBound, done }, isChange);
}
