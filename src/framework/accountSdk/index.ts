import { Sdk } from './Sdk';

export { Sdk } from './Sdk';
export { $clientInfo, $oneClickLoginCfg, $payCfg, ERR_CODE, RET_CODE, session } from './state';
export { TOOL } from './tool';

/** The one account SDK of the app. Making it touches nothing outside. */
export const sdk = new Sdk();
