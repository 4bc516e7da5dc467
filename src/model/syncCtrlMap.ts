import type { ke } from '../framework';

/** The methods that such a controller needs. */
type Entry = Pick<ke.Emitter, 'destroy' | 'dontDelDataWhenDtor'> & { setData(value?: never): boolean };

interface SyncHooks<Ctrl, Value> {
  onCreate?: (ctrl: Ctrl, value: Value) => void;
  onAfterCreate?: (ctrl: Ctrl) => void;
  onUpdate?: (ctrl: Ctrl, isNew: boolean) => void;
  onBeforeDestroy?: (ctrl: Ctrl | undefined) => void;
}

/**
 * Creates, updates and removes a controller for each entry of a keyed part of a record, and notifies the owner. The
 * record keeps an empty map instead.
 */
export function syncCtrlMap<Ctrl extends Entry, Value extends object>(
  owner: ke.Emitter | undefined,
  ctrls: Record<string, Ctrl>,
  CtrlClass: new () => Ctrl,
  record: Record<string, unknown> | undefined,
  key: string,
  { onCreate, onAfterCreate, onUpdate, onBeforeDestroy }: SyncHooks<Ctrl, Value> = {},
): void {
  const entries = Object.entries((record?.[key] ?? {}) as Record<string, Value | null>);
  if (!record || !entries.length) return;
  record[key] = {};
  const adds: string[] = [];
  const dels: string[] = [];
  for (const [id, value] of entries) {
    const known = ctrls[id];
    if (!value) {
      dels.push(id);
      delete ctrls[id];
      onBeforeDestroy?.(known);
      known?.destroy();
      continue;
    }
    const ctrl = known ?? new CtrlClass();
    if (!known) {
      ctrl.dontDelDataWhenDtor = true;
      ctrls[id] = ctrl;
      onCreate?.(ctrl, value);
      adds.push(id);
    }
    ctrl.setData(value as never);
    if (!known) onAfterCreate?.(ctrl);
    onUpdate?.(ctrl, !known);
  }
  if (adds.length || dels.length) {
    owner?.emit(`ON_ADD_OR_DEL_${key}`, { ...(adds.length && { adds }), ...(dels.length && { dels }) });
  }
}
