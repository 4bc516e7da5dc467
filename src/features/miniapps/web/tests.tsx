import { type ReactNode, useEffect, useState } from 'react';
import { PARTNER_GAME } from '../../../data/config/partnerGame';
import { G, ke } from '../../../framework';
import { ScrollView, Text, View } from '../../../framework/rx';
import { ButtonShell, du } from '../../../ui';
import { centred, full } from '../../../ui/layout';
import { LoadingCover } from '../container/LoadingCover';
import { MiniAppView } from '../host/MiniAppView';
import { isRuntimeAvailable } from '../host/RuntimeView';
import { enter139Game } from '../partner/enter139Game';

const IDS = ['138', '139', '140', '141', '142', '143'];
const TRIAL = '141';

/** Opens mini-apps by id, for development. */
export function MiniAppTests(): ReactNode {
  const open = (appId: string): void =>
    G.maMgr.receiveList({ appId }, () => enter139Game({ appId: appId === TRIAL ? PARTNER_GAME : appId }));
  return (
    <ScrollView contentContainerStyle={{ paddingTop: du(120) }}>
      {IDS.map((id) => (
        <ButtonShell key={id} aria-label={id} style={ROW} onPress={() => open(id)}>
          <Text style={{ color: 'white', fontSize: 30, fontWeight: 'bold' }}>{id}</Text>
        </ButtonShell>
      ))}
    </ScrollView>
  );
}

function useMiniApp(appId: string, isNative = false): ke.MA.MiniApp {
  const [miniApp] = useState(() => Object.assign(new ke.MA.MiniApp(), { appId }));
  useEffect(() => {
    if (isNative) miniApp.mode = 'EgretRuntime';
    miniApp.open();
    return () => miniApp.close();
  }, [miniApp, isNative]);
  return miniApp;
}

/** A single mini-app with a reload button. */
export function MiniAppTest(): ReactNode {
  const miniApp = useMiniApp('123456');
  return (
    <View style={{ ...full, backgroundColor: '#0000FF' }}>
      <MiniAppView miniApp={miniApp} cover={<LoadingCover miniApp={miniApp} />} />
      <ButtonShell aria-label="Reload" style={RELOAD} onPress={() => miniApp.reload()}>
        <Text>R</Text>
      </ButtonShell>
    </View>
  );
}

/** An empty container for a game. */
export function TestGameStage(): ReactNode {
  const miniApp = useMiniApp('test123456', isRuntimeAvailable());
  useEffect(() => {
    for (const event of ['rnLoadSuccess', 'closeStartPage'] as const) G.NativeUtil.callNative(event);
  }, []);
  return <MiniAppView miniApp={miniApp} />;
}

const ROW = { height: 60, margin: du(32), borderRadius: 10, backgroundColor: '#2878ff', ...centred };
const RELOAD = {
  position: 'absolute',
  left: 0,
  bottom: 20,
  width: du(60),
  height: du(60),
  backgroundColor: 'yellow',
  ...centred,
} as const;
