/*
 * Runs the bridge from both ends within one process: a second `MsgBridge` plays the page, and a
 * Node context runs the injected scripts. The answers are expected without waiting, so the whole
 * exchange has to be synchronous.
 */
import { runInNewContext } from 'node:vm';
import { expect, it } from 'vitest';
import { MsgBridge } from '../core';
import { RUN, Sdk } from '.';

it('passes any text to the page and back, and ignores other frames', () => {
  const sdk = new Sdk();
  const failures: unknown[] = [];
  sdk.run(RUN.report, {}, (error) => failures.push(error));
  expect(failures).toMatchObject([{ code: 'no_page' }]);

  const pageWindow = {};
  const page = new MsgBridge();
  page.registerSender('*', '*', (_type, _name, message) => sdk.receive(JSON.stringify(message), pageWindow));
  page.onRequest(RUN.updateInfo, (_name, { data }, reply) => reply(null, data));
  sdk.setWebView({
    injectJavaScript: (script) => runInNewContext(script, { ke: { HTR: { sdk: { msgBridge: page } } } }),
    contentWindow: pageWindow,
  });
  // Quotes, a comment mark, line breaks and a closing tag would each end or alter a script that
  // contained them unescaped.
  const text = `"'); alert(1) //\\ \n\u2028</script>\${x}`;
  const answers: unknown[] = [];
  sdk.run(RUN.updateInfo, text, (_error, result) => answers.push(result));
  expect(answers).toEqual([text]);

  const asked: unknown[] = [];
  sdk.msgBridge.onRequest(RUN.doTask, (_name, { data }, reply) => {
    asked.push(data);
    reply();
  });
  // The new object isn't `pageWindow`, so `receive` drops this request.
  sdk.receive({ type: 'request', event: RUN.doTask, uk: '1', data: 'forged' }, {});
  page.request(RUN.doTask, 'own');
  expect(asked).toEqual(['own']);
});
