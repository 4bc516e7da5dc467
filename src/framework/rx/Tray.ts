import { Emitter } from '../core';

/** A stack of open panels, the newest on top. */
export class Tray<Panel extends object = object> extends Emitter<{ panels: readonly Panel[] }> {
  static override __className = 'ke.RX.Tray';

  get panels(): readonly Panel[] {
    return this.data.panels ?? [];
  }
  /** Puts the panel on top, even if it is already further down. */
  add(panel: Panel): void {
    this.setData({ panels: [...this.panels.filter((other) => other !== panel), panel] });
  }
  remove(panel: Panel): void {
    if (this.panels.includes(panel)) this.setData({ panels: this.panels.filter((other) => other !== panel) });
  }
}
