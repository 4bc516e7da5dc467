import { registerRecords, type SyncData } from '../data/records';
import { G, ke } from '../framework';
import { GMgr } from './GMgr';
import { log } from './globals';
import { members } from './members';
import { isAsOldAsAsked } from './questions';

type Answer = (path: string, args: Record<string, unknown>) => SyncData | ke.NetError;
const isError = (answer: SyncData | ke.NetError): answer is ke.NetError => 'code' in answer;

/** A login with all controllers of the model, and a server that gives the test's answers. */
export class TestLogin {
  readonly asked: [path: string, args: Record<string, unknown>][] = [];
  answer: Answer = () => ({});
  readonly root: GMgr;

  constructor() {
    if (!GMgr.registrations().has('accCtrl')) {
      registerRecords();
      ke.registerCoreMembers();
      for (const [name, Member] of Object.entries(members)) GMgr.register(Member, name);
      ke.setGMgrClass(GMgr);
    }
    Object.assign(G, { log, appInfo: { isCN: true } });
    ke.releaseGMgr();
    this.root = ke.initGMgr() as GMgr;
    const login = this;
    class Net extends ke.HttpNet {
      override send(path: string, args: Record<string, unknown> = {}, done: (washed: ke.Washed) => void): void {
        login.asked.push([path, args]);
        const sent = ke.noteQuestion();
        const question = isAsOldAsAsked(path, false) ? sent : undefined;
        const answer = login.answer(path, args);
        done(
          isError(answer) ? { errMsg: answer } : { value: structuredClone(answer), dsName: 'G.ISyncData', question },
        );
      }
    }
    this.root.netMgr.net = new Net();
  }

  /** Delivers records as part of a reply to another request. */
  receive(sync: SyncData): void {
    this.root.handleSyncData('', {}, structuredClone(sync) as Record<string, unknown>);
  }
}

type Rows = Readonly<Record<string, Readonly<Record<string, object>>>>;
/** Fills the built-in tables with what a test needs; row -1 holds the values of the table as a whole. */
export function fillTables(tables: Rows): void {
  ke.D.register(
    Object.fromEntries(Object.entries(tables).map(([name, v]) => [name, { d: {}, list: [{ v }], colMap: {} }])),
  );
}
