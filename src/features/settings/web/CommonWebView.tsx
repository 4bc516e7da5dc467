import { type ReactNode, useEffect, useRef } from 'react';
import { G, ke } from '../../../framework';
import { ScrollView, screen, Text, useHear, View } from '../../../framework/rx';
import { du, getBottomSpace, getStatusBarHeight, NavHeader } from '../../../ui';
import { DANGER, DANGER_BACKGROUND, GREY_550, GREY_900 } from '../../../ui/colours';
import { floatingRoomSwitch } from '../../../ui/community/floatingRoom';
import type { ScreenProps } from '../../../ui/screen';
import { hostOf, pageAddress } from '../../../ui/web/addresses';
import { Reachable } from '../../../ui/web/Reachable';
import { WebFrame } from '../../../ui/web/WebFrame';
import type { WebPage } from '../../../ui/webPage';
import { doActivity } from './activity';

interface Params {
  url?: string;
  title?: string;
  /** Content to show instead of an address. */
  html?: string;
  headers?: Readonly<Record<string, string>>;
  /** "fromSdk" closes the page when the user returns from another app, or when purchased goods have arrived. */
  tip?: string;
  /** Raises an event when the page is closed. */
  isNeedEmit?: boolean;
  /** The page has its own header and fills the screen. */
  isNewActivity?: boolean;
  /** The address was written by another user. */
  isUserLink?: boolean;
}

const FRESH = { 'Cache-Control': 'no-cache' };

/** Shows a web page. */
export default function CommonWebView({ route: { params }, navigation }: ScreenProps<Params>): ReactNode {
  const { title = '', html, isNewActivity, isUserLink, tip } = params;
  const host = isUserLink ? hostOf(pageAddress(params.url) ?? '') : '';
  const leave = (): void => {
    if (tip === 'fromSdk') navigation.goBack();
  };
  useHear({ GO_BACK: leave, ON_SEND_GOODS_ITEMS: leave });
  useEffect(
    () => () => {
      if (tip === 'fromSdk') ke.send('SDK_PAGE_CLOSED');
    },
    [tip],
  );
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      {!isNewActivity && <NavHeader navigation={navigation} center={host || title} right="" />}
      {!!host && <Text style={WARNING}>{G.LANG.page_from_elsewhere}</Text>}
      {html === undefined ? <Page {...params} navigation={navigation} /> : <Article title={title} html={html} />}
    </View>
  );
}

function Page(params: Params & Pick<ScreenProps, 'navigation'>): ReactNode {
  const { url = '', title, headers = FRESH, isNeedEmit, isNewActivity, isUserLink, navigation } = params;
  const page = useRef<WebPage>(null);
  const address = pageAddress(url);
  useEffect(() => {
    if (url.includes('currentRoomId')) floatingRoomSwitch.show();
    return () => {
      if (isNeedEmit) ke.send('OPEN_AGREEMENT');
    };
  }, [url, isNeedEmit]);
  G.usePageFocus(() => page.current?.sdk.run(ke.RTH.RUN.updateInfo));
  if (!address) return <Text style={NOTHING}>{G.LANG.net_weak_retry}</Text>;
  const connect = () => {
    if (!isUserLink) doActivity(page.current);
    page.current?.wvRef.postMessage('kesuRn');
  };
  return (
    <Reachable navigation={isNewActivity ? navigation : undefined}>
      {(onError) => (
        <View style={{ flex: 1, paddingTop: isNewActivity ? getStatusBarHeight() : 0 }}>
          <WebFrame
            ref={page}
            url={address}
            title={title}
            headers={headers}
            isForeign={isUserLink}
            hasOwnHeader={isNewActivity}
            onLoad={connect}
            onError={onError}
          />
        </View>
      )}
    </Reachable>
  );
}

const MARGIN = du(32);

const Article = ({ title, html }: { title: string; html: string }): ReactNode => (
  <ScrollView contentContainerStyle={{ padding: MARGIN, paddingBottom: MARGIN + getBottomSpace() }}>
    {!!title && (
      <Text
        role="heading"
        style={{ fontSize: 20, lineHeight: 28, fontWeight: 'bold', color: GREY_900, marginBottom: MARGIN }}
      >
        {title}
      </Text>
    )}
    <G.HtmlView
      html={html}
      contentWidth={screen.width - 2 * MARGIN}
      baseStyle={{ fontSize: du(30), lineHeight: du(45) }}
    />
  </ScrollView>
);
const WARNING = {
  paddingVertical: du(12),
  paddingHorizontal: du(32),
  fontSize: du(26),
  color: DANGER,
  backgroundColor: DANGER_BACKGROUND,
  textAlign: 'center',
} as const;
const NOTHING = { padding: du(64), fontSize: du(28), color: GREY_550, textAlign: 'center' } as const;
