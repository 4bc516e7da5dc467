import { PROJ } from '../core';

declare module '../core/PROJ' {
  interface ProjectValues {
    /** Another program controls the SDK. */
    takeOver: boolean;
    /** Maximum number of attempts of the gateway login. */
    loginRetryCount: number;
    sdk_env: string;
    /** The simulated platform's operations, switches and own data. */
    sdk_has: Record<string, unknown>;
    sdk_opened: Record<string, unknown>;
    sdk_gameArea: string;
    sdk_appInfo: Record<string, unknown>;
    /** The name of an account that is created automatically. */
    autoacc: string;
    /** Parameters of the address that opened the app, such as who sent the invitation. */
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

/** Allows the project's configuration to change these settings. */
export function declareSettings(): void {
  PROJ.genBGs('takeOver');
  for (const key of KEYS) PROJ.genVGs(key);
}
