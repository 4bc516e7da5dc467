import { G, ke } from '../framework';

/** An upload that fails brings the server's reply as a text. */
function refusalOf(error: unknown): unknown {
  try {
    return ke.OBJ.getValue(JSON.parse(String(ke.OBJ.getValue(error, 'data'))), 'msg.code');
  } catch {
    return undefined;
  }
}

/** Says why a picture has not reached the server. */
export function tellUploadFailure(error: unknown): void {
  const { FORMAT_NOT_SUPPORTED } = G.CFG_ID.c_msgCode;
  const isFormat = Number(refusalOf(error)) === Number(FORMAT_NOT_SUPPORTED);
  ke.MSG.show(isFormat ? FORMAT_NOT_SUPPORTED : G.LANG.update_fail);
}
