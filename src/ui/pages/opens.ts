import type { Opening, ScreenName } from '../../app/screens';
import { G } from '../../framework';

/** A handler for buttons that opens a screen. */
export const opens =
  <Name extends ScreenName>(name: Name, ...options: Opening<Name>) =>
  (): void =>
    G.moduleMgr.push(name, ...options);
