import type { ReactNode } from 'react';
import { D, type Dialog, Emitter, MSG, type Msg } from '../core';
import { Boundary } from './Boundary';
import { useData } from './hooks';
import { openWindows, windows } from './windows';

export interface MessageRow {
  id: number;
  text: string;
  title?: string;
  subText?: string;
  btn_ok?: string;
  btn_cancel?: string;
}

let dialogs = 0;
const open = new Emitter<{ list: readonly MsgDlg[] }>();
open.setData({ list: [] });
const openDialogs = (): readonly MsgDlg[] => open.data.list ?? [];

/** The message dialogs over every screen. */
export const msgDlgMgr = {
  /** True keeps a new message from being shown. */
  interceptor: (_msg: Msg, _open: readonly MsgDlg[]): boolean => false,
};

export function installMessages(): void {
  MSG.setInterceptor((msg) => msgDlgMgr.interceptor(msg, openDialogs()));
}

/** Base of everything that tells the user a message; each kind says what it has to be given. */
export abstract class MsgDlg<Given extends object = object> implements Dialog {
  readonly hashCode = ++dialogs;
  readonly msg: Msg;
  /** The row of the message's code, with its title and buttons. */
  readonly content?: MessageRow;
  private isAnswered = false;
  private window?: object;

  constructor(msg: Msg) {
    this.msg = msg;
    this.content = msg.code === undefined ? undefined : D.get<MessageRow>('c_msgCode', msg.code);
    this.ctor_b();
  }
  static create<Shown extends MsgDlg>(this: new (msg: Msg) => Shown, msg: Msg): Shown {
    return new this(msg);
  }

  /** What somebody was asked ends with their login; what says why it has ended stays. */
  get outlivesLogin(): boolean {
    return false;
  }
  /** Whatever stood beside the name of the dialog, or in the parameters of the message. */
  protected get given(): Given {
    return { ...this.msg, ...this.msg.param } as unknown as Given;
  }

  ctor_b(): void {}
  abstract _render(): ReactNode;

  show(): void {
    this.window = openWindows().at(-1);
    open.setData({ list: [...openDialogs(), this] });
  }
  /** Whose window is gone goes on over the screens. */
  isIn(window?: object): boolean {
    return (this.window && openWindows().includes(this.window) ? this.window : undefined) === window;
  }
  /** Closes without an answer; once is enough. */
  close(): void {
    open.setData({ list: openDialogs().filter((dialog) => dialog !== this) });
  }
  doOk(...args: unknown[]): void {
    this.answerOnce(() => MSG.runOk(this.msg, ...args));
  }
  doCancel(...args: unknown[]): void {
    this.answerOnce(() => MSG.runCancel(this.msg, ...args));
  }
  /** A fast second press finds the dialog answered. */
  private answerOnce(tell: () => void): void {
    if (this.isAnswered) return;
    this.isAnswered = true;
    tell();
    this.close();
  }
}

export function closeDialogsOfLogin(): void {
  for (const dialog of openDialogs()) if (!dialog.outlivesLogin) dialog.close();
}

const Shown = ({ dialog }: { dialog: MsgDlg }): ReactNode => dialog._render();

export function CMsgDlgTray({ window }: { window?: object }): ReactNode {
  useData(open, ['list']);
  useData(windows, ['open']);
  const here = openDialogs().filter((dialog) => dialog.isIn(window));
  // Who could not tell something would not get through with another message about that.
  return here.map((dialog) => (
    <Boundary key={dialog.hashCode} onFault={() => dialog.close()}>
      <Shown dialog={dialog} />
    </Boundary>
  ));
}
