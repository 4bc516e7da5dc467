import { type ReactNode, useEffect, useState } from 'react';
import { G, ke } from '../../../framework';
import { type Drawer, Text, View } from '../../../framework/rx';
import { ButtonShell, getBottomSpace } from '../../../ui';
import { openDrawer } from '../../../ui/panels';

interface SwitchProps {
  appId: number | string;
}
const ON = 1;
const OFF = 0;

/** Mutes the messages of one game, or unmutes them. */
function NewsSwitch({ appId, drawer }: SwitchProps & { drawer: Drawer }): ReactNode {
  const [isOn, setOn] = useState(true);
  useEffect(() => {
    const page = { currentPage: 1, pageSize: 10, appId };
    G.APIClient.getGameHelperGameDetail(page).then(({ isReceive = ON }) => setOn(isReceive === ON), ke.quietly);
  }, [appId]);
  const close = () => drawer.close();
  const save = () =>
    G.APIClient.gameNoticeSwitch({ appId, isReceive: isOn ? OFF : ON }).then(
      (saved) => {
        G.biCommunity.event('news_subscription', { is_open: saved !== OFF });
        close();
      },
      () => {},
    );
  const { notification_management, close_notification, game_turn_on_notifications, cancel } = G.LANG;
  return (
    <View role="dialog" style={['setDrawer-drawer', { paddingBottom: getBottomSpace() }]}>
      <Text style="setDrawer-forget_title">{notification_management}</Text>
      <ButtonShell style="setDrawer-Btn-Container" onPress={save}>
        <Text style="setDrawer-forget">{isOn ? close_notification : game_turn_on_notifications}</Text>
      </ButtonShell>
      <View style="setDrawer-blank" />
      <ButtonShell style="setDrawer-Btn-Container" onPress={close}>
        <Text style="setDrawer-cancel">{cancel}</Text>
      </ButtonShell>
    </View>
  );
}

export const SwitchDrawer = Object.assign(NewsSwitch, {
  show(props: SwitchProps): Drawer {
    return openDrawer(NewsSwitch, props);
  },
});
