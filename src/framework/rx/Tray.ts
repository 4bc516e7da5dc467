import { Emitter } from '../core';

/** A stack of open panels, newest on top, and where they are drawn. */
export class Tray<Panel extends object = object> extends Emitter<{ panels: readonly Panel[] }> {
  static override __className = 'ke.RX.Tray';

  get panels(): readonly Panel[] {
    return this.data.panels ?? [];
  }
  /** Puts the panel on top, also one that lies further down. */
  add(panel: Panel): void {
    this.setData({ panels: [...this.panels.filter((other) => other !== panel), panel] });
  }
  remove(panel: Panel): void {
    if (this.panels.includes(panel)) this.setData({ panels: this.panels.filter((other) => other !== panel) });
  }
}
