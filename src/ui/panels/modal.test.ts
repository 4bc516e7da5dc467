import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { bindModal, ModalCtrl, modal, registerModal } from './modal';

const Comp = () => null;
const card = vi.fn(() => 'card');
const update = { isShowUpdateModal: 0 };
const moduleMgr = { activeScreenName: 'MyHome' };
let host: ModalCtrl;

beforeEach(() => {
  vi.useFakeTimers();
  fillG({
    moduleMgr,
    isMiniAppOpen: 0,
    bizInfoCtrl: { data: update },
    CFG_ID: { c_msgCode: { AUDIT_POST_FORWARD: 4054 } },
  });
  for (const name of ['poke', 'cheer', 'shareType']) registerModal(name, { Comp });
  registerModal('guide', { Comp, waits: true });
  registerModal('evaluate', { Comp, anywhere: true, waits: true });
  registerModal('appStartError', { Comp, leave: () => {} });
  registerModal('partyUser', { open: card });
  host = new ModalCtrl();
  bindModal(host);
});
afterEach(() => {
  host.destroy();
  vi.useRealTimers();
});

it('calls back once when a modal is hidden, and never for a replaced one', () => {
  const [first, second] = [vi.fn(), vi.fn()];
  modal.show('poke', { onClose: first });
  modal.show('cheer', { onClose: second });
  expect([host.data.name, modal.close(), modal.close()]).toEqual(['cheer', true, false]);
  expect([first.mock.calls.length, second.mock.calls.length]).toEqual([0, 1]);

  modal.show('poke', { onClose: first });
  host.leave();
  expect([host.data.visible, host.data.name, first.mock.calls.length, modal.close()]).toEqual([
    false,
    'poke',
    1,
    false,
  ]);
});

it('ignores a replaced modal that tries to close', () => {
  modal.show('poke');
  const { run } = host.data;
  modal.show('cheer');
  host.leave(run);
  expect([host.data.name, host.data.visible]).toEqual(['cheer', true]);
});

it('tells a question on which the start of the app waits that another modal has taken its place', () => {
  const replaced = vi.fn();
  registerModal('appUpdate', { Comp, replaced });
  const cb = () => {};
  modal.show('appUpdate', { cb });
  modal.close();
  expect(replaced).not.toHaveBeenCalled();
  modal.show('appUpdate', { cb });
  modal.show('rechargeSuccess', {});
  expect(replaced.mock.calls).toEqual([[{ cb }]]);
});

it('restarts a modal with the same name, and keeps one that refuses to close', () => {
  modal.show('appStartError');
  const { run = 0 } = host.data;
  modal.show('appStartError');
  host.leave();
  expect([host.data.run, host.data.visible, modal.close()]).toEqual([run + 1, true, true]);
});

it('opens the room card independently of the current modal', () => {
  modal.show('poke');
  expect(host.show('partyUser', { id: 5 })).toBe('card');
  expect([card.mock.calls.at(-1), host.data.name]).toEqual([[{ id: 5 }], 'poke']);
});

it('says that a post is under review instead of sharing it', () => {
  const told = vi.spyOn(ke.MSG, 'show');
  modal.show('poke');
  host.show('shareType', { shareInfo: { status: '3' } });
  expect([told.mock.calls, host.data.name]).toEqual([[[4054]], 'poke']);
  told.mockRestore();
});

it('delays a guide until nothing covers the page, and drops it for another modal', () => {
  update.isShowUpdateModal = 1;
  modal.show('guide');
  vi.advanceTimersByTime(9000);
  expect(host.data.visible).toBe(false);
  update.isShowUpdateModal = 0;
  moduleMgr.activeScreenName = 'VoiceRoom';
  vi.advanceTimersByTime(9000);
  expect(host.data.visible).toBe(false);
  moduleMgr.activeScreenName = 'MyHome';
  vi.advanceTimersByTime(3000);
  expect([host.data.visible, host.data.name]).toEqual([true, 'guide']);

  modal.close();
  modal.show('guide');
  modal.show('poke');
  vi.advanceTimersByTime(9000);
  expect(host.data.name).toBe('poke');
});

it('asks for a rating only when nothing else is open', () => {
  const drawer = {};
  const tray = { panels: [drawer] };
  host.trays = [tray];
  modal.show('poke');
  modal.show('evaluate');
  vi.advanceTimersByTime(3000);
  expect(host.data.name).toBe('poke');
  modal.close();
  vi.advanceTimersByTime(3000);
  expect(host.data.visible).toBe(false);
  tray.panels = [];
  vi.advanceTimersByTime(3000);
  expect([host.data.visible, host.data.name]).toEqual([true, 'evaluate']);
});

it('opens nothing after a late answer once the user has left the page, except what may open anywhere', () => {
  let front = 'Circle';
  ke.readPageInFront(() => front);
  const answer = ke.rememberPage();
  front = 'Chat';
  answer();
  const closed = vi.fn();
  modal.show('poke', { onClose: closed });
  expect([host.data.visible, closed.mock.calls.length]).toEqual([false, 1]);
  modal.show('evaluate');
  expect([host.data.visible, host.data.name]).toEqual([true, 'evaluate']);
  ke.followUser();
});
