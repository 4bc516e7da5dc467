import { type ReactNode, useState } from 'react';
import { worded } from '../../../data';
import { G } from '../../../framework';
import { TallActionSheet } from '../../../ui';
import { clearLogs } from '../../../ui/console/log';
import { Gap, Row, SettingsPage } from '../../../ui/kit/rows';
import type { ScreenProps } from '../../../ui/screen';

type Mode = NonNullable<typeof G.miniAppRuntime>;
const MODES: readonly Mode[] = ['EgretRuntime', 'H5'];

/** Lets testers choose the runtime of the partner game; used from the next start on. */
export default function TesterPage({ navigation }: ScreenProps): ReactNode {
  const [mode, setMode] = useState(G.miniAppRuntime);
  const choose = (chosen: Mode): void => {
    void G.LocalStorage.setItem('MA_MODE', chosen);
    G.miniAppRuntime = chosen;
    setMode(chosen);
    // The existing logs belong to the other runtime.
    clearLogs();
  };
  const ask = () => TallActionSheet.show({ actions: MODES.map((title) => ({ title, onPress: () => choose(title) })) });
  return (
    <SettingsPage title={worded('白名单功能')} navigation={navigation}>
      <Gap />
      <Row label={worded('MA游戏模式')} value={mode} onPress={ask} />
    </SettingsPage>
  );
}
