import { CFG_ID } from '../../data/messages';
import { G, ke } from '../../framework';

/** The server can't process this file, so retrying is pointless. */
export const isUnusableFile = (error: unknown): boolean =>
  ke.OBJ.getValue(error, 'status') === CFG_ID.c_msgCode.FORMAT_NOT_SUPPORTED;

/** Tells the user why an upload has failed. */
export function showUploadFailure(error: unknown, otherwise: string = G.LANG.update_fail): void {
  ke.quietly(error);
  ke.MSG.show(isUnusableFile(error) ? CFG_ID.c_msgCode.FORMAT_NOT_SUPPORTED : otherwise);
}
