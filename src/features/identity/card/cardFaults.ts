import { checkNameIsFormat } from '../gates/rules';

const ID_LENGTH = 18;

/** The name of the error text for an invalid name or number; undefined if both can be sent. */
export function faultOf(name?: string | null, number?: string | null) {
  if (!name) return 'fill_in_name';
  if (!checkNameIsFormat(name)) return 'Incorrect_name_format';
  // An emptied field contains an empty text, which has the wrong length; a cleared one contains null.
  if (number === undefined || number === null) return 'enter_identity_number_1';
  if (number.length !== ID_LENGTH) return 'input_error_identity_number';
  if (!/^\d{17}[\dXx]$/.test(number)) return 'identity_number_limit';
  return undefined;
}
