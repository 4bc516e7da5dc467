/*
 * Runs the certification flow and the playing-time requests against a scripted server and host, on
 * fake timers. The script and the list of opened dialogs are shared, so each test resets the
 * script and each form case empties the list first.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { run, sdkMgr, uiMgr } from '..';
import type { Options } from '../state';
import { logIn, outcomeOf, Script } from '../testing';

type Form = Record<'onSubmit' | 'onClose' | 'onOk' | 'onCancel', (...args: unknown[]) => void>;

let script: Script;
const opened: [type: string, options: Options][] = [];

/** Provides the SDK with a dialog that behaves like this user; it reports when it is closed, as real dialogs do. */
function lend(type: string, act: (form: Form) => void = () => {}): void {
  let form: Options = {};
  uiMgr.registerUI(type, {
    open(options) {
      form = options;
      opened.push([type, options]);
      // Waits for a timer so that open has returned, and the SDK holds its handle, before the user
      // acts.
      setTimeout(() => act(options as Form));
    },
    // Closing an accepted form therefore fires its onClose too, which must not be reported as the
    // user giving up.
    close: () => (form as Partial<Form>).onClose?.(),
  });
}

beforeAll(() => {
  vi.useFakeTimers();
  script = new Script();
});
afterAll(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

it('distinguishes a verified identity from a form that was closed', async () => {
  logIn({ newCertification: 1 });
  const submit = ({ onSubmit }: Form) => onSubmit('name', '42', () => {});
  const close = ({ onClose }: Form) => onClose();
  // The newer flow finishes only when its result is closed, so this dialog has to close itself.
  lend('certification_antiAuthRes', close);
  // The last two columns are the status given to the result dialog, undefined if it never opened,
  // and the expected error code. An unforced payment succeeds without a result, whether the form
  // is submitted or closed.
  const cases: [act: (form: Form) => void, options: Options, reply: object, shown: unknown, code: unknown][] = [
    [submit, {}, {}, 1, undefined],
    [submit, {}, { status: 'wait' }, -1, undefined],
    [submit, { force: true, limitFrom: 'pay' }, { juvenile: true }, 0, undefined],
    [submit, { limitFrom: 'pay' }, {}, undefined, undefined],
    [close, { limitFrom: 'pay' }, {}, undefined, undefined],
    [close, { force: true, limitFrom: 'pay' }, {}, undefined, 8001],
    [close, {}, {}, undefined, 8001],
  ];
  for (const [act, options, certification, shown, code] of cases) {
    opened.length = 0;
    script.reset({ server: { certification } });
    lend('certification_antiAuth', act);
    const { error } = await outcomeOf((done) => run('certification', options, done));
    expect((error as { code?: number } | undefined)?.code).toBe(code);
    expect(opened.find(([type]) => type === 'certification_antiAuthRes')?.[1].status).toBe(shown);
  }

  logIn({ certification: 1 });
  lend('game_certificationDlg', ({ onOk }) => onOk(null, { name: 'name', identity_card_id: '42' }));
  expect((await outcomeOf((done) => run('certification', {}, done))).error).toBeUndefined();
});

it('reports the playing time as often as the server requests, until the logout', async () => {
  logIn({ newEnthrall: 1 });
  const notice = { callback: 'immediately', dateFlag: 'd', msgCode: 7, nextTime: 60_000 };
  script.reset({
    server: { enthrall: { ...notice, data: { layerType: 'health_antiTime' } } },
    host: { kesuLogout: {} },
  });
  sdkMgr.run('tagEvent', { eventName: 'indexEnter' });
  await vi.advanceTimersByTimeAsync(125_000);
  const codes = () => script.asked.filter(([name]) => name === 'enthrall').map(([, { enthrallCode }]) => enthrallCode);
  // Requests go out at 0, 60 and 120 seconds. Each sends 0 because the notice's timer, set just
  // before the next request's and equally long, has already cleared the code.
  expect(codes()).toEqual([0, 0, 0]);
  script.host.kesuLogout = { status: 1 };
  await outcomeOf((done) => run('logout', {}, done));
  // Ten more minutes would bring further requests if the timer had survived the logout.
  await vi.advanceTimersByTimeAsync(600_000);
  expect(codes()).toHaveLength(3);
});
