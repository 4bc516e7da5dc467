import { send } from './bus';
import { type AnyHandler, call } from './call';
import { isAnswerMuted } from './origin';
import { STR } from './STR';
import { mayOpen } from './waiting';

export interface Msg {
  code?: number | string;
  msg: string;
  type?: number | string;
  param?: Record<string, unknown>;
  args: unknown[];
  onOk?: AnyHandler;
  onCancel?: AnyHandler;
  getDisplayMsg(): string;
}

/** The dialog that a factory creates for a message. */
export interface Dialog {
  msg: Msg;
  show(): void;
  close(): void;
}

export type Subject = number | string | { type?: number | string; code?: number | string; [field: string]: unknown };
type Factory = (msg: Msg) => Dialog;
type Translation = Partial<Omit<Msg, 'args'>>;

const factories = new Map<string, Factory>();
let defaultType: number | string = 1;
let translate = (subject: number | string): Translation => ({ msg: String(subject) });
/** Filters messages before their dialog is created, since dialogs start timers at creation. */
let refuse = (_msg: Msg): boolean => false;

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isCode = (subject: number | string): boolean => typeof subject === 'number' || /^-?\d+$/.test(subject);
/** Short notes, which disappear by themselves. */
const NOTES: readonly unknown[] = [1, 'Notice', 'Toast_Loading', 'LevelUp'];
/** Unlike a question, a statement reaches the user on any page, such as why a request has failed. */
const isQuestion = ({ type = 1, onOk, onCancel }: Msg): boolean =>
  !NOTES.includes(type) && (typeof type === 'string' || !!(onOk ?? onCancel));
const NOTHING = { close(): void {} };

function toMsg(subject: Subject, rest: readonly unknown[]): Msg {
  const handlers = rest.filter((item): item is AnyHandler => typeof item === 'function');
  const [onOk, onCancel] = handlers;
  const msg: Msg = {
    msg: '',
    param: rest.find(isPlain),
    args: [...rest],
    onOk,
    onCancel,
    getDisplayMsg() {
      return STR.placeholder(this.msg, this.param);
    },
  };
  if (isPlain(subject)) return Object.assign(msg, subject);
  Object.assign(msg, translate(subject));
  // Rules by code also apply to codes that have no text of their own.
  if (msg.code === undefined && isCode(subject)) msg.code = Number(subject);
  return msg;
}

/** The only way to show the user a message: by code, by text, or by the name of a dialog. */
export const MSG = {
  show(subject?: Subject | null, ...rest: unknown[]): { close(): void } {
    if (subject === undefined || subject === null || subject === '' || isAnswerMuted()) return NOTHING;
    // An error object from a server counts as its code.
    const isFailure = isPlain(subject) && subject.type === undefined && subject.code !== undefined;
    const msg = isFailure ? toMsg(subject.code as number | string, [subject.param, ...rest]) : toMsg(subject, rest);
    if (isQuestion(msg) && !mayOpen(String(msg.type ?? msg.msg))) return NOTHING;
    if (refuse(msg)) return NOTHING;
    const factory = factories.get(String(msg.type ?? defaultType)) ?? factories.get(String(defaultType));
    if (!factory) return NOTHING;
    const dialog = factory(msg);
    dialog.show();
    send('MESSAGE_SHOWN', { code: msg.code });
    return dialog;
  },
  register(type: number | string, factory: Factory): void {
    factories.set(String(type), factory);
  },
  setDefaultType(type: number | string): void {
    defaultType = type;
  },
  onTranslate(translator: (subject: number | string) => Translation): void {
    translate = translator;
  },
  setInterceptor(interceptor: (msg: Msg) => boolean): void {
    refuse = interceptor;
  },
  runOk: (msg: Msg, ...args: unknown[]): unknown => call(msg.onOk, args),
  runCancel: (msg: Msg, ...args: unknown[]): unknown => call(msg.onCancel, args),
};
