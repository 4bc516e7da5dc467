/*
 * Keeps the app's dialogs by type and its handlers by name, so that the SDK can open or call them
 * without knowing their code. A dialog must be registered before openUI, which throws otherwise;
 * tryOpenUI returns undefined instead.
 */
import type { Options } from './state';

export interface SdkView {
  open(options: Options): void;
  close?(): void;
}

/** Dialogs that the app provides to the SDK. */
export class UIMgr {
  private readonly views = new Map<string, SdkView>();
  private readonly handlers = new Map<string, (...args: unknown[]) => unknown>();

  /**
   * A second view of the same type replaces the first.
   */
  registerUI(type: string, view: SdkView): void {
    this.views.set(type, view);
  }
  isUIRegistered(type: string): boolean {
    return this.views.has(type);
  }
  openUI(type: string, options: Options = {}, done?: (view: SdkView, options: Options) => void): SdkView {
    const view = this.views.get(type);
    if (!view) throw new Error(`请先在【deduzaz.UIMgr】中注册type为[${type}]的UI`);
    view.open(options);
    // Runs synchronously, right after open returns, and before the caller receives the view.
    done?.(view, options);
    return view;
  }
  /** Opens the dialog if the app provides one of that type. */
  tryOpenUI(type: string, options: Options): SdkView | undefined {
    return this.isUIRegistered(type) ? this.openUI(type, options) : undefined;
  }
  doHandler(name: string, args: unknown[] = []): unknown {
    // Gives null both for an unregistered name and for a handler that returns nothing.
    return this.handlers.get(name)?.(...args) ?? null;
  }

  // For code outside this repository

  register(name: string, handler: (...args: unknown[]) => unknown): void {
    this.handlers.set(name, handler);
  }
  showMask(args?: unknown[]): unknown {
    return this.doHandler('mask', args);
  }
}

export const uiMgr = new UIMgr();
