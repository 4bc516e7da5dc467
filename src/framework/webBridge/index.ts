import { type Answer, type BridgeMessage, Emitter, MsgBridge } from '../core';

export * from './tables';

export interface WebView {
  injectJavaScript(script: string): void;
  /** The page's window, where the web view is an iframe. */
  contentWindow?: unknown;
}

/** Exchanges requests with the page in a web view, in both directions. */
export class Sdk extends Emitter {
  static override __className = 'ke.RTH.Sdk';
  msgBridge!: MsgBridge;
  private view?: WebView;

  override ctor_b(): void {
    super.ctor_b();
    this.msgBridge = new MsgBridge();
    this.msgBridge.registerSender('*', '*', (_type, name, message) => {
      if (this.view)
        this.view.injectJavaScript(`globalThis.ke?.HTR?.sdk.msgBridge.receive(${JSON.stringify(message)})`);
      else this.msgBridge.receive({ uk: message.uk, err: { code: 'no_page', msg: `No page takes "${name}"` } });
    });
  }

  setWebView(view?: WebView): void {
    this.view = view;
  }
  run(name: string, data?: unknown, done?: Answer): void {
    this.msgBridge.request(name, data, done);
  }
  /** Handles a message from the page; messages from other frames are ignored. */
  receive(message: BridgeMessage | string, from?: unknown): void {
    if (from === this.view?.contentWindow) this.msgBridge.receive(message);
  }
  hello(): void {}
}
