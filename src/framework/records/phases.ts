import { __eachOperKey, LOG } from '../core';
import type { GMgr } from './GMgr';

/**
 * The phases of everything that belongs to a login, from the root manager down to its members' members. Each object
 * passes each phase once. To do something in a phase, a class has a method of that name: `onGMgrReady_b` and
 * `onGMgrReady` run before those of the object's members, `onGMgrReady_a` after them.
 */
const PHASES = [
  /** The object knows its root manager. */
  'GMgrBound',
  /** All members of the login exist. */
  'GMgrReady',
  // The app itself needs only these two. The others are begun by code outside this repository.
  'InitBeforeEnterApp',
  'EnterApp',
  'XlsxReady_1',
  'XlsxReady_2',
  'AccReady',
] as const;
export type Phase = (typeof PHASES)[number];
/** Names are built only once: thousands of members go through the first two phases in a single reply. */
const HOOKS = Object.fromEntries(
  PHASES.map((phase, index) => [phase, { bit: 1 << index, b: `on${phase}_b`, on: `on${phase}`, a: `on${phase}_a` }]),
) as Record<Phase, { bit: number; b: string; on: string; a: string }>;

const logger = LOG.create('ke');

interface Owned {
  /** One bit for each phase that the object has passed; each happens once. */
  _phases?: number;
  gMgr?: GMgr;
  hasGMgrReady?: boolean;
  destroyed?: boolean;
  className?: string;
  isRoot?: boolean;
}

const hasPassed = ({ _phases = 0 }: Owned, phase: Phase): boolean => (_phases & HOOKS[phase].bit) !== 0;

function enter(target: Owned, phase: Phase): boolean {
  if (hasPassed(target, phase)) return false;
  target._phases = (target._phases ?? 0) | HOOKS[phase].bit;
  return true;
}

function runHook(target: object, name: string, root: GMgr): void {
  const hook = (target as Record<string, unknown>)[name];
  if (typeof hook === 'function') hook.call(target, root);
}

/** Sets the root manager of every controller below the object. */
export function __doGMgrBound(target: (object & Owned) | undefined, root: GMgr | undefined): void {
  if (!target || target.destroyed) return;
  const mgr = target.isRoot ? (target as GMgr) : root;
  // Plain observable records have no root manager and no phases.
  if (!mgr || (!target.isRoot && !('onGMgrBound_b' in target)) || !enter(target, 'GMgrBound')) return;
  if (!target.isRoot) {
    target.gMgr = mgr;
    runHook(target, 'onGMgrBound_b', mgr);
  }
  runHook(target, 'onGMgrBound', mgr);
  __eachOperKey(target, (member) => __doGMgrBound(member, mgr));
  runHook(target, 'onGMgrBound_a', mgr);
}

/** Takes the object and all its members through a phase; parents begin first and end last. */
export function __doGMgrPhase(target: object & Owned, phase: Phase, after?: (target: Owned) => void): void {
  if (!target || target.destroyed || hasPassed(target, phase)) return;
  const root = target.isRoot ? (target as GMgr) : target.gMgr;
  if (!root) {
    if ('onGMgrBound_b' in target) logger.warn(`[${target.className}]还没有设置gMgr!`);
    return;
  }
  enter(target, phase);
  runHook(target, HOOKS[phase].b, root);
  runHook(target, HOOKS[phase].on, root);
  after?.(target);
  __eachOperKey(target, (member) => __doGMgrPhase(member, phase, after));
  runHook(target, HOOKS[phase].a, root);
}

export function __doGMgrReady(target: object): void {
  __doGMgrPhase(target, 'GMgrReady', (reached) => {
    reached.hasGMgrReady = true;
  });
}

export const __initBeforeEnterApp = (target: object): void => __doGMgrPhase(target, 'InitBeforeEnterApp');
export const __enterApp = (target: object): void => __doGMgrPhase(target, 'EnterApp');
export const __doXlsxReady = (target: object, level: 1 | 2): void => __doGMgrPhase(target, `XlsxReady_${level}`);
export const __doAccReady = (target: object): void => __doGMgrPhase(target, 'AccReady');
