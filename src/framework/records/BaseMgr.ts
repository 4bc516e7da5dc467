/*
 * Turns record sets from the server into a keyed map of members and tells listeners what changed.
 * `updateTot` passes the list and the map of a set to `updateMbs` and `updateMbMap`, which store
 * record after record through `apply` and the subclass's `_updateMb`, and raise the update and
 * add-or-delete events once the batch is stored. One subclass merges into plain objects, the other
 * feeds controllers that it creates and brings to its own phase. They share `mbMap`, which
 * `ctor_b` creates; a list needs `mbIdKeys` set first, while a map brings its own keys.
 */
import { type Emitter, LOG, OBJ } from '../core';
import { BaseCtrl } from './BaseCtrl';
import { __doGMgrBound, __doGMgrReady } from './phases';

/** A set of records as the server sends it: as a list, or by key, where null removes a record. */
export interface Tot<Record_ extends object = Record<string, unknown>> {
  list?: readonly (Record_ | null | undefined)[];
  map?: Readonly<Record<string, Record_ | null | undefined>>;
}
type Visit<Member> = (member: Member, key: string) => void;

const logger = LOG.create('ke');

/** Holds all records of one kind by key, and raises events when some are added, changed or removed. */
export abstract class _BaseMgr<
  Member extends object,
  Record_ extends object = Record<string, unknown>,
> extends BaseCtrl {
  static override __className = 'ke._BaseMgr';
  static readonly ON_UPDATE_MB_MAP = 'ON_UPDATE_MB_MAP';
  static readonly ON_ADD_OR_DEL_MB = 'ON_ADD_OR_DEL_MB';
  static readonly RM_MB = 'RM_MB';
  static readonly CLEAR_MB_MAP = 'CLEAR_MB_MAP';

  /**
   * Changed in place and not replaced: `BaseMgr.ctor_b` hands this very object to `addOperMap`, so
   * members put into another object would not be in the one handed over.
   */
  mbMap!: Record<string, Member>;
  /** The fields whose values, joined by "|", are a record's key; dotted paths reach into nested records. */
  mbIdKeys!: readonly string[];
  _initedByTot!: boolean;

  onMb?(key: string): void;
  initByTot?(tot: Tot<Record_>): void;
  onTot?(tot: Tot<Record_>): void;

  override ctor_b(): void {
    super.ctor_b();
    this.mbMap = {};
    this._initedByTot = false;
  }

  abstract _updateMb(key: string, record: Record_): Member | undefined;

  onMb_b(_key: string): void {}
  onMb_a(_key: string): void {}
  initByTot_b(_tot: Tot<Record_>): void {}
  initByTot_a(_tot: Tot<Record_>): void {}
  onTot_b(_tot: Tot<Record_>): void {}
  onTot_a(_tot: Tot<Record_>): void {}

  /**
   * The `initByTot` hooks run before the first set is stored, the `onTot` hooks after each set and
   * its events. `rmMbMap` leaves the flag set, so a refilled manager does not run the first group
   * again.
   */
  updateTot(tot?: Tot<Record_> | null): void {
    if (!tot) return;
    if (!this._initedByTot) {
      this.initByTot_b(tot);
      this.initByTot?.(tot);
      this.initByTot_a(tot);
      this._initedByTot = true;
    }
    // The list goes first, so a null in the map removes a record that the list of the same set has
    // just added.
    if (tot.list) this.updateMbs(tot.list);
    if (tot.map) this.updateMbMap(tot.map);
    this.onTot_b(tot);
    this.onTot?.(tot);
    this.onTot_a(tot);
  }

  updateMbs(list?: Tot<Record_>['list'] | null, visit?: Visit<Member>): boolean {
    if (!this.mbIdKeys?.length) {
      logger.error(`请先设置${this.className}的mbIdKeys！`);
      return false;
    }
    if (!list?.length) return false;
    // The keys are in the same order as in `mbMap`: whole numbers first.
    const updated: Record<string, true> = {};
    const adds: Record<string, true> = {};
    for (const record of list) {
      const key = record && this.keyOf(record);
      if (!record || key === undefined || key === null) continue;
      if (this.apply(key, record, visit)) adds[key] = true;
      // Asked after `apply`, because a record may have produced no member, or a hook may have
      // removed it again; such a key is not added here.
      if (this.hasMb(key)) updated[key] = true;
    }
    this.emit(_BaseMgr.ON_UPDATE_MB_MAP, Object.keys(updated));
    const added = Object.keys(adds);
    if (added.length) this.emit(_BaseMgr.ON_ADD_OR_DEL_MB, { adds: added });
    return true;
  }

  /**
   * Keys are taken from the map as they are, whatever id the record holds, and the update event
   * names removed keys too.
   */
  updateMbMap(map?: Tot<Record_>['map'] | null, visit?: Visit<Member>): boolean {
    const keys = Object.keys(map ?? {});
    if (!map || !keys.length) return false;
    const adds: string[] = [];
    const dels: string[] = [];
    for (const key of keys) {
      const record = map[key];
      if (!record) {
        dels.push(key);
        this._rmMb(key);
      } else if (this.apply(key, record, visit)) adds.push(key);
    }
    this.emit(_BaseMgr.ON_UPDATE_MB_MAP, keys);
    if (adds.length || dels.length) {
      // Spreading 0 adds nothing, so an empty side is left out: one added key and no removal give
      // `{ adds: ['b'] }`.
      this.emit(_BaseMgr.ON_ADD_OR_DEL_MB, { ...(adds.length && { adds }), ...(dels.length && { dels }) });
    }
    return true;
  }

  /** True when the record is new. */
  private apply(key: string, record: Record_, visit?: Visit<Member>): boolean {
    // Read before `_updateMb`, which puts the member into the map and would make a new record look
    // old.
    const isNew = !this.hasMb(key);
    const member = this._updateMb(key, record);
    if (!member) return false;
    this.onMb_b(key);
    this.onMb?.(key);
    this.onMb_a(key);
    visit?.(member, key);
    return isNew;
  }

  /**
   * With `mbIdKeys` ['id', 'pos.x'], the record { id: 4, pos: { x: 0 } } gets the key '4|0'; 0
   * counts as a value, while a missing or null part means no key.
   */
  private keyOf(record: Record_): string | undefined {
    const parts = this.mbIdKeys.map((path) => OBJ.getValue(record, path));
    return parts.some((part) => part === undefined || part === null) ? undefined : parts.join('|');
  }

  getMb(key: string | number): Member | undefined {
    const member = this.mbMap[key];
    refresh(member);
    return member;
  }
  hasMb(key: string | number): boolean {
    return Object.hasOwn(this.mbMap, key);
  }
  getMbs(): Member[] {
    return Object.values(this.mbMap);
  }

  rmMbMap(): void {
    for (const key of Object.keys(this.mbMap)) this._rmMb(key);
    this.emit(_BaseMgr.CLEAR_MB_MAP);
  }
  /**
   * The member leaves the map first, then listeners of RM_MB receive it, and a controller is
   * destroyed only after that.
   */
  _rmMb(key: string | number): void {
    const member = this.mbMap[key];
    if (!member) return;
    delete this.mbMap[key];
    this.emit(_BaseMgr.RM_MB, member);
    if (isController(member)) member.destroy();
  }
}

