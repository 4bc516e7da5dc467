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

/** The message dialogs over all screens. */
export const msgDlgMgr = {
  /** Returning true keeps a new message from being shown. */
  interceptor: (_msg: Msg, _open: readonly MsgDlg[]): boolean => false,
};

export function installMessages(): void {
  MSG.setInterceptor((msg) => msgDlgMgr.interceptor(msg, openDialogs()));
}

/** Base of all message dialogs; each kind declares the parameters it needs. */
export abstract class MsgDlg<Given extends object = object> implements Dialog {
  readonly hashCode = ++dialogs;
  readonly msg: Msg;
  /** The table row of the message's code, with its title and buttons. */
  readonly content?: MessageRow;
  private isAnswered = false;
  private window?: object;

  constructor(msg: Msg) {
    this.msg = msg;
    this.content = msg.code === undefined ? undefined : D.get<MessageRow>('c_msgCode', msg.code);
    this.ctor_b();
  }

  /** Questions close at the end of the login; the message that explains the end stays. */
  get outlivesLogin(): boolean {
    return false;
  }
  /** The dialog's parameters, given beside its name or inside the message. */
  protected get given(): Given {
    return { ...this.msg, ...this.msg.param } as unknown as Given;
  }

  ctor_b(): void {}
  abstract _render(): ReactNode;

  show(): void {
    this.window = openWindows().at(-1);
    open.setData({ list: [...openDialogs(), this] });
  }
  /** A dialog whose window has closed is shown over the screens instead. */
  isIn(window?: object): boolean {
    return (this.window && openWindows().includes(this.window) ? this.window : undefined) === window;
  }
  /** Closes the dialog without an answer; further calls do nothing. */
  close(): void {
    open.setData({ list: openDialogs().filter((dialog) => dialog !== this) });
  }
  doOk(...args: unknown[]): void {
    this.answerOnce(() => MSG.runOk(this.msg, ...args));
  }
  doCancel(...args: unknown[]): void {
    this.answerOnce(() => MSG.runCancel(this.msg, ...args));
  }
  /** A quick second press must not answer again. */
  private answerOnce(tell: () => void): void {
    if (this.isAnswered) return;
    this.isAnswered = true;
    tell();
    this.close();
  }

  // For code outside this repository

  static create<Shown extends MsgDlg>(this: new (msg: Msg) => Shown, msg: Msg): Shown {
    return new this(msg);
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
  // If a message fails to render, another message about it would fail as well.
  return here.map((dialog) => (
    <Boundary key={dialog.hashCode} onFault={() => dialog.close()}>
      <Shown dialog={dialog} />
    </Boundary>
  ));
}
