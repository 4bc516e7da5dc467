import { ke } from '../../../framework';

/** Handles a message from a page. */
export function handlePageMessage(miniApp: ke.MA.MiniApp, text: unknown): void {
  const message = ke.fromJson(text);
  if (!Array.isArray(message) || !message[1]) return;
  const [channel, content] = message;
  if (channel === 'kema.LOG') miniApp.doLog(content);
  else if (channel === 'kema') miniApp.receive(content);
}

/** Handles an event of the game runtime. Older games request the start through a separate event. */
export function handleRuntimeEvent(miniApp: ke.MA.MiniApp, name: string, payload: unknown): void {
  switch (name) {
    case 'onEgretError':
      return miniApp._onLoadEnd();
    case 'onEgretJsError':
      return miniApp.emit(ke.MA.MiniApp.ON_JS_ERROR, payload);
    case 'LOG':
      return miniApp.doLog(payload);
    case 'kema.J2N':
      return miniApp.receive(payload as string);
    case 'J2N': {
      const message = ke.fromJson<{ event?: string }>(payload);
      if (message?.event === 'doJsReady') miniApp.receive({ ...message, type: 'request' }, { reverseEvent: 'N2J' });
    }
  }
}

const CONSOLE_LEVELS = ['debug', 'log', 'info', 'warn'];

/** The script that passes the configuration to a page after it has loaded in a web view. */
export function startScript({ cfg, infoMap, data }: ke.MA.MiniApp): string {
  const { logLvl = 0, keConsoleEnabled, apiHasMap = {}, apiOpenedMap = {} } = cfg;
  const { platformScript } = ke.MA.MiniApp;
  const say = (name: string, value: object): string => `kema.${name}(${JSON.stringify(value)});`;
  return [
    data.vConsole && `${data.vConsole}\n;window.vConsole = new VConsole();`,
    ...CONSOLE_LEVELS.slice(0, logLvl).map((level) => `console.${level} = function () {};`),
    'window.__kemawebviewmode__ = true;',
    keConsoleEnabled && 'window.__keconsoleenabled__ = true;',
    platformScript && [
      platformScript,
      say('setHasMap', apiHasMap),
      say('setOpenedMap', apiOpenedMap),
      say('setInfoMap', infoMap),
      'if (kema.__init) kema.__init();',
    ],
  ]
    .flat()
    .filter(Boolean)
    .join('\n');
}
