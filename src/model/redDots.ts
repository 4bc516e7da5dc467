import { ke } from '../framework';

const COUNTER = 'red_';

/** The number in one red dot. */
export class RedCtrl extends ke.RED.RedCtrl {
  static override __className = 'G.RedCtrl';
  mgr?: RedMgr;
}

/** Red dots by name: a counter registered as "red_News" is available as `news`. */
export class RedMgr extends ke.BaseCtrl {
  static override __className = 'G.RedMgr';
  private made!: Record<string, RedCtrl>;

  override ctor_b(): void {
    super.ctor_b();
    this.made = {};
    this.addOperMap(this.made);
    for (const name of (this.constructor as typeof RedMgr).registrations().keys()) {
      const counter = Object.assign(Reflect.get(this, name) as RedCtrl, { mgr: this });
      if (name.startsWith(COUNTER)) Reflect.set(this, ke.instanceName(name.slice(COUNTER.length)), counter);
    }
  }

  createCtrl<Counter extends RedCtrl>(Class: new () => Counter, init?: (counter: Counter) => void): Counter {
    const counter = Object.assign(new Class(), { mgr: this });
    this.made[Object.keys(this.made).length] = counter;
    init?.(counter);
    ke.__doGMgrBound(counter, this.gMgr);
    return counter;
  }
}
