import { G } from '../../../framework';

const ID_LENGTH = 18;

/** Name of the text that says what is wrong with a typed name and number; nothing when the server may look at them. */
export function faultOf(name?: string | null, number?: string | null) {
  if (!name) return 'fill_in_name';
  if (!G.checkNameIsFormat(name)) return 'Incorrect_name_format';
  // An emptied field is a text of the wrong length, a cleared one has no text.
  if (number === undefined || number === null) return 'enter_identity_number_1';
  if (number.length !== ID_LENGTH) return 'input_error_identity_number';
  if (!/^\d{17}[\dXx]$/.test(number)) return 'identity_number_limit';
  return undefined;
}
