import { G, ke } from '../../framework';

/** The server can't do anything with the file itself: another try would end the same way. */
export const isUnfit = (error: unknown): boolean =>
  ke.OBJ.getValue(error, 'status') === G.CFG_ID.c_msgCode.FORMAT_NOT_SUPPORTED;

/** Says why a file has not reached the server. */
export function tellUploadFailure(error: unknown, otherwise: string = G.LANG.update_fail): void {
  ke.quietly(error);
  ke.MSG.show(isUnfit(error) ? G.CFG_ID.c_msgCode.FORMAT_NOT_SUPPORTED : otherwise);
}
