import { createAbilities, type Offered } from '../application/abilities';
import { createRequests, type Requests } from '../application/requests';
import type { Foreground } from '../Foreground';
import type { Memory } from '../Memory';
import { Clipboard } from './Clipboard';
import { Links } from './Links';
import { Microphone } from './Microphone';
import { Permissions } from './Permissions';

export interface Phone {
  isIOS: boolean;
  memory: Memory;
  foreground: Foreground;
  emit(event: string, news: object): void;
  /** Receives the number on the app's icon. */
  showBadge(unread: number): void;
}

/** What the phone's system and its user let the app do, and the ways out of the app. */
export class System {
  readonly permissions: Permissions;
  readonly links: Links;
  readonly clipboard: Clipboard;
  readonly microphone: Microphone;
  readonly requests: Requests;
  readonly abilities: Offered;
  constructor(phone: Phone) {
    const { isIOS, memory, foreground } = phone;
    this.permissions = new Permissions(isIOS, memory.permissions, foreground);
    this.links = new Links(isIOS, foreground, () => this.permissions.openSettings());
    this.clipboard = new Clipboard(isIOS, foreground);
    this.microphone = new Microphone(isIOS, memory, this.permissions, foreground);
    this.requests = createRequests(phone, this.permissions);
    this.abilities = createAbilities(isIOS, this.permissions);
  }
}
