import { md5 } from '@noble/hashes/legacy.js';
import { bytesToHex, utf8ToBytes } from '@noble/hashes/utils.js';

export const MD5 = {
  /** 32 lower-case hex digits of the text's UTF-8 form. */
  encode: (text: string): string => bytesToHex(md5(utf8ToBytes(text))),
};
