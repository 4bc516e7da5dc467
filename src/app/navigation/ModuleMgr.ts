import { G, ke } from '../../framework';
import { navParamsStore } from '../../framework/rx';
import { loadChunk } from '../../host/loadChunk';
import { explainMissingCode } from '../../ui/missingCode';
import type { Params, ScreenEntry } from '../../ui/screen';
import type { Opening, ScreenName } from '../screens';
import { type Driver, Nav, openScreens } from './driver';
import { mayOpenAboveMiniApp } from './miniAppRule';
import { isAboutSame } from './repeated';
import { type ModuleAction, useAction, useGoBack } from './screenActions';

export interface ScreenRecord extends ScreenEntry {
  name: string;
}

type Done = (error?: unknown) => void;
export type NavigationOptions = Done | { param?: Params; cb?: Done };
type Move = 'navigate' | 'push' | 'replace' | 'reset';

const MAIN_TABS = 'MyHome';
/** What a caller gets instead of an error if the user has pressed the back key while the page was loading. */
const CANCELLED = 'cancelled';
/** Slower pictures are loaded when they are drawn. */
const PICTURES_MS = 2000;

/** The registry of all screens; every screen is opened through it. */
export class ModuleMgr extends ke.Emitter {
  static override __className = 'G.ModuleMgr';
  moduleItemMap!: Map<string, ScreenRecord>;
  navUtil!: Driver;
  /** The name of the visible screen. */
  activeScreenName!: string;
  /** The lowest page, below all others. */
  bottom?: { name: string; params?: object };
  /** The last page that was opened. */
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

  goBack(): void {
    if (!ke.isPageLeft()) this.navUtil.goBack();
  }
  /** The keys of the open screens; the last one is visible. */
  openScreens(): string[] {
    return openScreens();
  }
  /** Closes everything above that screen. */
  backTo(screen: string | undefined): void {
    const screens = openScreens();
    const above = screens.length - 1 - screens.indexOf(screen ?? '');
    if (above > 0 && above < screens.length) this.navUtil.goBack(above);
  }

  /** Loads the code of a screen, so that it can be drawn at once. */
  async bring(name: string): Promise<void> {
    const record = this.moduleItemMap.get(name);
    if (record) record.comp ??= (await loadChunk(record.load)).default;
  }

  /**
   * Loads what the screen needs and asks its guard, at the same time; then opens it. Accepts any name, for callers that
   * get it from outside: notices, tasks, banners and web pages.
   */
  open(move: Move, name: string, options?: NavigationOptions, driver = this.navUtil): void {
    // Whoever resets the pages, such as a logout, means the whole app.
    if (!name || (move !== 'reset' && !ke.mayOpen(name))) return;
    ke.followUser();
    const { param = {}, cb } = typeof options === 'function' ? { cb: options } : (options ?? {});
    const record = this.moduleItemMap.get(name);
    if (!record) {
      const goOn = () => {
        if (this.moduleItemMap.has(name)) return this.open(move, name, options, driver);
        driver[move](name, param);
        cb?.();
      };
      // Before the login, most screens aren't loaded yet.
      G.openFeatures().then(goOn, goOn);
      return;
    }
    const login = ke.getGMgr();
    const modules = resourcesOf(record);
    const look = modules.length ? 'res' : (record.onBefore || !record.comp) && 'default';
    let isCancelled = false;
    const cancel = () => {
      isCancelled = true;
      cb?.(CANCELLED);
    };
    let phase: 'loading' | 'asking' | 'over' = 'loading';
    let hideLoading: (() => void) | undefined;
    const enter = (next: typeof phase) => {
      phase = next;
      hideLoading?.();
      const isShown = look && phase === 'loading';
      hideLoading = isShown ? ke.showLoading(look, move === 'reset' ? undefined : cancel) : undefined;
    };
    const askGate = (next: Done) => {
      const goOn = (error?: unknown) => {
        next(error);
        // The code of the page may still be loading.
        if (phase === 'asking') enter('loading');
      };
      this.askGate(driver === this.navUtil ? move : undefined, record, goOn, () => enter('asking'));
    };

    ke.CHAIN.begin()
      .parallel([askGate, (next) => bringPictures(modules, next), (next) => bringCode(record, next)])
      .end((error) => {
        enter('over');
        if (isCancelled) return;
        // The login has ended meanwhile: only its own page is left.
        if (move !== 'reset' && ke.getGMgr() !== login) return cb?.(CANCELLED);
        if (ke.isError(error)) {
          if (cb) cb(error);
          // A guard that refuses has told the user why.
          else if (error instanceof Error) G.log.error(`${name} did not open`, error);
          return;
        }
        if (move !== 'push' || !this.isInFront(name, param)) {
          // The stored parameters are removed by the screen itself.
          driver[move](name, record.useShell ? { $paramsId: navParamsStore.add(param) } : param);
          if (move === 'push') this.pushed = { name, param, screen: openScreens().at(-1) };
        }
        cb?.();
      });
    // A screen that is already loaded opens without a loading indicator.
    if (phase === 'loading') enter('loading');
  }

  /** Preloads everything that a screen needs; failures are ignored. */
  fetchAhead(name: string): void {
    const record = this.moduleItemMap.get(name);
    if (!record || !G.NetInfoUtil.state.isConnected) return;
    G.resFetcher.fetch(resourcesOf(record));
    this.bring(name).catch(() => {});
  }

  /** While a page is loading, users may press again; it must open only once. */
  private isInFront(name: string, param: Params): boolean {
    const { pushed } = this;
    const isThere = pushed?.screen !== undefined && pushed.screen === openScreens().at(-1);
    return isThere && pushed.name === name && isAboutSame(pushed.param, param);
  }

  /** A call from a screen's own navigation object, without `move`, is already above a running mini-app. */
  private askGate(move: Move | undefined, record: ScreenRecord, next: Done, closeLoading: () => void): void {
    if (move && record.name !== MAIN_TABS) {
      if (!mayOpenAboveMiniApp(record.name)) {
        closeLoading();
        ke.MSG.show(G.CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT);
        return next({});
      }
      if (move === 'reset') ke.send('show_mini_container', { show: false });
      // Dialogs and toasts from before would lead out of the teenager mode.
      else if (G.accCtrl?.data.teenagerModeOpen && !record.isForTeenagers) {
        closeLoading();
        ke.MSG.show(G.CFG_ID.c_msgCode.NOT_FOR_TEENAGERS);
        return next({});
      }
    }
    if (record.onBefore) record.onBefore(next, closeLoading);
    else next();
  }

  // For code outside this repository

  pop(): void {
    if (!ke.isPageLeft()) this.navUtil.pop();
  }
  /** For use within a screen: the same operations on the screen's own navigation object. */
  useAction(): ModuleAction {
    return useAction();
  }
  useGoBack(): () => void {
    return useGoBack();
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

/** Loads a screen's code; if that fails, the user stays where they are and sees why. */
function bringCode(record: ScreenRecord, next: Done): void {
  if (record.comp) return next();
  loadChunk(record.load).then(
    ({ default: comp }) => {
      record.comp = comp;
      next();
    },
    (error: unknown) => {
      explainMissingCode(record, error);
      next(error ?? true);
    },
  );
}
