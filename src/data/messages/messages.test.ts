/*
 * Guards the table of messages against slips in its data, and checks which message a failed
 * request leads to. The checks run over whole tables and compare the list of offenders with an
 * empty one, so a failure shows the rows concerned.
 */
import { expect, it } from 'vitest';
import { ke } from '../../framework';
import { fillG } from '../../framework/testing';
import { setTextLanguage } from '../lang/wording';
import { registerTables } from '../tables';
import { CFG_ID, MESSAGE_TABLE } from '.';
import { messageFor } from './errors';
import { MESSAGES } from './table';

/**
 * Read on loading, before a test switches to Chinese, so the check of the dialogs sees the initial
 * wording.
 */
const rows = Object.values(MESSAGE_TABLE.rows);
/** Dialog types by the columns that they need besides the text. */
const ONE_BUTTON = [4, 5, 14, 23];
const TWO_BUTTONS = [2, 3, 16];

it('gives every message its own name', () => {
  const names = Object.values(MESSAGES).flatMap(([name]) => name || []);
  // Of two equal names, `codesByName` would keep only the later code.
  expect(names.filter((name, at) => names.indexOf(name) < at)).toEqual([]);
  expect(CFG_ID.c_msgCode.GAME_CHAT_PROHIBIT).toBe(4136);
});

it('contains everything that each dialog shows', () => {
  // A line break must be a real one, not a backslash with an n, and each "$" must open a
  // placeholder such as `${num}`.
  expect(rows.filter(({ text }) => !text || text.includes('\\n') || /\$(?!\{\w+\})/.test(text))).toEqual([]);
  const lacking = rows.filter(({ type = 1, btn_ok, btn_cancel, title, subText }) => {
    if (TWO_BUTTONS.includes(type)) return !btn_ok || !btn_cancel;
    if (ONE_BUTTON.includes(type)) return !btn_ok || (type === 5 && !(title && subText));
    // A type in neither list must be 1, which needs only its text.
    return type !== 1;
  });
  expect(lacking).toEqual([]);
});

it('speaks Chinese to Chinese users', () => {
  setTextLanguage('zh');
  const words = Object.values(MESSAGE_TABLE.rows).flatMap(({ id: _id, type: _type, ...texts }) => Object.values(texts));
  // Three Latin letters in a row without any Chinese sign count as untranslated; shorter words
  // like "OK" pass.
  expect(words.filter((text) => /[a-z]{3}/i.test(text) && !/[\u4e00-\u9fff]/.test(text))).toEqual([]);
});

it("blames the phone's network only while it is off, and the way to the server only without an answer", () => {
  // `messageFor` looks its rows up through `ke.D`, which needs the tables registered.
  registerTables();
  const { NEED_LOGIN, NETWORK_DISCONNECTED_1, SERVER_NOT_REACHED, SERVER_ERROR } = CFG_ID.c_msgCode;
  const shown = [true, false].map((isConnected) => {
    fillG({ NetInfoUtil: { state: { isConnected } } });
    return [NEED_LOGIN, ke.NO_ANSWER, 12345].map((code) => messageFor(code)?.id);
  });
  expect(shown).toEqual([
    [NEED_LOGIN, SERVER_NOT_REACHED, SERVER_ERROR],
    [NEED_LOGIN, NETWORK_DISCONNECTED_1, SERVER_ERROR],
  ]);
});
