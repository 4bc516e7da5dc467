/*
 * Checks a manager of members alone and inside a root manager: its events, the phases, the way of
 * server data to the records, and the clean-up at logout. `beforeAll` registers the members and
 * sets the root class first, because `initGMgr` builds its manager from them. The root tests share
 * the current manager, so one test's manager stays current until the next replaces or releases it.
 */
import { beforeAll, describe, expect, it, vi } from 'vitest';
import { bus } from '../core/bus';
import { G } from '../G';
import * as ke from '../ke';

class TaskCtrl extends ke.BaseCtrl<{ id: number; title: string }> {
  static override __className = 'G.TaskCtrl';
  readyIn!: ke.GMgr;
  override onGMgrReady_b(mgr: ke.GMgr) {
    this.readyIn = mgr;
  }
}
class TaskMgr extends ke.BaseMgr<TaskCtrl, { id?: number; title?: string }> {
  static override __className = 'G.TaskMgr';
  override ctor_b() {
    super.ctor_b();
    this.mbIdKeys = ['id'];
    this.mbClass = TaskCtrl;
  }
}
class Root extends ke.GMgr {
  taskMgr!: TaskMgr;
  override onSyncData(_iface: string, _args: object, data: { taskTot?: ke.Tot }) {
    this.taskMgr.updateTot(data.taskTot);
  }
}

beforeAll(() => {
  ke.registerCoreMembers();
  Root.register(TaskMgr);
  ke.setGMgrClass(Root);
});

function watched(): { mgr: TaskMgr; seen: unknown[] } {
  const mgr = new TaskMgr();
  const seen: unknown[] = [];
  for (const event of ['ON_UPDATE_MB_MAP', 'ON_ADD_OR_DEL_MB', 'CLEAR_MB_MAP']) {
    mgr.on(event, (payload: unknown) => seen.push([event, payload]));
  }
  return { mgr, seen };
}

describe('a manager of members', () => {
  it('creates, changes and removes members, and reports each change', () => {
    const { mgr, seen } = watched();
    mgr.updateTot({ list: [{ id: 7 }] });
    const seven = mgr.getMb(7);
    // Emptied in place, since the listeners push to this same array; the events of creating 7 stay
    // out of the comparison.
    seen.length = 0;
    // In the list, 9 is new, 7 only changes, and the last two have no key. The map then removes 9
    // and adds 'b' under its map key, although that record's id is 1. The first event names '7'
    // before '9' because whole-number keys are sorted.
    mgr.updateTot({
      list: [{ id: 9, title: 'new' }, { id: 7, title: 'again' }, { title: 'no key' }, null],
      map: { 9: null, b: { id: 1 } },
    });
    expect(seen).toEqual([
      ['ON_UPDATE_MB_MAP', ['7', '9']],
      ['ON_ADD_OR_DEL_MB', { adds: ['9'] }],
      ['ON_UPDATE_MB_MAP', ['9', 'b']],
      ['ON_ADD_OR_DEL_MB', { adds: ['b'], dels: ['9'] }],
    ]);
    expect([mgr.getMb(7), seven?.data.title, mgr.hasMb(9)]).toEqual([seven, 'again', false]);
    mgr.rmMbMap();
    // The title outlives the destroyed controller because `BaseCtrl.ctor_b` sets
    // `dontDelDataWhenDtor`.
    expect([mgr.getMbs(), seven?.destroyed, seven?.data.title]).toEqual([[], true, 'again']);
  });

  it('emits no event without a change', () => {
    const { mgr, seen } = watched();
    expect([mgr.updateMbs([]), mgr.updateMbMap({})]).toEqual([false, false]);
    expect(seen).toEqual([]);
  });
});

describe('the root manager', () => {
  it('runs the phases of all members, also of late ones', () => {
    const root = ke.initGMgr() as Root;
    // The root is already ready here, so the new member passes its phases while it is being
    // created.
    root.taskMgr.updateTot({ list: [{ id: 1 }] });
    const member = root.taskMgr.getMb(1);
    expect([root.taskMgr.gMgr, root.taskMgr.hasGMgrReady, member?.readyIn]).toEqual([root, true, root]);
    expect(Reflect.get(G, 'taskMgr')).toBe(root.taskMgr);
  });

  it("passes a reply to its owners before the caller's callback runs", async () => {
    const root = ke.initGMgr() as Root;
    class Net extends ke.HttpNet {
      /**
       * Answers at once, so the callback has run by the time of the check, without waiting.
       */
      override send(_iface: string, _arg: object | undefined, done: (washed: ke.Washed) => void) {
        done({ value: { taskTot: { list: [{ id: 5, title: 'fresh' }] } }, dsName: 'G.ISyncData' });
      }
    }
    root.netMgr.net = new Net();
    const titles: unknown[] = [];
    root.taskMgr.request('/any', {}, () => titles.push(root.taskMgr.getMb(5)?.data.title));
    expect(titles).toEqual(['fresh']);
  });

  it('handles a notice like a reply', () => {
    const root = ke.initGMgr() as Root;
    // The name has no dot, so `NotifyCtrl` only emits it, and the root manager's listener takes
    // the data to `onSyncData`.
    root.netMgr.notify('common', { $evt: { name: 'syncDataToClient', data: { taskTot: { map: { 3: { id: 3 } } } } } });
    expect(root.taskMgr.hasMb(3)).toBe(true);
  });

  it('destroys everything when it is replaced', () => {
    // Ends the manager that the previous test left current, so that its bus listeners are not part
    // of the count to compare with.
    ke.releaseGMgr();
    const before = bus.listenerCount;
    const destroyed = vi.fn();
    let last: Root | undefined;
    for (let login = 0; login < 100; login++) {
      const root = ke.initGMgr() as Root;
      root.taskMgr.updateTot({ list: [{ id: 1 }] });
      if (last && !last.destroyed) destroyed();
      last = root;
      // The last manager is kept, so that it can be compared with the current one before its own
      // release.
      if (login < 99) ke.releaseGMgr();
    }
    expect(destroyed).not.toHaveBeenCalled();
    expect(ke.getGMgr()).toBe(last);
    ke.releaseGMgr();
    expect([bus.listenerCount, Reflect.get(G, 'taskMgr')]).toEqual([before, undefined]);
  });
});
