import { type AnyHandler, call } from './call';
import { STR } from './STR';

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

/** What a factory makes of a message. */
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
/** Decides on a message before its dialog is made; dialogs start timers when they are. */
let refuse = (_msg: Msg): boolean => false;

const isPlain = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);
const isCode = (subject: number | string): boolean => typeof subject === 'number' || /^-?\d+$/.test(subject);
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
  // Rules that go by the code hold for codes without a text of their own as well.
  if (msg.code === undefined && isCode(subject)) msg.code = Number(subject);
  return msg;
}

/** The one way to tell the user something: by code, by text, or by the name of a dialog. */
export const MSG = {
  show(subject?: Subject | null, ...rest: unknown[]): { close(): void } {
    if (subject === undefined || subject === null || subject === '') return NOTHING;
    // An error as servers send it counts as its code.
    const isFailure = isPlain(subject) && subject.type === undefined && subject.code !== undefined;
    const msg = isFailure ? toMsg(subject.code as number | string, [subject.param, ...rest]) : toMsg(subject, rest);
    if (refuse(msg)) return NOTHING;
    const factory = factories.get(String(msg.type ?? defaultType)) ?? factories.get(String(defaultType));
    if (!factory) return NOTHING;
    const dialog = factory(msg);
    dialog.show();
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
