import { __eachOperKey, LOG } from '../core';
import type { GMgr } from './GMgr';

/** A phase of the life under one root manager: its hooks are on<Phase>_b, on<Phase> and on<Phase>_a. */
export type Phase = 'GMgrBound' | 'GMgrReady' | 'InitBeforeEnterApp' | 'EnterApp' | `XlsxReady_${1 | 2}` | 'AccReady';

const logger = LOG.create('ke');
/** The phases that each object has been through; each happens once. */
const passed = new WeakMap<object, Set<Phase>>();

interface Owned {
  gMgr?: GMgr;
  hasGMgrReady?: boolean;
  destroyed?: boolean;
  className?: string;
  isRoot?: boolean;
}

function enter(target: object, phase: Phase): boolean {
  const phases = passed.get(target) ?? new Set<Phase>();
  passed.set(target, phases);
  if (phases.has(phase)) return false;
  phases.add(phase);
  return true;
}

function runHook(target: object, name: string, root: GMgr): void {
  const hook: unknown = Reflect.get(target, name);
  if (typeof hook === 'function') Reflect.apply(hook, target, [root]);
}

/** Gives every controller below the object its root manager. */
export function bindToRoot(target: (object & Owned) | undefined, root: GMgr | undefined): void {
  if (!target || target.destroyed) return;
  const mgr = target.isRoot ? (target as GMgr) : root;
  // Plain observable records have no root manager and take part in no phase.
  if (!mgr || (!target.isRoot && !('onGMgrBound_b' in target)) || !enter(target, 'GMgrBound')) return;
  if (!target.isRoot) {
    target.gMgr = mgr;
    runHook(target, 'onGMgrBound_b', mgr);
  }
  runHook(target, 'onGMgrBound', mgr);
  __eachOperKey(target, (member) => bindToRoot(member, mgr));
  runHook(target, 'onGMgrBound_a', mgr);
}

/** Takes the object and all its members through a phase: parents first in, last out. */
export function walkPhase(target: object & Owned, phase: Phase, after?: (target: Owned) => void): void {
  if (!target || target.destroyed || passed.get(target)?.has(phase)) return;
  const root = target.isRoot ? (target as GMgr) : target.gMgr;
  if (!root) {
    if ('onGMgrBound_b' in target) logger.warn(`[${target.className}]还没有设置gMgr!`);
    return;
  }
  enter(target, phase);
  runHook(target, `on${phase}_b`, root);
  runHook(target, `on${phase}`, root);
  after?.(target);
  __eachOperKey(target, (member) => walkPhase(member, phase, after));
  runHook(target, `on${phase}_a`, root);
}

export function makeReady(target: object): void {
  walkPhase(target, 'GMgrReady', (reached) => {
    reached.hasGMgrReady = true;
  });
}
