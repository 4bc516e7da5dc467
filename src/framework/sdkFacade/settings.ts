import { PROJ } from '../core';

declare module '../core/PROJ' {
  interface ProjectValues {
    /** Another program drives the SDK. */
    takeOver: boolean;
    /** Attempts of the gateway login in all. */
    loginRetryCount: number;
    sdk_env: string;
    /** What the stand-in for the platform offers, has switched on, and says of itself. */
    sdk_has: Record<string, unknown>;
    sdk_opened: Record<string, unknown>;
    sdk_gameArea: string;
    sdk_appInfo: Record<string, unknown>;
    /** An account that it makes by itself. */
    autoacc: string;
    /** What the address that opened the app says, such as who has sent it. */
    srcUrlParam: { inviter?: Record<string, unknown> };
  }
}

const KEYS = [
  'loginRetryCount',
  'sdk_env',
  'sdk_has',
  'sdk_opened',
  'sdk_gameArea',
  'sdk_appInfo',
  'autoacc',
  'srcUrlParam',
] as const;

/** Lets the project's configuration speak about this layer. */
export function declareSettings(): void {
  PROJ.genBGs('takeOver');
  for (const key of KEYS) PROJ.genVGs(key);
}
