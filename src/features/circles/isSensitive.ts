import { CFG_ID } from '../../data/messages';
import { verifySensitiveWord } from '../../model/rest/services';

const CLEAN = 1;
const { SENSITIVE_WORD } = CFG_ID.c_msgCode;

/** Whether the community refuses a text for its words; undefined if the server couldn't tell. */
export async function isSensitive(text: string): Promise<boolean | undefined> {
  const { status, msg } = await verifySensitiveWord(text);
  return status === CLEAN ? false : msg?.code === SENSITIVE_WORD || undefined;
}
