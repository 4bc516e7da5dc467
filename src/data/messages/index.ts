/*
 * Turns the table of messages into two views: codes by name, for the program, and rows by code,
 * for dialogs. The codes are collected once, on first use; the rows are built anew at each access,
 * so they follow a change of language.
 */
import type { ConfigTable } from '../config/table';
import { worded } from '../lang/wording';
import { MESSAGES } from './table';

type Rows = typeof MESSAGES;
/**
 * As a key, `never` drops a message without a name from `Codes`.
 */
type Named<Code extends keyof Rows> = Rows[Code][0] extends '' ? never : Rows[Code][0];
type Codes = { readonly [Code in keyof Rows as Named<Code>]: Code };

const rows = () => Object.entries(MESSAGES) as [string, readonly (string | number)[]][];

function codesByName(): Codes {
  const codes: Record<string, number> = {};
  for (const [code, [name]] of rows()) if (name) codes[name] = Number(code);
  return codes as unknown as Codes;
}
let codes: Codes | undefined;

/** The number of every message by its name: `G.CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT`. */
export const CFG_ID = {
  get c_msgCode(): Codes {
    codes ??= codesByName();
    return codes;
  },
};

export interface MessageRow {
  id: number;
  text: string;
  type?: number;
  title?: string;
  subText?: string;
  btn_ok?: string;
  btn_cancel?: string;
}

/**
 * The order is that of the values behind the name in each row of `MESSAGES`; changing it here
 * alone would mix up the columns.
 */
const COLUMNS = ['type', 'text', 'title', 'btn_ok', 'btn_cancel', 'subText'];

/** The messages in the user's language, as a configuration table; undefined columns are left out. */
export const MESSAGE_TABLE: ConfigTable<MessageRow> = {
  get rows() {
    return Object.fromEntries(
      rows().map(([code, [, ...values]]) => {
        const words = values.map((value) => (typeof value === 'string' ? worded(value) : value));
        const columns = COLUMNS.map((column, index) => [column, words[index]]).filter(([, value]) => value);
        return [code, { ...(Object.fromEntries(columns) as MessageRow), id: Number(code) }];
      }),
    );
  },
};
