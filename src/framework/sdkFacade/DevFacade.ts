/*
 * Hands its base class one `DevSdk`, made at the first request and then kept, and destroys that
 * one's emitter in `dtor_b`.
 */
import { DevSdk } from './DevSdk';
import { type Platform, Sdk } from './Sdk';

/** The facade for developing without the publishing platform. */
export class DevFacade extends Sdk {
  static override __className = 'ke.SDK.Sdk_dev';
  private platform?: DevSdk;

  override _getMD(): Platform {
    this.platform ??= new DevSdk(this);
    return this.platform;
  }
  override dtor_b(): void {
    super.dtor_b();
    this.platform?.emitter.destroy();
  }
}
