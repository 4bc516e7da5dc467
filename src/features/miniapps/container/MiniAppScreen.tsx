import { type ReactNode, useEffect, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { G, ke } from '../../../framework';
import { CTray, type Panel, Tray, useHear, useListener, View } from '../../../framework/rx';
import { GameLogButton } from '../../../ui';
import { GREY_800 } from '../../../ui/colours';
import { fill } from '../../../ui/layout';
import type { AboveGame } from '../bridge/requests';
import { MiniAppView } from '../host/MiniAppView';
import { ProfileCard } from '../overGame/ProfileCard';
import { PurchaseDialog } from '../overGame/PurchaseDialog';
import { buildMiniApp, type OwnHandler } from './build';
import { Capsule, ChatButton } from './controls';
import { LoadingCover } from './LoadingCover';
import { usePlaying } from './usePlaying';

interface Props {
  /** The mini-app whose name, icon and configuration are used. */
  appId: string;
  route?: { params?: { appId?: string; from?: string } };
  registerHandlerMap?: readonly OwnHandler[];
  /** Each change is sent to the page as an event. */
  operCtrl?: ke.Emitter<{ event: string; data: object }>;
  onPress_out?: (options?: { isAnti_Addiction: boolean }) => void;
  /** The phone has ended the game's page, and a new one starts. */
  onRestart?: () => void;
  /** Whether the back key controls the game now. */
  isInFront?: () => boolean;
}
interface Shown {
  show(props: object): unknown;
}
type Drawer = AboveGame | 'CChat_list_drawer';

const SPINNER_MS = 8000;
const MINUTE_S = 59;
const always = (): boolean => true;

/** The panels that a game can open above itself. */
const drawers = (): Record<Drawer, Shown> => ({
  CChat_list_drawer: G.ChatListDrawer,
  CChat_msg_drawer: G.SessionDrawer,
  CDraReport: G.ReportPanel,
  CDraProfileCard: ProfileCard,
  CGamePecharge: PurchaseDialog,
});

/** A running mini-app in full screen. */
export function MiniAppScreen({ appId, route, registerHandlerMap, operCtrl, ...given }: Props): ReactNode {
  const { onPress_out, onRestart, isInFront = always } = given;
  const { appId: asked = appId, from } = route?.params ?? {};
  const [miniApp] = useState(() => buildMiniApp(asked, appId, registerHandlerMap));
  const [tray] = useState(() => new Tray<Panel>());
  const [hasChat, setChat] = useState(false);
  usePlaying(miniApp, appId, isInFront);
  useTimeLimit(() => onPress_out?.({ isAnti_Addiction: true }));

  useListener(miniApp, ['MINI_RESTART'], () => onRestart?.());
  useListener(miniApp, ['MINI_CHAT'], (isVisible: unknown) => setChat(!!isVisible));
  const open = ({ type, params }: { type: Drawer; params: object }): void =>
    void drawers()[type].show({ ...params, tray });
  useListener(miniApp, ['MINI_DRA'], open);
  // Following an invitation in the chat closes the panels above the game.
  useHear({
    show_mini_container: ({ show }) => {
      if (show) for (const panel of tray.panels) panel.close();
    },
  });
  useListener(operCtrl, [ke.Emitter.ON_DATA], () => {
    const { event, data } = operCtrl?.data ?? {};
    if (event) miniApp.notify(event, data);
  });
  return (
    <View style={{ flex: 1, backgroundColor: 'white' }}>
      <MiniAppView miniApp={miniApp} cover={<LoadingCover miniApp={miniApp} from={from} />} />
      <View style={LAYER}>
        <Spinner miniApp={miniApp} />
        <Capsule appId={appId} tray={tray} onClose={() => (onPress_out ? onPress_out() : G.moduleMgr.goBack())} />
        {hasChat && <ChatButton onPress={() => open({ type: 'CChat_list_drawer', params: {} })} />}
        <CTray tray={tray} />
        {G.accCtrl.data.isConsoleWhileUser === 1 && <GameLogButton />}
      </View>
    </View>
  );
}

/** The loading indicator for a game's request; it disappears after a timeout. */
function Spinner({ miniApp }: { miniApp: ke.MA.MiniApp }): ReactNode {
  const [isShown, show] = useState(false);
  useListener(miniApp, ['MINI_LOADING'], (isLoading: boolean) => show(isLoading));
  useEffect(() => {
    if (!isShown) return;
    const timer = ke.setTimeout(() => show(false), SPINNER_MS);
    return () => ke.clearTimeout(timer);
  }, [isShown]);
  return (
    isShown && (
      <View style="CMiniApp_loading">
        <ActivityIndicator color={GREY_800} />
      </View>
    )
  );
}

/** Warns minors when their time runs out. */
function useTimeLimit(end: () => void): void {
  useHear({
    'CMiniApp-Anti-Addiction': ({ timeLeft: num = 0 } = {}) => {
      G.biCommunity.event('game_restrictions');
      ke.send('Anti_Addiction_Close');
      const time = num > MINUTE_S ? G.LANG.minute : G.LANG.second;
      ke.MSG.show({ type: 'Anti_Addiction_002' }, { info: { num, time, action: end } });
    },
  });
}

const LAYER = {
  ...fill,
  zIndex: 1,
  pointerEvents: 'box-none',
} as const;
