import type { Class } from './Class';
import { Emitter, type Fields } from './Emitter';

type MemberClass = (new () => Class) & { __className: string };

const registered = new WeakMap<object, Map<string, MemberClass>>();
/** Cached registrations of each class; cleared by every new registration, as it may affect any class. */
let found = new WeakMap<object, ReadonlyMap<string, MemberClass>>();

/** "G.RoomDetailMgr" becomes "roomDetailMgr". */
export function instanceName(className: string): string {
  const short = className.slice(className.lastIndexOf('.') + 1);
  return short.charAt(0).toLowerCase() + short.slice(1);
}

/** An object made of members: one instance of every class that is registered for this class or one of its bases. */
export class DyPropMgr<Data extends Fields = Record<string, unknown>> extends Emitter<Data> {
  static override __className = 'ke.DyPropMgr';
  private memberNames?: string[];
  private collections?: Record<string, unknown>[];

  static register(MemberClass: MemberClass, name = instanceName(MemberClass.__className)): void {
    const own = registered.get(this) ?? new Map<string, MemberClass>();
    own.set(name, MemberClass);
    registered.set(this, own);
    found = new WeakMap();
  }

  /** All registrations for this class, those of its bases first. */
  static registrations(): ReadonlyMap<string, MemberClass> {
    const known = found.get(this);
    if (known) return known;
    const chain: object[] = [];
    for (let at: unknown = this; typeof at === 'function'; at = Object.getPrototypeOf(at)) chain.unshift(at);
    const all = new Map(chain.flatMap((link) => [...(registered.get(link) ?? [])]));
    found.set(this, all);
    return all;
  }

  override ctor_b(): void {
    super.ctor_b();
    this.onAddOperMbs_b();
    this.addRegistered();
  }

  /** Creates the registered members that don't exist yet. */
  protected addRegistered(): void {
    for (const [name, MemberClass] of (this.constructor as typeof DyPropMgr).registrations()) {
      if (Reflect.get(this, name) === undefined) Reflect.set(this, name, new MemberClass());
      this.addOperKey(name);
    }
  }

  /** Runs before the registered members are created. */
  onAddOperMbs_b(): void {}

  /** Makes the object under that name a member: it takes part in the phases and in the end of this object. */
  addOperKey(name: string): void {
    this.memberNames ??= [];
    if (!this.memberNames.includes(name)) this.memberNames.push(name);
  }
  /** Makes every value of a keyed collection a member, also those added later. */
  addOperMap(collection: Record<string, unknown>): void {
    this.collections ??= [];
    this.collections.push(collection);
  }

  eachMember(visit: (member: Class) => void): void {
    for (const name of this.memberNames ?? []) {
      const member: unknown = Reflect.get(this, name);
      if (isObject(member)) visit(member);
    }
    for (const collection of this.collections ?? []) {
      for (const member of Object.values(collection)) if (isObject(member)) visit(member);
    }
  }

  override destroy(): void {
    if (this.destroyed) return;
    const members: Class[] = [];
    this.eachMember((member) => members.push(member));
    super.destroy();
    for (const member of members) member.destroy?.();
  }
  /** Releases the members, so that holding on to one member doesn't keep the others in memory. */
  protected forgetMembers(): void {
    for (const name of this.memberNames?.splice(0) ?? []) Reflect.deleteProperty(this, name);
  }
}

function isObject(value: unknown): value is Class {
  return typeof value === 'object' && value !== null;
}

/** Calls the function for each member, if the object has any. */
export function __eachOperKey(owner: unknown, visit: (member: Class) => void): void {
  if (owner instanceof DyPropMgr) owner.eachMember(visit);
}

/** Runs the hooks name_b, name and name_a if they exist. */
export function __doPhase(target: object, name: string, ...args: unknown[]): void {
  for (const hook of [`${name}_b`, name, `${name}_a`]) {
    const method: unknown = Reflect.get(target, hook);
    if (typeof method === 'function') Reflect.apply(method, target, args);
  }
}
