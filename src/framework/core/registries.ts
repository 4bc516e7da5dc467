import { DyPropMgr } from './DyPropMgr';

/** Extension points by type: the app registers handlers, the framework runs them. */
export const HANDLER_TYPE = { PROJ_$loadCfg: 'PROJ_$loadCfg', R_fetch: 'ke.R.fetch' } as const;

type AppHandler = (...args: never[]) => void;
const handlers = new Map<string, AppHandler>();

export const handlerMgr = {
  register(type: string, handler: AppHandler): void {
    handlers.set(type, handler);
  },
  has: (type: string): boolean => handlers.has(type),
  run(type: string, ...args: unknown[]): void {
    const handler = handlers.get(type);
    if (handler) Reflect.apply(handler, undefined, args);
  },
};

/** Texts by name, each created when it is read. */
export class GetterMgr {
  private readonly getters = new Map<string, () => string>();
  register(name: string, getter: () => string): void {
    this.getters.set(name, getter);
  }
  get(name: string): string {
    return this.getters.get(name)?.() ?? '';
  }
}

class RedCtrl extends DyPropMgr {
  static override __className = 'ke.RED.RedCtrl';
}
export const RED = { RedCtrl };
