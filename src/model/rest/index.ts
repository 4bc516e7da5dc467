export { APIClient } from './APIClient';
export { biCommunity, type ReportedUser } from './biCommunity';
export { API_ERROR_CODE, get, NET_ERROR_CODE, post, sendGetRequest, sendPostRequest } from './client';
export { ImagePathUtil } from './ImagePathUtil';
export { NetInfoUtil } from './NetInfoUtil';
export * as StringUtil from './StringUtil';
export { getSizeFromImgUrl } from './StringUtil';
export { giveUserInfo } from './services/logs';
export * as messageAPI from './services/messages';
export type { UploadRecord, UploadTask } from './uploads';

import { ENUM_SCENE } from './uploads';

/**
 * Wrapped in an object so that callers read `UPLOAD.ENUM_SCENE`. The import above is needed for
 * this, since a re-export alone brings no name into the scope of this module.
 */
export const UPLOAD = { ENUM_SCENE };
