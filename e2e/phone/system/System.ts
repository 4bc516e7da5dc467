/*
 * Wires together the parts of one simulated phone's system. The same foreground goes to each of
 * them that can cover or leave the app, so a question, a login and a phone call all act on one
 * state. The constructor does all the work, and its order counts: later parts take earlier ones as
 * arguments, and the table of abilities is gathered from them at the end.
 */
import { createAbilities, type Offered } from '../application/abilities';
import { createRequests, type Requests } from '../application/requests';
import type { Foreground } from '../Foreground';
import type { Memory } from '../Memory';
import { Clipboard } from './Clipboard';
import { Films } from './Films';
import { Identity } from './Identity';
import { Links } from './Links';
import { Microphone } from './Microphone';
import { Permissions } from './Permissions';
import { Providers, providersOf } from './Providers';

export interface Phone {
  isIOS: boolean;
  /** Of its system. */
  version: number;
  /** Of the application. */
  packageName: string;
  /** The application is the one for China. */
  isChina: boolean;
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
  readonly providers: Providers;
  readonly identity: Identity;
  readonly films: Films;
  readonly requests: Requests;
  readonly abilities: Offered;
  constructor(phone: Phone) {
    const { isIOS, isChina, memory, foreground } = phone;
    // Comes first because the microphone, the identity, the requests and the abilities get this
    // very object: an answer given to one counts for all.
    this.permissions = new Permissions(isIOS, memory.permissions, foreground);
    this.links = new Links(isIOS, foreground, () => this.permissions.openSettings());
    this.clipboard = new Clipboard(isIOS, foreground);
    this.microphone = new Microphone(isIOS, memory, this.permissions, foreground);
    this.providers = new Providers(providersOf(isIOS, isChina), foreground);
    this.identity = new Identity(isIOS, this.permissions, foreground);
    this.films = new Films(isIOS, foreground);
    this.requests = createRequests(phone, this.permissions);
    // Later entries replace earlier ones with the same key, so the spread has to stay on top.
    this.abilities = {
      ...createAbilities(isIOS, this.permissions, this.links),
      login: this.providers.ability,
      reward_video: this.films.ability,
      ...(isChina && this.identity.abilities),
    };
  }
}
