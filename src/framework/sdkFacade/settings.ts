import { PROJ } from '../core';

declare module '../core/PROJ' {
  interface ProjectValues {
    /** Another program drives the SDK. */
    takeOver: boolean;
    /** Attempts of the gateway login in all. */
    loginRetryCount: number;
    sdk_env: string;
  }
}

/** Lets the project's configuration speak about this layer. */
export function declareSettings(): void {
  PROJ.genBGs('takeOver');
  PROJ.genVGs('loginRetryCount');
  PROJ.genVGs('sdk_env');
}
