import { G, ke } from '../../../framework';
import type { HostEvents } from '../../../host/events';
import type { AnsweredWith, AskedWith, HostRequest } from '../../../host/requests';
import { isAllowed } from './allowed';
import { type HostEvent, handleHostEvent } from './hostEvents';

/** The splash screen fades out over the first screen. */
const CLOSE_DELAY_IOS_MS = 800;

/** Exchanges the app's own messages with the native side. */
export class NativeUtil {
  /** Whether the splash screen has been closed. */
  static isClose = false;

  /** Drops events that hosts of this platform don't support, so that older hosts never get them. */
  static callNative<Name extends HostRequest>(event: Name, data?: AskedWith<Name>): void {
    if (!isAllowed(event)) return;
    ke.host()
      .request(event, data)
      .catch((error: unknown) => G.log.info(`The host has refused "${event}"`, error));
  }

  static findEvent<Name extends HostRequest>(name: Name): Promise<AnsweredWith<Name>> {
    return ke.host().request(name);
  }

  static addListener(event: keyof HostEvents, handler: (message: HostEvent) => void): { remove(): void } {
    const remove = ke.host().on(event, (message) => handler(message as HostEvent));
    return { remove };
  }

  static listenCallRn(): void {
    NativeUtil.addListener('callRn', handleHostEvent);
  }
  static listenCallRnInHome(): void {
    NativeUtil.addListener('callRnInHome', ({ event }) => {
      if (event === 'afterPermission') ke.send('ToLoginPhonePage');
    });
  }

  static inputResize(resize: number): void {
    NativeUtil.callNative('softInputResize', { resize });
  }

  static closePage(): void {
    if (NativeUtil.isClose) return;
    ke.setTimeout(
      () => {
        NativeUtil.callNative('closeStartPage');
        NativeUtil.callNative('rnLoadSuccess');
        NativeUtil.isClose = true;
      },
      ke.SYS.isIOS ? CLOSE_DELAY_IOS_MS : 0,
    );
  }

  // For code outside this repository

  static messageBadge(): void {
    NativeUtil.callNative('messageBadge');
  }
}
