import { type ReactNode, useEffect, useMemo, useRef } from 'react';
import { G, type ke } from '../../../framework';
import { screen, TextInput, useData, View } from '../../../framework/rx';
import { ButtonShell, du, getBottomSpace } from '../../../ui';
import { GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { AboveKeyboard } from '../../../ui/kit/AboveKeyboard';
import { fill } from '../../../ui/layout';
import { WebFrame } from '../../../ui/web/WebFrame';
import type { WebPage } from '../../../ui/webPage';
import { handlePageMessage, handleRuntimeEvent, startScript } from './messages';
import { RuntimeView } from './RuntimeView';

interface Props {
  miniApp: ke.MA.MiniApp;
}

/** A mini-app's page with its loading cover, and the text field that pages can open. */
export function MiniAppView({ miniApp, cover }: Props & { cover?: ReactNode }): ReactNode {
  useData(miniApp, ['closed', 'url', 'contentViewEnabled']);
  const { closed, url, contentViewEnabled } = miniApp.data;
  if (closed) return null;
  const Content = miniApp.mode === 'EgretRuntime' ? RuntimeContent : WebContent;
  return (
    // Phones create this view only with an order of its own; else the cover would lie above the app's own controls.
    <View style={{ flex: 1, zIndex: 0 }}>
      {!!url && contentViewEnabled && <Content miniApp={miniApp} url={url} />}
      {cover ?? <PlainCover miniApp={miniApp} />}
      <TextBar input={miniApp.input} />
    </View>
  );
}

function PlainCover({ miniApp }: Props): ReactNode {
  useData(miniApp, ['loading']);
  return miniApp.data.loading ? <View style={[fill, { backgroundColor: '#fff6db' }]} /> : null;
}

function WebContent({ miniApp, url }: Props & { url: string }): ReactNode {
  const page = useRef<WebPage>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page that is opened needs a new script.
  const script = useMemo(() => startScript(miniApp), [miniApp, url]);
  useEffect(() => {
    miniApp._onLoadStart();
    miniApp.setMsgSender((message) => {
      if (!page.current) throw new Error('The page is gone');
      page.current.call('kema.ntBridge.receive', message);
    });
  }, [miniApp]);
  return (
    <WebFrame
      ref={page}
      url={url}
      title={miniApp.appId}
      isTalking
      startScript={script}
      onMessage={(text) => handlePageMessage(miniApp, text)}
      onLoad={() => miniApp._onLoadEnd()}
      onEnd={() => miniApp.emit('MINI_RESTART')}
      onError={(error) => miniApp._onError(error)}
    />
  );
}

function RuntimeContent({ miniApp, url }: Props & { url: string }): ReactNode {
  const { width = screen.width, height = screen.height, preloadPath = null, cfg } = miniApp;
  return (
    <RuntimeView
      url={url}
      width={width}
      height={height}
      preloadPath={preloadPath}
      showFPS={!!cfg.showFPS}
      onReady={(send) =>
        miniApp.setMsgSender((message, options) => {
          const { reverseEvent = 'kema.N2J' } = (options ?? {}) as { reverseEvent?: string };
          send(reverseEvent, JSON.stringify(message));
        })
      }
      onEvent={(name, payload) => handleRuntimeEvent(miniApp, name, payload)}
    />
  );
}

/** The app's text field, for games that draw their own. */
function TextBar({ input }: { input: ke.MA.TextEntry }): ReactNode {
  useData(input, ['inputId', 'text']);
  const { inputId, text } = input.data;
  if (inputId === undefined) return null;
  return (
    <AboveKeyboard style={[fill, { justifyContent: 'flex-end' }]}>
      <ButtonShell aria-label={G.LANG.cancel} onPress={() => input.close()} style={{ flex: 1 }} />
      <View style={BAR}>
        <TextInput
          autoFocus
          value={text}
          onChangeText={(typed: string) => input.type(typed)}
          onFocus={() => input.focus()}
          onBlur={() => input.blur()}
          onSubmitEditing={() => input.close()}
          style={FIELD}
        />
      </View>
    </AboveKeyboard>
  );
}

const BAR = { padding: du(20), paddingBottom: du(20) + getBottomSpace(), backgroundColor: '#FFF' };
const FIELD = {
  height: du(76),
  borderRadius: du(38),
  paddingHorizontal: du(32),
  fontSize: du(30),
  color: GREY_900,
  backgroundColor: LILAC_BACKGROUND,
};
