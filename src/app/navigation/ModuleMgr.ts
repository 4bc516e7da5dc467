import { G, ke } from '../../framework';
import { bringPiece } from '../../ui/bringPiece';
import type { Params, ScreenEntry } from '../../ui/screen';
import type { Opening, ScreenName } from '../screens';
import { type Driver, Nav, openScreens } from './driver';
import { letPass } from './miniAppRule';
import { tellMissing } from './missing';
import { isAboutSame } from './repeated';
import { type ModuleAction, useAction, useGoBack } from './screenActions';

export interface ScreenRecord extends ScreenEntry {
  name: string;
}

type Done = (error?: unknown) => void;
export type NavigationOptions = Done | { param?: Params; cb?: Done };
type Move = 'navigate' | 'push' | 'replace' | 'reset';

const MAIN_TABS = 'MyHome';
/** A picture that takes longer loads where it is drawn. */
const PICTURES_MS = 2000;

/** The registry of all screens, and the one way to open them. */
export class ModuleMgr extends ke.Emitter {
  static override __className = 'G.ModuleMgr';
  moduleItemMap!: Map<string, ScreenRecord>;
  navUtil!: Driver;
  /** Name of the screen in front. */
  activeScreenName!: string;
  /** The last page that was laid over others. */
  private pushed?: { name: string; param: Params; screen?: string };

  override ctor_b(): void {
    super.ctor_b();
    this.moduleItemMap = new Map();
    this.navUtil = Nav;
    this.activeScreenName = '';
  }

  register(name: string, record: ScreenEntry): void {
    this.moduleItemMap.set(name, { ...record, name });
  }

  navigate<Name extends ScreenName>(name: Name, ...[options]: Opening<Name>): void {
    this.open('navigate', name, options as NavigationOptions);
  }
  push<Name extends ScreenName>(name: Name, ...[options]: Opening<Name>): void {
    this.open('push', name, options as NavigationOptions);
  }
  replace<Name extends ScreenName>(name: Name, ...[options]: Opening<Name>): void {
    this.open('replace', name, options as NavigationOptions);
  }
  reset<Name extends ScreenName>(name: Name, ...[options]: Opening<Name>): void {
    this.open('reset', name, options as NavigationOptions);
  }
  pop(): void {
    this.navUtil.pop();
  }

  /** Within a screen: the same operations on its own navigation object. */
  useAction(): ModuleAction {
    return useAction();
  }
  useGoBack(): () => void {
    return useGoBack();
  }

  goBack(): void {
    this.navUtil.goBack();
  }
  /** What tells apart the open screens, the one in front last. */
  openScreens(): string[] {
    return openScreens();
  }
  /** Takes back everything above that screen. */
  backTo(screen: string | undefined): void {
    const screens = openScreens();
    const above = screens.length - 1 - screens.indexOf(screen ?? '');
    if (above > 0 && above < screens.length) this.navUtil.goBack(above);
  }

  /** Has the code of a screen here, so that it draws at once. */
  async bring(name: string): Promise<void> {
    const record = this.moduleItemMap.get(name);
    if (record) record.comp ??= (await bringPiece(record.load)).default;
  }

  /**
   * Fetches what the screen needs and asks its guard, both at once; then the driver moves. Takes any name, for those
   * that come from outside: by notices, tasks, banners and web pages.
   */
  open(move: Move, name: string, options?: NavigationOptions, driver = this.navUtil): void {
    if (!name) return;
    const { param = {}, cb } = typeof options === 'function' ? { cb: options } : (options ?? {});
    const record = this.moduleItemMap.get(name);
    if (!record) {
      const goOn = () => {
        if (this.moduleItemMap.has(name)) return this.open(move, name, options, driver);
        driver[move](name, param);
        cb?.();
      };
      // Before the login most screens are still on their way.
      G.openFeatures().then(goOn, goOn);
      return;
    }
    const modules = resourcesOf(record);
    const look = modules.length ? 'res' : record.onBefore && 'default';
    let hideLoading: (() => void) | undefined;
    let isOver = false;
    const closeLoading = () => {
      isOver = true;
      hideLoading?.();
    };

    ke.CHAIN.begin()
      .parallel([
        (next) => this.askGate(driver === this.navUtil ? move : undefined, record, next, closeLoading),
        (next) => bringPictures(modules, next),
        (next) => bringCode(record, next),
      ])
      .end((error) => {
        closeLoading();
        if (ke.isError(error)) {
          if (cb) cb(error);
          else G.log.error(`${name} did not open`, error);
          return;
        }
        if (move !== 'push' || !this.isInFront(name, param)) {
          // Only the screen itself forgets what was stored for it.
          driver[move](name, record.useShell ? { $paramsId: G.navParamsStore.add(param) } : param);
          if (move === 'push') this.pushed = { name, param, screen: openScreens().at(-1) };
        }
        cb?.();
      });
    // A screen that is here already opens without a word about loading.
    if (look && !isOver) hideLoading = ke.showLoading(look);
  }

  /** Brings all that a screen will wait for, before anybody asks for it; nobody hears of what doesn't come. */
  fetchAhead(name: string): void {
    const record = this.moduleItemMap.get(name);
    if (!record || !G.NetInfoUtil.isConnected()) return;
    G.resFetcher.fetch(resourcesOf(record));
    this.bring(name).catch(() => {});
  }

  /** While a page is on its way, people press again; it opens once. */
  private isInFront(name: string, param: Params): boolean {
    const { pushed } = this;
    const isThere = pushed?.screen !== undefined && pushed.screen === openScreens().at(-1);
    return isThere && pushed.name === name && isAboutSame(pushed.param, param);
  }

  /** Whoever moves a screen's own navigation object already stands above a running mini-app, and gives no `move`. */
  private askGate(move: Move | undefined, record: ScreenRecord, next: Done, closeLoading: () => void): void {
    if (move && record.name !== MAIN_TABS) {
      if (!letPass(record.name)) {
        closeLoading();
        ke.MSG.show(G.CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
        return next({});
      }
      if (move === 'reset') ke.send('show_mini_container', { show: false });
    }
    if (record.onBefore) record.onBefore(next, closeLoading);
    else next();
  }
}

function resourcesOf({ name, resModuleList }: ScreenRecord): readonly string[] {
  return resModuleList?.length ? resModuleList : G.resFetcher.has(name) ? [name] : [];
}

function bringPictures(modules: readonly string[], next: () => void): void {
  if (!modules.length) return next();
  ke.setTimeout(next, PICTURES_MS);
  G.resFetcher.fetch(modules, next);
}

/** A first visit may need the network; without it the user stays where they are, and hears why. */
function bringCode(record: ScreenRecord, next: Done): void {
  if (record.comp) return next();
  bringPiece(record.load).then(
    ({ default: comp }) => {
      record.comp = comp;
      next();
    },
    (error: unknown) => {
      tellMissing(record);
      next(error ?? true);
    },
  );
}