const isController = (member: object): member is BaseCtrl => 'destroy' in member;

function refresh(member: object | undefined): void {
  const run: unknown = member && Reflect.get(member, 'refresh');
  if (typeof run === 'function') Reflect.apply(run, member, []);
}

/** Holds plain records. */
export class BaseMgr_DS<Record_ extends object = Record<string, unknown>> extends _BaseMgr<Record_, Record_> {
  static override __className = 'ke.BaseMgr_DS';
  _updateMb(key: string, record: Record_): Record_ {
    const member = this.mbMap[key] ?? ({} as Record_);
    this.mbMap[key] = member;
    return OBJ.merge(member, record);
  }
}

/** The type of a manager's members: controllers, or plain observable records. */
type MemberCtrl = Emitter<never> | BaseCtrl;

/** Holds a controller for each record, so that a component can watch a single one. */
export class BaseMgr<
  Member extends MemberCtrl = BaseCtrl,
  Record_ extends object = Record<string, unknown>,
> extends _BaseMgr<Member, Record_> {
  static override __className = 'ke.BaseMgr';
  mbClass?: new () => Member;

  override ctor_b(): void {
    super.ctor_b();
    this.addOperMap(this.mbMap);
  }

  _getMbClass(_key: string, _record: Record_): (new () => Member) | undefined {
    return this.mbClass;
  }
  _updateMb(key: string, record: Record_, MbClass?: new () => Member): Member | undefined {
    return this._handleCtrl(key, (member) => member.setData(record as never), MbClass ?? this._getMbClass(key, record));
  }

  /** Finds or creates the controller; a new one joins the root manager before it gets its first data. */
  _handleCtrl(key: string, apply: (member: Member) => void, MbClass = this.mbClass): Member | undefined {
    let member = this.mbMap[key];
    if (!member) {
      if (!MbClass) {
        logger.error(`请为${this.className}设置MbClass！`);
        return undefined;
      }
      member = new MbClass();
      if (member instanceof BaseCtrl) member._mgr = this;
      __doGMgrBound(member, this.gMgr);
      // Ready comes after bound, because that phase needs the member's `gMgr`; while the manager
      // itself is not ready, the step is left out here.
      if (this.hasGMgrReady) __doGMgrReady(member);
      // Stored after the phases, so their hooks do not find this member through `getMb`.
      this.mbMap[key] = member;
    }
    apply(member);
    return member;
  }

  // For code outside this repository

  /** Visits every member; returning 1 or true stops. */
  eachMb(visit: (member: Member) => unknown, noRefresh = false): void {
    if (this.destroyed) return;
    // `getMbs` returns a new array, so `visit` may remove members without disturbing the loop; a
    // removed one not yet reached is still visited.
    for (const member of this.getMbs()) {
      if (!noRefresh) refresh(member);
      const answer = visit(member);
      if (answer === 1 || answer === true) return;
    }
  }
}
