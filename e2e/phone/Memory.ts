import { randomUUID } from 'node:crypto';
import type { openInMemory } from '../../src/host/testing';
import type { Sale } from './Shop';
import { PICTURES } from './system/album';
import type { Permission, State } from './system/Permissions';

export const pathOf = (uri: string): string => uri.replace('file:///', '');

/** What a phone stores between two runs of the app. */
export class Memory {
  readonly deviceId = `desk-${randomUUID()}`;
  readonly entries: Map<string, string>;
  /** As Base64. */
  readonly files = new Map(Object.entries(PICTURES));
  readonly secrets = new Map<string, string>();
  readonly databases = new Map<string, ReturnType<typeof openInMemory>>();
  /** The user has allowed notices when the app was installed. */
  readonly permissions = new Map<Permission, State>([['notices', 'yes']]);
  readonly sales: Sale[] = [];
  /** Chosen in the app's settings; the next start obeys it. */
  language?: string;
  /** Nothing more can be written. */
  isFull = false;
  constructor(entries: Readonly<Record<string, string>> = {}) {
    this.entries = new Map(Object.entries(entries));
  }
}
