import { RECORDS, type RecordName, type RecordOf, type SyncData } from '../data/records';
import type { BareRequest, RequestWith } from '../data/requests/request';
import { G, ke } from '../framework';
import { onceIdOf } from './onceOnly';

type OnOk = (reply: SyncData) => void;
type Ask = (onOk?: OnOk, onError?: ke.OnError) => void;
type Send<Params> = (params?: Params, onOk?: OnOk, onError?: ke.OnError) => void;
export type Requests = Readonly<Record<string, RequestWith<object> | BareRequest>>;
export type Sends<Rows> = {
  [Name in keyof Rows]: Rows[Name] extends BareRequest
    ? Ask
    : Rows[Name] extends RequestWith<infer Params>
      ? Send<Params>
      : never;
};

/** The functions that clear a list for its new records, by the arguments of the request. */
const waitingToEmpty = new WeakMap<object, () => void>();
export function emptyForReply(args: object): void {
  const empty = waitingToEmpty.get(args);
  waitingToEmpty.delete(args);
  empty?.();
}
/**
 * For a request whose reply replaces the current list. The old list stays until then: `empty` clears it just before the
 * new records are applied, so that nobody sees an empty list and two answers never mix. The result is the callback of
 * the request.
 */
export function emptyOnReply(args: object, empty: () => void, onOk?: OnOk): OnOk {
  waitingToEmpty.set(args, empty);
  return (reply) => {
    // An answer without records has not cleared the list yet.
    emptyForReply(args);
    onOk?.(reply);
  };
}

/** Adds a method for each request. All controllers have been updated before `onOk` runs. */
export function addRequests(Ctrl: { prototype: object }, requests: Requests): void {
  for (const [name, request] of Object.entries(requests)) {
    const { path, fixed, isWhole, once } = request;
    const send: Send<object> = function (this: ke.BaseCtrl, params, onOk, onError) {
      const args = { ...params, ...fixed, ...(once === 'sent' && { onceId: ke.genUk() }) };
      if (isWhole && this instanceof ke.BaseMgr) {
        const take = emptyOnReply(args, () => this.getMbs().length && this.rmMbMap(), onOk);
        return this.request(path, args, take, onError);
      }
      if (once !== 'paid') return this.request(path, args, onOk, onError);
      const { onceId, answered, failed } = onceIdOf({ path, args });
      const take: OnOk = (reply) => {
        answered();
        onOk?.(reply);
      };
      this.request(path, { ...args, onceId }, take, (error) => {
        failed();
        // The payment may have succeeded despite the error.
        G.walletMgr.receiveList({}, undefined, ke.quietly);
        onError?.(error);
      });
    };
    const bare: Ask = function (this: ke.BaseCtrl, onOk, onError) {
      send.call(this, {}, onOk, onError);
    };
    Object.defineProperty(Ctrl.prototype, name, { value: 'isBare' in request ? bare : send });
  }
}

/**
 * A controller of one record. `complete` adds what the server leaves to the built-in tables (names, prices, rewards); a
 * record that is missing there is marked and stays out of every list.
 */
class RecordCtrl<Data extends object> extends ke.BaseCtrl<Data> {
  isUnknown?: boolean;
  complete?(record: Partial<Data>): Partial<Data> | undefined | null;

  override setData(record?: Partial<Data> | null): boolean {
    if (!record) return super.setData(record);
    const added = this.complete?.(record);
    if (this.complete) this.isUnknown = added === null;
    return super.setData(ke.withoutOld(this, added ? { ...record, ...added } : record));
  }
  /** Clears the record; listeners are notified of every field. */
  clearData(): void {
    const fields = Object.keys(this.data) as (keyof Data)[];
    super.setData(Object.fromEntries(fields.map((field) => [field, undefined])) as Partial<Data>);
    for (const field of fields) delete this.data[field];
  }
}
type Made<Base, Name extends RecordName, Rows = unknown, Helpers = unknown> = new () => Base &
  RecordOf<Name> &
  Sends<Rows> &
  Helpers;

/**
 * Creates the controller class of a record, with an accessor for every field of the schema and a method for every
 * request. Helpers are functions that calculate values from such a record, also for callers without one.
 */
export function recordCtrl<
  Name extends RecordName,
  Rows extends Requests = Record<never, never>,
  Helpers extends object = Record<never, never>,
>(name: Name, requests?: Rows, helpers?: Helpers): Made<RecordCtrl<RecordOf<Name>>, Name, Rows, Helpers> {
  class Ctrl extends RecordCtrl<RecordOf<Name>> {
    static override __className = `G.BaseCtrl_${name}`;
  }
  Ctrl.genGsList(Object.keys(RECORDS[name]));
  if (requests) addRequests(Ctrl, requests);
  Object.assign(Ctrl.prototype, helpers);
  return Ctrl as unknown as Made<RecordCtrl<RecordOf<Name>>, Name, Rows, Helpers>;
}

class RecordEmitter<Data extends object> extends ke.Emitter<Data> {
  override setData(part?: Partial<Data> | null): boolean {
    return super.setData(part && ke.withoutOld(this, part));
  }
}
/** The same for records that belong to no root manager and send no requests. */
export function recordEmitter<Name extends RecordName>(
  name: Name,
  Base: typeof ke.Emitter = RecordEmitter,
): Made<ke.Emitter<RecordOf<Name>>, Name> {
  class NamedEmitter extends Base<RecordOf<Name>> {
    static override __className = `G.BaseCtrl_${name}`;
  }
  NamedEmitter.genGsList(Object.keys(RECORDS[name]));
  return NamedEmitter as unknown as Made<ke.Emitter<RecordOf<Name>>, Name>;
}
