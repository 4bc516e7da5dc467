import type { ReactElement } from 'react';
import { ActivityIndicator } from 'react-native';
import { G, ke } from '../../framework';
import { Image, screen, Text, View } from '../../framework/rx';
import { Button } from '../buttons/Button';
import { ButtonShell } from '../buttons/press';
import { VIOLET_TEXT } from '../colours';
import { du, styleValue } from '../design';
import { useBackOnline } from '../device/useBackOnline';
import { Empty } from './Empty';
import { REFUSED } from './leaveToPage';

/** A loading indicator in the middle of an empty list. */
export const Waiting = ({ color = ke.SYS.isIOS ? 'gray' : styleValue.tabActiveFontColor }): ReactElement => (
  <View style={['flex_center', { width: '100%', height: screen.height / 2, marginTop: -20 }]}>
    <ActivityIndicator size="small" color={color} />
  </View>
);

/** Shown below the rows when the next page failed to load; retries as soon as the phone is online again. */
export function LostPage({ retry }: { retry: () => void }): ReactElement {
  useBackOnline(retry);
  return (
    <ButtonShell style={['flex_center', { paddingVertical: 15 }]} onPress={retry}>
      <Text style={{ fontSize: 13, color: VIOLET_TEXT }}>{G.LANG.retry}</Text>
    </ButtonShell>
  );
}

/** On low screens a bar at the foot of the page would cover the button in the middle of a list. */
const IS_LOW = screen.height < 700;
/** Where it has a page for itself, it stands a little above the middle. */
const MIDDLE = { flexGrow: 1, maxHeight: du(IS_LOW ? 540 : 820) } as const;
const PICTURE = { width: 160, height: 142, marginVertical: 12 };
const NO_CONNECTION = 404;

/** Says in place of the content why it is missing, by the `code` from `leaveToPage`. */
export function whyFailed(code: number | string | undefined): string {
  const { page_failed, net_error_tips, disconnect_tips } = G.LANG;
  if (code === REFUSED) return page_failed;
  return Number(code) === NO_CONNECTION ? net_error_tips : disconnect_tips;
}

/** Shown instead of content that failed to load; retries as soon as the phone is online again. */
export function Failed({ code, retry }: { code?: number | string; retry: () => void }): ReactElement {
  useBackOnline(retry);
  return (
    <View style={['flex_center', MIDDLE]}>
      <Image source="list_error" style={PICTURE} />
      <Text style={{ fontSize: du(26), marginVertical: 20, textAlign: 'center' }}>{whyFailed(code)}</Text>
      <Button
        look="outlined"
        title={G.LANG.retry}
        style={{ height: du(72), paddingHorizontal: du(50) }}
        onPress={retry}
      />
    </View>
  );
}

/** The same in light colours, for dark pages. */
export const LoadAgain = (props: Parameters<typeof Failed>[0]): ReactElement => (
  <View style={{ paddingBottom: du(40), borderRadius: du(24), backgroundColor: 'rgba(255,255,255,0.92)' }}>
    <Failed {...props} />
  </View>
);

/** Shown where a search found nothing. */
export const NothingFound = (): ReactElement => <Empty picture="empty_search" text={G.LANG.not_found_search} />;
export const Nothing = ({ text = G.LANG.list_empty }: { text?: string }): ReactElement => <Empty text={text} />;
