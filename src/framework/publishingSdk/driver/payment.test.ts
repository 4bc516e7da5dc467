import { afterAll, afterEach, beforeAll, expect, it, vi } from 'vitest';
import { run, uiMgr } from '..';
import { $pay, account } from '../state';
import { logIn, outcomeOf, Script } from '../testing';

const ORDER = {
  cp_order_id: 'order-1',
  openid: 'o',
  appid: 'a',
  order_amount: '6',
  notify_url: 'u',
  timestamp: 1,
  order_name: 'gems',
  signature: 's',
  product_id: 'p',
  currency: 'CNY',
};
const showpaypage = { url: JSON.stringify(ORDER) };
const accountSdk = account.sdk;
let script: Script;

beforeAll(() => {
  vi.useFakeTimers();
  script = new Script();
});
afterEach(() => {
  account.sdk = accountSdk;
  $pay.limitPay = false;
});
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const pay = (options: Record<string, unknown> = {}) => outcomeOf((done) => run('pay', { id: 1, ...options }, done));
const accountPays = (error?: object) => {
  const payments: unknown[] = [];
  const run = (_name: string, order: unknown, done: (error?: object, result?: object) => void) => {
    payments.push(order);
    done(error, {});
  };
  account.sdk = { run, isEnabled: () => true } as unknown as typeof accountSdk;
  return payments;
};

it('pays exactly the created order, and reports failures', async () => {
  logIn();
  const failures: [error: object | undefined, code: number | undefined][] = [
    [undefined, undefined],
    [{ code: 2102 }, 3003],
    [{ code: 2112, msg: 'no' }, 3010],
    [{ code: 2115 }, 16],
    [{ code: 2105 }, 3009],
    [{ msg: 'no code at all' }, 3009],
  ];
  for (const [failure, code] of failures) {
    script.reset({ server: { showpaypage } });
    const payments = accountPays(failure);
    const { error } = await pay({ $crtOrderRes: '{"cp_order_id":"old"}' });
    expect((error as { code?: number } | undefined)?.code).toBe(code);
    expect(payments).toEqual([ORDER]);
    expect(script.lastOf('showpaypage')).not.toHaveProperty('$crtOrderRes');
    expect(script.lastOf('clientPayCall')?.orderNo).toBe(failure && 'order-1');
  }
});

it("refuses payments over the server's limit, or without a known limit", async () => {
  logIn();
  const notice = { open: vi.fn(), close: vi.fn() };
  const choose = (button: 'onClose' | 'onOk') =>
    notice.open.mockImplementation((options) => setTimeout(options[button]));
  const refusal = { status: 'fail', msgCode: 20002, age: 15, fee: 200 };
  const cases: [limitPay: unknown, button: 'onClose' | 'onOk', code: number | undefined][] = [
    [{}, 'onClose', undefined],
    [refusal, 'onClose', undefined],
    [{ ...refusal, force: true }, 'onClose', 3002],
    [refusal, 'onOk', 3002],
    [undefined, 'onClose', 100001],
  ];
  const withoutNotice = () => pay().then(({ error }) => expect(error).toMatchObject({ code: 9 }));
  $pay.limitPay = true;
  script.reset({ server: { showpaypage, limitPay: refusal } });
  await withoutNotice();
  uiMgr.registerUI('certification_antiHealthRecharge', notice);
  for (const [limitPay, button, code] of cases) {
    script.reset({ server: { showpaypage, limitPay: () => limitPay } });
    const payments = accountPays();
    choose(button);
    const { error } = await pay();
    expect((error as { code?: number } | undefined)?.code).toBe(code);
    expect(payments).toHaveLength(code ? 0 : 1);
  }
  expect(notice.open.mock.lastCall?.[0]).toMatchObject({ isLimit: 1, age: 15, fee: 200 });
});

it("reads the result of the host's payment, and opens its page if there is one", async () => {
  logIn();
  const replies: [reply: object, error: object | undefined][] = [
    [{}, undefined],
    [{ _error_code: 0 }, undefined],
    [
      { _error_code: 1, _error_message: 'left' },
      { code: 3010, originCode: '1', msg: 'left' },
    ],
    [{ _error_code: 7 }, { code: 3009, originCode: '7' }],
  ];
  const { SYS } = await import('../../core');
  SYS.appInfo.functionParameters = ['canKesuPayCall', 'openUrl'];
  for (const [kesuPay, error] of replies) {
    account.sdk = undefined;
    script.reset({ server: { showpaypage }, host: { kesuPay } });
    expect((await pay()).error).toEqual(error);
  }
  logIn({ openWebPay: 1, openUrl: 1 });
  script.reset({ server: { showpaypage: { url: '{"payUrl":"http://pay"}' } }, host: { kesuOpenUrl: { status: 1 } } });
  expect((await pay({ shopOpt: { payMethod: 'card', paySubMethod: 'applePay' } })).error).toBeUndefined();
  expect(script.lastOf('kesuOpenUrl')).toEqual({ url: 'http://pay', external: true, ext: { payMethod: 'card' } });
});
